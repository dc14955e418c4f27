/*
 * Pins down the rules for certificates from outside: which badge a pair of states earns under each
 * filter, how months are counted, when renewal is offered, and how days survive the trip through
 * the form. The month cases pass in a fixed now, while the renewal case depends on the real clock.
 */
import { expect, test } from 'vitest'
import type { OutsideCertificate } from '@/api/certificates'
import { getDistanceMonth, nextAction, ocStatusMap } from './outside'
import { formOf, recordOf } from './outsideForm'

// The same expired certificate, status 2 and verdict 1, gets badge 4 in the full list but badge 1
// under filter 1, because expiry outranks approval only when filter is 0.
test.each([
  // status, audit, filter, badge
  [0, 0, 0, 3],
  [0, 0, 3, 3],
  [1, 0, 0, 0],
  [1, 1, 0, 1],
  [1, 2, 0, 2],
  [2, 1, 0, 4],
  [2, 1, 1, 1],
  [2, 1, 5, 4],
  [1, 1, 5, undefined],
])('status %i and verdict %i in the list %i have the badge %s', (status, auditStatus, filter, shown) =>
  expect(ocStatusMap({ status, auditStatus }, filter)?.status).toBe(shown),
)

// The first case falls one hour short: 15 April 09:00 against 15 March 10:00 is still 0 months.
test.each([
  [new Date(2026, 3, 15, 9), 0],
  [new Date(2026, 4, 14), 1],
  [new Date(2026, 4, 16), 2],
  [new Date(2025, 2, 20), -12],
])('until %s it is %i months', (end, months) =>
  expect(getDistanceMonth(end.getTime(), new Date(2026, 2, 15, 10))).toBe(months),
)

test('only what runs out soon can be renewed', () => {
  const soon = Date.now() + 20 * 24 * 3_600_000
  expect(nextAction(1, { expirationType: 0, expirationTime: soon })).toBe('renewal')
  expect(nextAction(1, { expirationType: 0, expirationTime: soon * 2 })).toBeUndefined()
  expect(nextAction(4, { expirationType: 1, expirationTime: soon })).toBeUndefined()
})

test('a day that nobody changes is handed in as it was stored, wherever that day began', () => {
  // Half past seven rather than midnight, so that reading the plain day again would give another
  // number and show up.
  const [issueTime, expirationTime] = [2025, 2028].map(year => new Date(year, 5, 1, 7, 30).getTime())
  const before = { issueTime, expirationType: 0, expirationTime } as OutsideCertificate
  const form = formOf(before)
  expect(recordOf(form, before)).toMatchObject({ issueTime, expirationTime })
  const changed = recordOf({ ...form, expirationTime: '2029-06-01' }, before)
  expect(changed).toMatchObject({ issueTime, expirationTime: new Date(2029, 5, 1).getTime() })
})
