/*
 * Checks single rules against a value, then which of several rules answers, then bounds that
 * depend on the current time.
 */
import { expect, it } from 'vitest'
import type { FieldRule, RuleType } from '../records/fieldRules'
import { string2number } from './dates'
import { ruleChecker } from './ruleChecker'

// '😀好' counts as 2 characters although its `length` is 3. The two 19-digit numbers differ by 1,
// which a `Number` can't show. A partial date passes if it can still meet the bound: '2026' does
// for 2026-03-02, '2026-02' doesn't. The pattern '(' can't be compiled, and the value passes.
it.each<[RuleType, unknown, unknown, boolean]>([
  ['REQUIRED', true, '', false],
  ['REQUIRED', true, 0, true],
  ['REQUIRED', true, false, true],
  ['REQUIRED', 'false', null, true],
  ['MAX_LENGTH', '2', '😀好', true],
  ['MAX_LENGTH', '2', '三个字', false],
  ['MAX_LENGTH', 'undefined', '三个字', true],
  ['MIN_LENGTH', '2', '好', false],
  ['MIN_LENGTH', '2', '', true],
  ['REGEXP', '^1\\d+$', '213', false],
  ['REGEXP', '(', 'anything', true],
  ['MAX_VALUE', '9223372036854775807', '9223372036854775808', false],
  ['MAX_VALUE', '9223372036854775807', '9223372036854775807', true],
  ['MIN_VALUE', '0.5', '0.4', false],
  ['MIN_VALUE', '0', 0, true],
  ['MAX_CHOOSE', '2', 'a,b,c', false],
  ['MIN_CHOOSE', '2', 'a', false],
  ['MIN_DATE', '2026-03-02 09:30', '2026-03-02', true],
  ['MAX_DATE', '2026-03-02', '2026-03-03', false],
  ['MIN_DATE', '2026-03-02', '2026', true],
  ['MIN_DATE', '2026-03-02', '2026-03', true],
  ['MIN_DATE', '2026-03-02', '2026-02', false],
  ['MAX_DATE', '2026-03-02', '2027', false],
  ['MAX_FILE_NUM_LIMIT', '1', [{}, {}], false],
  ['FILE_TYPE_ERROR', '["PDF","PNG"]', [{ name: 'a.exe' }], false],
  ['FILE_TYPE_ERROR', 'PDF,PNG', [{ name: 'a.png' }], true],
  ['MAX_FILE_SIZE_LIMIT', '1', [{ size: 1_048_577 }], false],
])('%s %j: %j keeps to it: %j', (type, value, given, success) =>
  expect(ruleChecker([{ type, value }])(given).success).toBe(success),
)

it('the first broken rule answers', () => {
  const rules: FieldRule[] = [
    { type: 'MAX_LENGTH', value: '5', message: 'long' },
    { type: 'REGEXP', value: '^\\d+$', message: 'digits' },
    { type: 'MIN_LENGTH', value: '3', message: 'short' },
  ]
  // 'ab' breaks the second and the third rule, and the earlier one in the list gives the message.
  expect(ruleChecker(rules)('ab')).toMatchObject({ success: false, message: 'digits' })
})

// A day has 86,400,000 ms, so 172800000 is 2 days. Rounding absorbs the time between the two
// readings of the clock.
it.each([
  ['currDate+172800000', 2],
  ['currTime+86400000', 1],
  ['currDate,3,d', 3],
  ['currDate,1,w', 7],
])('%s moves with the clock', (bound, days) =>
  expect(Math.round((string2number(bound) - Date.now()) / 86_400_000)).toBe(days),
)
