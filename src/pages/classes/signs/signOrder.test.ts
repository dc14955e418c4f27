/*
 * Checks when a sign-in is open, how a list is sorted and which sign-in is picked, against a fixed
 * clock of 100 instead of the real time.
 */
import { expect, test } from 'vitest'
import { canSign, setSignDataOrder, signThatMatters } from './signOrder'

const now = 100
const sign = (startTime: number, endTime: number) => ({ startTime, endTime })

test('both ends of a sign-in count', () => {
  expect([sign(100, 200), sign(0, 100), sign(101, 200), sign(0, 99)].map(one => canSign(one, now))).toEqual([
    true,
    true,
    false,
    false,
  ])
})

test('sign-ins that are over come first, those to come last', () => {
  // The sign-in from 40 to 200 follows the one from 50 to 60 although it starts earlier: being
  // over or open goes before the start time.
  const inOrder = [sign(10, 20), sign(10, 30), sign(50, 60), sign(40, 200), sign(100, 100), sign(150, 160)]
  expect(setSignDataOrder([...inOrder].reverse(), now)).toEqual(inOrder)
})

test('of several open sign-ins the one that still waits for the trainee matters', () => {
  const over = { ...sign(0, 50), signStatus: 4 } as const
  const signed = { ...sign(50, 110), signStatus: 1 } as const
  const onLeave = { ...sign(50, 120), signStatus: 4, leaveStatus: 1 } as const
  const open = { ...sign(90, 200), signStatus: 4 } as const
  const next = { ...sign(150, 160), signStatus: 4 } as const
  expect(signThatMatters([over, next, signed, onLeave, open], now)).toBe(open)
  // A leave request that waits puts `onLeave` level with `signed`, so the earlier end decides: 110
  // before 120.
  expect(signThatMatters([over, next, onLeave, signed], now)).toBe(signed)
  expect(signThatMatters([over, next], now)).toBe(next)
  expect(signThatMatters([over], now)).toBeUndefined()
})
