/*
 * Checks the form rules for interfaces, the lookup of reserved words, the building of trees from
 * flat rows, and the restriction by type. The reserved words are read from localStorage, so it is
 * cleared after each test to keep one test's words out of the next.
 */
import { afterEach, expect, test } from 'vitest'
import { formatRenderParams, interfaceFormRules, isRestricted, passReservedWordRule } from './interfaceRules'

afterEach(() => localStorage.clear())

/**
 * Returns the message of the first broken rule, so the order of a field's rules matters: an empty
 * `code` passes the emoji rule and stops at the required one.
 */
const faultOf = (field: string, value: string) =>
  interfaceFormRules()[field]!.find(
    ({ required, max = Infinity, validator }) =>
      (required && !value) || value.length > max || (validator && !validator(value)),
  )?.message

// Undefined means that no rule is broken. The long code has 201 characters, one too many;
// "loan?id=1" fails because of "=", as the pattern admits "?".
test.each([
  ['code', 'a1', undefined],
  ['code', 'a', '2~200个字符，可使用字母、数字，需要以小写字母开头'],
  ['code', `a${'b'.repeat(200)}`, '2~200个字符，可使用字母、数字，需要以小写字母开头'],
  ['code', '', '接口编码'],
  ['version', '1.2-3', '只支持输入字母、小数点、数字'],
  ['version', '1'.repeat(51), '最多输入50个字符'],
  ['reqUri', 'loan/{id}/return', undefined],
  ['reqUri', 'loan?id=1', '只支持字母、数字、-、/'],
  ['label', '借阅😀', '不支持输入表情'],
  ['suffix', '', undefined],
])('%s "%s": %s', (field, value, message) => expect(faultOf(field, value)).toBe(message))

test('reserved words are whole words or patterns; stored text never stops the form', () => {
  expect(passReservedWordRule('list', ['codeWords'])).toBe(false)
  // 'LIST' reserves the whole word in any case, so "listOf" stays free. '/(/' can't be compiled
  // and 'alert(1)' isn't between slashes, so neither reserves anything.
  const words = {
    codeWords: [
      { wordMatch: 'Default', wordKey: 'LIST' },
      { wordMatch: 'rule', wordKey: '/^sys/i' },
    ],
    globalWords: [
      { wordMatch: 'rule', wordKey: '/(/' },
      { wordMatch: 'rule', wordKey: 'alert(1)' },
    ],
  }
  localStorage.setItem('reservedWord', JSON.stringify(words))
  const isReserved = (value: string) => passReservedWordRule(value, ['globalWords', 'codeWords'])
  expect(['list', 'listOf', 'Sysname', 'mysys'].map(isReserved)).toEqual([true, false, true, false])
  localStorage.setItem('reservedWord', '{')
  expect(isReserved('list')).toBe(false)
})

test('flat rows become a tree of copies; strangers are dropped', () => {
  // Ids are compared as text, so '1' finds the parent 1. The last row is its own parent; its id 0
  // is falsy, which keeps `formatRenderParams` from descending into it endlessly.
  const rows = [
    { id: 1, parentId: 0 },
    { id: '2', parentId: '1' },
    { id: 3, parentId: 9 },
    { id: 0, parentId: 0 },
  ]
  expect(formatRenderParams(rows)).toEqual([
    { id: 1, parentId: 0, children: [{ id: '2', parentId: '1' }] },
    { id: 0, parentId: 0 },
  ])
  expect(rows[0]).not.toHaveProperty('children')
  expect([isRestricted(3), isRestricted(5), isRestricted('5', true)]).toEqual([true, false, true])
})
