import { expect, test } from 'vitest'
import { canSign, setSignDataOrder } from './signOrder'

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
  const inOrder = [sign(10, 20), sign(10, 30), sign(50, 60), sign(40, 200), sign(100, 100), sign(150, 160)]
  expect(setSignDataOrder([...inOrder].reverse(), now)).toEqual(inOrder)
})
