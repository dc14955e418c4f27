/*
 * Checks which state of a learning package wins, and whether its days and progress are told. Each
 * row changes a package that is under way by itself.
 */
import { expect, test } from 'vitest'
import { packageState } from './packageState'

// Withdrawal comes first: with status 7 the 3 remaining days are not told.
test.each([
  ['withdrawn', { status: 7, remainDays: 3 }, 'retract', undefined, false],
  ['taken back by its sender', { pushStatus: 5, remainDays: 3 }, 'retract', undefined, false],
  ['on its last day', { remainDays: 0 }, 'closed', undefined, true],
  ['without an end', {}, 'processing', undefined, true],
  ['under way', { remainDays: 5 }, 'processing', 5, true],
  ['finished', { remainDays: 5, taskStatus: 3 as const }, 'processing', undefined, true],
])('a package %s', (_, fields, state, daysLeft, showsProgress) =>
  expect(packageState({ status: 3, pushStatus: 3, taskStatus: 1, ...fields })).toEqual({
    state,
    daysLeft,
    showsProgress,
  }),
)
