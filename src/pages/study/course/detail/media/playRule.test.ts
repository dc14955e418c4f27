/*
 * Checks maySpeedUp against a table of rule, section speed and expected answer.
 */
import { expect, it } from 'vitest'
import { maySpeedUp } from './playRule'

const on = { ruleSwitch: 1, playSpeedSwitch: 1, aloneSpeedSwitch: 1 }

// The text '1' switches nothing on: in the fifth row aloneSpeedSwitch is ignored, so
// playSpeedSwitch 0 forbids.
it.each([
  [on, 2, false],
  [on, 0, true],
  [{ ...on, playSpeedSwitch: 0 }, 1, true],
  [{ ...on, playSpeedSwitch: 0 }, '1', true],
  [{ ...on, aloneSpeedSwitch: '1', playSpeedSwitch: 0 }, 1, false],
  [{ ...on, aloneSpeedSwitch: 0 }, 2, true],
  [{ TIME_PLAY: '1' }, 2, true],
  [{ TIME_PLAY: '0' }, 1, false],
  [{ ruleSwitch: '1', TIME_PLAY: '0' }, 1, false],
])('%o with a section’s %s', (rule, sectionSpeed, isAllowed) =>
  expect(maySpeedUp(rule, sectionSpeed)).toBe(isAllowed),
)
