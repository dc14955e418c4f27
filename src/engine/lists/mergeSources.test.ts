/*
 * Checks that several paged sources, read through `mergeSources`, come out as one sorted list,
 * also when one of them breaks off. Invented sources answer from arrays after a random delay, and
 * `readAll` draws tens from the merged reader until it runs out. The random numbers come from a
 * seed, so a failing round can be repeated exactly.
 */
import { expect, test } from 'vitest'
import { mergeSources, type Source } from './mergeSources'

/** The same numbers for the same seed. */
function randomFrom(seed: number) {
  let state = seed
  return (below: number) => {
    state = (state * 1103515245 + 12345) % 2 ** 31
    return Math.floor((state / 2 ** 31) * below)
  }
}
const rising = (one: number, other: number) => one - other

/**
 * Pages count from 1: page 2 of 30 answers the rows 30 to 59. `fails` is asked only after the
 * delay, so a failure arrives as late as an answer would.
 */
const source = (
  rows: number[],
  random = randomFrom(1),
  fails = (_page: number) => false,
): Source<number> => ({
  async ask(page, pageSize) {
    await new Promise(done => setTimeout(done, random(4)))
    if (fails(page)) throw new Error('down')
    return { items: rows.slice((page - 1) * pageSize, page * pageSize), recordCount: rows.length }
  },
})

/**
 * A page shorter than ten ends the reading, so a length that divides by ten costs one more, empty
 * page. The count of the last page is returned, because a failure on the way lowers it.
 */
async function readAll(next: ReturnType<typeof mergeSources<number>>) {
  const found: number[] = []
  for (;;) {
    const { items, recordCount } = await next(10)
    found.push(...items)
    if (items.length < 10) return { found, recordCount }
  }
}

test('sources of any length, order and delay give what a plain sort of all rows gives', async () => {
  for (let seed = 1; seed <= 40; seed++) {
    const random = randomFrom(seed)
    const direction = random(2) ? 1 : -1
    const compare = (one: number, other: number) => direction * rising(one, other)
    // One to five lists, about a third of them empty. Up to 129 rows need several pages of 30, and
    // values below 60 repeat often, which tries ties between sources.
    const lists = Array.from({ length: 1 + random(5) }, () =>
      Array.from({ length: random(3) ? random(130) : 0 }, () => random(60)).sort(compare),
    )
    const { found, recordCount } = await readAll(
      mergeSources(
        lists.map(rows => source(rows, random)),
        compare,
      ),
    )
    expect(found, `seed ${seed}`).toEqual(lists.flat().sort(compare))
    expect(recordCount).toBe(found.length)
  }
})

test('a source that fails counts what it gave; only when all fail does the list fail', async () => {
  const long = Array.from({ length: 45 }, (_, index) => index)
  const breaksLater = source(long, undefined, page => page === 2)
  const { found, recordCount } = await readAll(mergeSources([breaksLater, source([7, 100])], rising))
  // The first source gives 0 to 29 and then fails. Its own 7 precedes the other 7, as the earlier
  // source wins a tie.
  expect(found).toEqual([...long.slice(0, 8), 7, ...long.slice(8, 30), 100])
  // 30 rows given before the failure and 2 of the other source; before it the count was 45 + 2 =
  // 47.
  expect(recordCount).toBe(32)
  const broken = source(long, undefined, () => true)
  await expect(mergeSources([broken, broken], rising)(10)).rejects.toThrow('down')
})
