/*
 * Pins down which checks dueChecks leaves open, and which one checkAt picks at a given second. The
 * table compares just the timed seconds; the second test follows one section from the face at the
 * start until nothing is left.
 */
import { expect, it } from 'vitest'
import { checkAt, dueChecks } from './dueChecks'

// With triggerValue 3 and one code passed, slice(-2) leaves 480 and 900. With 1 asked for and 1
// passed the list is empty.
it.each([
  [
    'the last ones',
    { videoOnHook: 1, triggerType: 0, triggerValue: 3 },
    { config: [120, 480, 900], codeTimes: 1 },
    [480, 900],
  ],
  ['those not passed', { videoOnHook: 1, triggerType: 1 }, { config: [300, 600, 900], codeTimes: 2 }, [900]],
  [
    'no more than asked for',
    { videoOnHook: 1, triggerType: 0, triggerValue: 1 },
    { config: [300, 600], codeTimes: 1 },
    [],
  ],
  [
    'faces after the one at the start',
    { videoOnHook: 2, videoStartFace: 1, triggerType: 2 },
    { config: [300, 600], faceTimes: 1 },
    [300, 600],
  ],
  [
    'faces without one at the start',
    { videoOnHook: 2, triggerType: 2 },
    { config: [300, 600], faceTimes: 1 },
    [600],
  ],
  ['nothing', { videoOnHook: 0, triggerType: 1 }, { config: [300] }, []],
] as const)('asks at the right seconds: %s', (_, config, checks, timed) => {
  expect(dueChecks(config, { ...checks, config: [...checks.config] }).timed).toEqual(timed)
})

it('asks for one thing at a time: the face at the start, then what has been reached', () => {
  const config = { videoOnHook: 1, videoStartFace: 1, videoPlayRecord: 1, triggerType: 1 } as const
  const checks = { config: [30], videoStartPoint: 20 }
  expect(checkAt(dueChecks(config, checks), 0)).toBe(2)
  const due = dueChecks(config, { ...checks, faceTimes: 1 })
  // At 10 nothing is reached, at 25 the recording from 20 is due, and at 40 the code at 30 goes
  // before it.
  expect([10, 25, 40].map(second => checkAt(due, second))).toEqual([undefined, 3, 1])
  expect(checkAt(dueChecks(config, { ...checks, faceTimes: 1, codeTimes: 1, hasFaceRecord: true }), 99)).toBe(
    undefined,
  )
})
