/*
 * Drives `usePagedList` with replies that each test settles by hand, so loads can overlap, fail or
 * arrive out of order. `listWith` creates the list and records every request in `asked`, in the
 * order of the calls; a test answers one by its index there, then checks rows, flags and the pages
 * asked for. The first request is already recorded when `listWith` returns, since the list loads
 * by itself.
 */
import { effectScope, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import type { Page } from '@/api/records'
import { usePagedList, type PagedListOptions } from './usePagedList'

type Row = { id: number }
/**
 * `fail` becomes the body of a rejection; `{}` stands for a reply that has neither rows nor a
 * count.
 */
type Answer = Partial<Page<Row>> & { fail?: { errorCode: number } }

/** A list whose replies come when the test says so. */
function listWith(options?: PagedListOptions) {
  const asked: { page: number; answer: (reply: Answer) => Promise<void> }[] = []
  // There is no component here, so the scope owns the watchers, and the load meant for before
  // mounting runs at once.
  const list = effectScope().run(() =>
    usePagedList<Row>(
      page =>
        new Promise((resolve, reject) =>
          asked.push({
            page,
            async answer({ fail, ...reply }) {
              if (fail) reject({ body: fail })
              else resolve(reply)
              // A timer fires after all pending promise callbacks, so the list has handled the
              // reply once `answer` resolves.
              await new Promise(done => setTimeout(done))
            },
          }),
        ),
      options,
    ),
  )!
  return { list, asked, pages: () => asked.map(({ page }) => page) }
}

const rows = (from: number, length: number) => Array.from({ length }, (_, place) => ({ id: from + place }))
const ids = (list: { items: Row[] }) => list.items.map(({ id }) => id)

// Each case has to reach the end by its last answer. With 25 rows that is page 3, as 25 / 10
// rounds up to 3; 14 rows would make two pages, but the row count reaches the total on the first.
test.each<[string, Answer[], { pages: number[]; ids: number[]; status?: string }]>([
  [
    '25 rows of 10 are three pages',
    [1, 11, 21].map(from => ({ items: rows(from, from === 21 ? 5 : 10), recordCount: 25 })),
    { pages: [1, 2, 3], ids: rows(1, 25).map(({ id }) => id) },
  ],
  [
    'rows without a count are all there is',
    [{ items: rows(1, 3), recordCount: 0 }],
    { pages: [1], ids: [1, 2, 3] },
  ],
  [
    '14 rows that come at once are all there is',
    [{ items: rows(1, 14), recordCount: 14 }],
    { pages: [1], ids: rows(1, 14).map(({ id }) => id) },
  ],
  ['no rows', [{ items: [], recordCount: 0 }], { pages: [1], ids: [], status: 'notDatas' }],
  [
    'a reply without rows adds none and ends the list',
    [{ items: rows(1, 2), recordCount: 12 }, {}],
    { pages: [1, 2], ids: [1, 2] },
  ],
])('%s', async (_name, answers, expected) => {
  const { list, asked, pages } = listWith()
  for (const [turn, answer] of answers.entries()) {
    // Not awaited, as this promise settles only after the answer below. The first turn answers the
    // load that is already running.
    if (turn) void list.loadMore()
    await asked[turn]!.answer(answer)
  }
  expect(list.isEnd).toBe(true)
  await list.loadMore()
  expect(pages()).toEqual(expected.pages)
  expect(ids(list)).toEqual(expected.ids)
  if (expected.status) expect(list.status).toBe(expected.status)
})

test('a newer load overtakes an older one', async () => {
  const { list, asked, pages } = listWith()
  await asked[0]!.answer({ items: rows(1, 10), recordCount: 30 })
  void list.loadMore()
  void list.reload()
  await asked[2]!.answer({ items: rows(50, 10), recordCount: 30 })
  // Page 2 of the old rows arrives after the reload has finished. It is dropped without advancing
  // the page, so the next `loadMore` still asks for page 2.
  await asked[1]!.answer({ items: rows(11, 10), recordCount: 30 })
  expect(ids(list)).toEqual(rows(50, 10).map(({ id }) => id))
  void list.loadMore()
  expect(pages()).toEqual([1, 2, 1, 2])
})

test('a failed page is asked for again, and the rows stay', async () => {
  const { list, asked, pages } = listWith()
  await asked[0]!.answer({ fail: { errorCode: 80100 } })
  expect(list).toMatchObject({ status: 'noPower', failed: true, loading: false })
  void list.reload()
  expect(list).toMatchObject({ status: 'loading', failed: false, loading: true })
  await asked[1]!.answer({ items: rows(1, 10), recordCount: 20 })
  void list.loadMore()
  await asked[2]!.answer({ fail: { errorCode: 1 } })
  expect(list).toMatchObject({ status: 'loadError', failed: true, isEnd: false })
  expect(list.items).toHaveLength(10)
  // Only a successful load advances the page, so this asks for page 2 again.
  void list.loadMore()
  await asked[3]!.answer({ items: rows(11, 10), recordCount: 20 })
  expect(pages()).toEqual([1, 1, 2, 2])
  expect(list).toMatchObject({ failed: false, isEnd: true })
  expect(list.items).toHaveLength(20)
})

test('rows of a new filter never join those of the old one after a failed reload', async () => {
  const { list, asked, pages } = listWith({ pageSize: 2 })
  await asked[0]!.answer({ items: rows(1, 2), recordCount: 2 })
  void list.reload()
  await asked[1]!.answer({ fail: { errorCode: 1 } })
  expect(ids(list)).toEqual([1, 2])
  // The list had ended, but the failure lets `loadMore` through. The failed reload has already
  // reset the start to 0, so the reply replaces rows 1 and 2 instead of following them.
  void list.loadMore()
  await asked[2]!.answer({ items: rows(8, 2), recordCount: 4 })
  expect(pages()).toEqual([1, 1, 1])
  expect(ids(list)).toEqual([8, 9])
})

test('rows that a page takes out leave no gap and no endless placeholder', async () => {
  const { list, asked, pages } = listWith({ pageSize: 2 })
  await asked[0]!.answer({ items: rows(1, 2), recordCount: 5 })
  void list.loadMore()
  // Removed while page 2 is loading: 3 rows are left where 4 were loaded. The next `loadMore`
  // therefore repeats page 2, keeps the first two rows (2 and 3) and puts 4 and 5 after them.
  list.items.shift()
  await asked[1]!.answer({ items: rows(3, 2), recordCount: 5 })
  expect(ids(list)).toEqual([2, 3, 4])
  void list.loadMore()
  await asked[2]!.answer({ items: rows(4, 2), recordCount: 4 })
  expect(pages()).toEqual([1, 2, 2])
  expect(ids(list)).toEqual([2, 3, 4, 5])

  list.items.splice(0)
  expect(list.status).toBe('notDatas')
})

test('a page that took out all its rows gets the next ones', async () => {
  const { list, asked, pages } = listWith({ pageSize: 2 })
  await asked[0]!.answer({ items: rows(1, 2), recordCount: 3 })
  list.items.splice(0)
  // The watcher that notices the empty list runs only in the next flush; before that, `asked[1]`
  // does not exist.
  await nextTick()
  await asked[1]!.answer({ items: rows(3, 1), recordCount: 1 })
  expect(pages()).toEqual([1, 1])
  expect(ids(list)).toEqual([3])
})

test('another tab starts anew; late rows of the one before are dropped', async () => {
  const key = ref(0)
  const { list, asked } = listWith({ key })
  await asked[0]!.answer({ items: rows(1, 10), recordCount: 30 })
  void list.reload()
  // The reload for the old tab is still open as `asked[1]`, so the new tab's request is
  // `asked[2]`.
  key.value = 1
  await nextTick()
  expect(list.items).toEqual([])
  await asked[2]!.answer({ items: rows(40, 1), recordCount: 1 })
  await asked[1]!.answer({ items: rows(1, 10), recordCount: 30 })
  expect(ids(list)).toEqual([40])
})
