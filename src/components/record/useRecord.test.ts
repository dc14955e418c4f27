/*
 * Drives a record through loads whose replies the tests release by hand, so that they can arrive
 * late, out of order or as failures. Each call of the loader adds an entry to a list, and a test
 * answers an entry by its index before it looks at the record.
 */
import { effectScope, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import { useRecord } from './useRecord'

/** A record whose replies come when the test says so. */
function asked<T>() {
  const id = ref(1)
  const loads: { id: number; answer(reply?: T, failure?: unknown): Promise<void> }[] = []
  const load = () =>
    new Promise<T | undefined>((resolve, reject) =>
      loads.push({
        id: id.value,
        async answer(reply, failure) {
          if (failure) reject(failure)
          else resolve(reply)
          // A timer runs after the pending promise callbacks, so the record has taken in the reply
          // when this resolves.
          await new Promise(done => setTimeout(done))
        },
      }),
    )
  // Outside a component the first load starts at once, so `loads[0]` exists as soon as this helper
  // returns.
  const record = effectScope().run(() => useRecord<T>(load, { key: id }))!
  return { id, loads, record }
}

test('a reply that a newer load has overtaken changes nothing', async () => {
  const { id, loads, record } = asked<string>()
  id.value = 2
  await nextTick()
  expect(loads.map(load => load.id)).toEqual([1, 2])
  await loads[1]!.answer('two')
  // The late reply belongs to an outdated turn, so it touches neither the value nor the loading
  // flag.
  await loads[0]!.answer('one')
  expect(record).toMatchObject({ value: 'two', loading: false })
  id.value = 3
  await nextTick()
  expect(record).toMatchObject({ value: undefined, status: 'loadingDetail' })
  await loads[2]!.answer(undefined, { body: { errorCode: 80100 } })
  expect(record).toMatchObject({ failed: true, status: 'noPower' })
})

test('a record stays while it is read again, also when that fails', async () => {
  const { loads, record } = asked<string>()
  await loads[0]!.answer('before')
  void record.reload()
  expect(record).toMatchObject({ value: 'before', loading: true })
  await loads[1]!.answer(undefined, { status: 500 })
  expect(record).toMatchObject({ value: 'before', failed: true })
  void record.reload()
  await loads[2]!.answer('after')
  expect(record).toMatchObject({ value: 'after', failed: false })
})

test('what a save goes by is read anew each time, and never "none"', async () => {
  const { loads, record } = asked<string>()
  // The first load is still running, so this waits for it instead of starting another.
  const early = record.newest()
  await loads[0]!.answer('one')
  expect(await early).toBe('one')

  // The expectation is attached before the failure is released, so that the rejection is already
  // handled when it occurs.
  const failing = expect(record.newest()).rejects.toEqual({ status: 500 })
  await loads[1]!.answer(undefined, { status: 500 })
  await failing
  const again = record.newest()
  await loads[2]!.answer('two')
  expect(await again).toBe('two')
  expect(loads).toHaveLength(3)
})

// An empty body counts as no record, but an empty list is kept as the value, hence the different
// status.
test.each<[string, unknown, string]>([
  ['an empty reply', undefined, 'noResources'],
  ['a response without a body', { body: '', headers: {} }, 'noResources'],
  ['an empty list', { body: [], headers: {} }, 'notDatas'],
])('%s is told apart from a failure', async (_name, reply, status) => {
  const { loads, record } = asked()
  await loads[0]!.answer(reply)
  expect(record).toMatchObject({ failed: false, status })
})
