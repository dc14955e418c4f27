/*
 * Checks which message `typedValue` returns for a value under at most one configured rule.
 * Required checking is on in every case, so an empty value fails even without a rule.
 */
import { expect, test } from 'vitest'
import type { CompAttr } from '../../records/nodes'
import type { FieldRule } from '../../records/fieldRules'
import { typedValue } from './typedValue'

const faultOf = (value: unknown, rule?: FieldRule) =>
  typedValue.faultOf(value, { uid: 'a', rules: rule ? [rule] : [] } as unknown as CompAttr, true)

// An empty configured message falls back to the standard text, with '2' filled in.
test.each<[unknown, FieldRule | undefined, string | undefined]>([
  ['', undefined, '此项不能为空'],
  ['a,b', { type: 'MIN_CHOOSE', value: '2' }, undefined],
  ['a', { type: 'MIN_CHOOSE', value: '2', message: '' }, '最少允许选择2个选项'],
  ['a', { type: 'MIN_CHOOSE', value: '2', message: '选两个' }, '选两个'],
  ['a', { type: 'REGEXP', value: '^\\d+$' }, '填写的内容不符合要求'],
])('%j under %j: %s', (value, rule, message) => expect(faultOf(value, rule)).toBe(message))
