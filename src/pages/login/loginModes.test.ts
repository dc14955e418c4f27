/*
 * Checks modesOf against a table of rules, each row with the expected displayDynamic and
 * loginTypeSwitch.
 */
import { expect, test } from 'vitest'
import { modesOf, type LoginPageRule } from './loginModes'

/**
 * With both on, the opening mode depends on switch or, for style-2, on switch2.
 */
const both = { mobileValue: 1, accountValue: 1 }

test.each<[LoginPageRule, boolean, boolean]>([
  [{}, true, false],
  [{ mobileValue: 0, accountValue: 1, switch: false }, true, false],
  [{ mobileValue: 1, accountValue: 0, switch: true }, false, false],
  [{ ...both, switch: true, switch2: false }, true, true],
  [{ ...both, switch: true, switch2: false, style: 'style-2' }, false, true],
])('%j', (rule, displayDynamic, loginTypeSwitch) => {
  expect(modesOf(rule)).toEqual({ displayDynamic, loginTypeSwitch })
})
