/*
 * Checks which stored name an option shows and how the number of decimals is derived, for bound
 * fields and for those with their own settings.
 */
import { expect, it } from 'vitest'
import type { CompAttr } from '../../records/nodes'
import { optionsOf, precisionOf } from './settings'

const option = { key: '1', value: '徒步', i18nConfig: { zhCn: '数据里的', i18nKey: '' } }
/**
 * Has both translations, so the cases show which one takes precedence.
 */
const named = { ...option, labelI18n: { zhCn: '页面上的', i18nKey: '' } }

it.each([
  ['of a bound field as the page names it', { options: [named] }, '页面上的'],
  ['of an older one as its data field does', { options: [option] }, '数据里的'],
  [
    'of a field with settings of its own',
    { ruleType: 'customDetail', customDetail: { options: [named] } },
    '数据里的',
  ],
])('an option %s', (_, compAttr, label) =>
  expect(optionsOf(compAttr as unknown as CompAttr)).toEqual([{ key: '1', label }]),
)

// The integer case has no stored precision, so the 0 comes from the data type.
it.each([
  ['none where the data field is a whole number', { fieldDetail: { dataType: 'INTEGER' } }, 0],
  ['as many as are stored', { fieldDetail: { dataType: 'DECIMAL' }, precision: 2 }, 2],
])('decimals: %s', (_, compAttr, precision) =>
  expect(precisionOf(compAttr as unknown as CompAttr)).toBe(precision),
)
