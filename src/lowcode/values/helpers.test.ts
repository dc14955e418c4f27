/*
 * Covers the small helpers around page configurations: display of field values, translation
 * records, limits on what cards and calendars may contain, parsing of settings stored as text, and
 * cleaning of texts. Most cases are tables or single calls with literal input. The helpers for
 * translation records change the object they are given, so those tests build an owner first and
 * then look at it.
 */
import { expect, it } from 'vitest'
import type { ComponentNode } from '../records/nodes'
import { ellipsisText, genUniqueId, normaliseFlagObject } from './baseUtils'
import { hasUnsupportedInCalendar, hasUnsupportedInCardList, isUnsupportedInCardList } from './cardListRules'
import { formatData } from './displayData'
import { unescapeHtml } from './domUtils'
import { ensureHelpInfoI18n, ensureI18nText } from './i18nRecords'
import { parseInterfaceInfo } from './interfaceInfo'
import { parseFileCloudConfig, stripEmoji } from './runtimeUtils'

const options = [
  { code: '1', label: 'A' },
  { code: '2', label: 'B' },
]

// `toBe` also checks the type: the whole number 7 must stay a number, while rounded values become
// texts.
it.each([
  [3.14159, 'DECIMAL', { precision: 3 }, '3.142'],
  [7, 'INTEGER', {}, 7],
  [7.5, 'INTEGER', {}, '7.50'],
  ['0', 'DATE', {}, '-'],
  ['2026-03-02', 'DATE', { format: 'YEAR_MONTH' }, '2026-03'],
  ['1,2', 'CHECK', { options }, 'A，B'],
  ['1,9', 'CHECK', { options }, 'A，1,9'],
  [undefined, 'RADIO', { options }, undefined],
])('%j of %s shows as %j: %j', (value, dataType, attrVals, shown) =>
  expect(formatData(value, { dataType, attrVals })).toBe(shown),
)

/**
 * The fields that a completed record gains besides its text and key.
 */
const rest = { isI18n: false, i18nKeyId: '', lengthRisk: false }
// A text that is already stored wins over the name passed in. The last record has a key, so it
// must stay untouched and doesn't gain the other fields.
it.each([
  [undefined, { zhCn: '名称', i18nKey: '', ...rest }],
  // A new button stores `null` here. Its name must not get lost.
  [null, { zhCn: '名称', i18nKey: '', ...rest }],
  ['lkh.1058501', { zhCn: '名称', i18nKey: 'lkh.1058501', ...rest }],
  [{ zhCn: '旧' }, { zhCn: '旧', i18nKey: '', ...rest }],
  [
    { zhCn: '旧', i18nKey: 'lkh.1' },
    { zhCn: '旧', i18nKey: 'lkh.1' },
  ],
])('the translatable record %j becomes %j', (nameI18n, whole) => {
  const owner = { nameI18n }
  ensureI18nText(owner, 'nameI18n', '名称')
  expect(owner.nameI18n).toEqual(whole)
})

it('keeps the place of a help text', () => {
  const owner: Record<string, any> = { old: { type: 'right', text: { zhCn: '旧' } } }
  // The stored "right" wins over the "bottom" passed here. The fresh entry below gets "bottom" as
  // the default, since neither side names a place.
  ensureHelpInfoI18n(owner, 'old', { type: 'bottom' })
  ensureHelpInfoI18n(owner, 'fresh', { text: '新' })
  expect(owner).toMatchObject({
    old: { type: 'right', text: { zhCn: '旧' } },
    fresh: { type: 'bottom', text: { zhCn: '新' } },
  })
})

it('keeps out of cards and calendars what they cannot show', () => {
  // `childList` is a list of lists, so the children form a single inner list.
  const node = (type: string, compName: string, children?: ComponentNode[]) =>
    ({
      type,
      compName,
      compAttr: { uid: compName, ...(children && { childList: [children] }) },
    }) as ComponentNode
  expect(isUnsupportedInCardList(node('base', 'menu'))).toBe(true)
  // The same switch inside a layout is allowed in a card but not in a calendar, so the two rules
  // must stay separate.
  const layout = node('layout', 'layout', [node('form', 'switch')])
  expect(hasUnsupportedInCardList(layout)).toBe(false)
  expect(hasUnsupportedInCalendar(layout)).toBe(true)
})

it('reads what configurations hold as text', () => {
  const configs = { 7: { viewUrl: 'x' } }
  expect(parseFileCloudConfig({ current: JSON.stringify({ configs }), open: '1' })).toEqual({
    current: { configs },
    open: '1',
  })
  // The id is larger than a JavaScript number can hold exactly, so plain `JSON.parse` would round
  // it. It must come out as text with every digit intact. The settings are JSON within JSON and
  // must be parsed as well.
  const rows = '[{"id":9223372036854775807,"code":"a","assignType":1,"attrVals":"{\\"format\\":\\"YEAR\\"}"}]'
  expect(parseInterfaceInfo({ reqUri: 'x', reqMethod: 'get', reqBody: rows }).reqBody).toMatchObject([
    { id: '9223372036854775807', assignType: null, attrVals: { format: 'YEAR' } },
  ])
})

it('cleans texts and values', () => {
  // Arrows and signs such as © are removed along with emoji, while Chinese characters, letters and
  // digits stay.
  expect(stripEmoji('好😀的→©a1')).toBe('好的a1')
  expect(unescapeHtml('&lt;b&gt;')).toBe('<b>')
  // A text exactly as long as the limit isn't shortened.
  expect(ellipsisText('0123456789', 10)).toBe('0123456789')
  expect(normaliseFlagObject({ a: 'true', b: 'x', c: 'undefined' })).toEqual({ a: true, b: 'x', c: null })
  // The ids are read as numbers in base 36, and a later one must be larger.
  const [one, next] = [genUniqueId(), genUniqueId()].map(id => parseInt(id, 36))
  expect(next).toBeGreaterThan(one!)
})
