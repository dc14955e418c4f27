/*
 * Runs the three-way merge on one row whose shown, last told and newest states differ from case to
 * case. Row 3 is new and row 2 unchanged throughout, so they also check that the result keeps the
 * newest order.
 */
import { expect, test } from 'vitest'
import { mergedRows, type Row } from './mergedRows'

const told = [
  { id: 1, amount: 1, stock: 8 },
  { id: 2, amount: 1, stock: 8 },
]
/**
 * `changes` fills in amount and stock of row 1; 1 and 8 mean that nothing is new.
 */
const now = (amount: number, stock: number) => [
  { id: 3, amount: 1, stock: 8 },
  { id: 1, amount, stock },
  told[1]!,
]
const mine = { id: 1, amount: 5, stock: 8 }

for (const { name, shown, changes, isHeld = false, expected } of [
  {
    name: 'a changed value stays in a row that is new otherwise',
    shown: [mine, told[1]!],
    changes: [1, 3],
    expected: { id: 1, amount: 5, stock: 3 },
  },
  {
    name: 'the newest value counts if both have changed it',
    shown: [mine, told[1]!],
    changes: [2, 8],
    expected: { id: 1, amount: 2, stock: 8 },
  },
  {
    name: 'a row in which somebody writes stays as it was',
    shown: [mine, told[1]!],
    changes: [2, 3],
    isHeld: true,
    expected: mine,
  },
  { name: 'a row that was deleted here stays away', shown: [told[1]!], changes: [1, 8], expected: undefined },
  {
    name: 'a row that was deleted here is back with something new',
    shown: [told[1]!],
    changes: [1, 3],
    expected: { id: 1, amount: 1, stock: 3 },
  },
] as { name: string; shown: Row[]; changes: [number, number]; isHeld?: boolean; expected?: Row }[])
  test(name, () => {
    const rules = {
      isHeld: ({ id }: Row) => isHeld && id === 1,
      // A local change yields as soon as the platform has changed the same value. Without a key
      // the question concerns the whole row, so a deletion holds only while the row has no news.
      stays: (_: Row, _key?: string, isNews?: boolean) => !isNews,
    }
    const rows = mergedRows(told, now(...changes), shown, rules)
    expect(rows.map(({ id }) => id)).toEqual(expected ? [3, 1, 2] : [3, 2])
    expect(rows.find(({ id }) => id === 1)).toEqual(expected)
  })
