/*
 * Chooses which text to show for a record or a component's attribute, and holds the fixed texts of
 * the components. `getI18nText` makes the choice, and `getCompAttrI18n` applies it to an attribute
 * and its translated twin. `getLabelText` leaves translation out, so its result doesn't depend on
 * the member's language. The entries of `staticI18n` have the shape that `getI18nText` accepts,
 * but it passes no values for the `{1}` in some of them.
 */
import { t } from '@/commons/texts/i18n'
import type { I18nText } from './records/i18nText'
import type { CompAttr } from './records/nodes'

/** The text in the member's language, else the Chinese one, else `fallback`. Older records are the bare key. */
export function getI18nText(record: Partial<I18nText> | string | null | undefined, fallback = ''): string {
  // An empty key is not looked up and gives `fallback`, as does a key whose translation is empty.
  if (typeof record === 'string') return (record && t(record)) || fallback
  // With `||`, empty texts count as missing at each step: `{ i18nKey: '', zhCn: '确定' }` gives
  // '确定', and `null` gives `fallback`.
  return (record?.i18nKey && t(record.i18nKey)) || record?.zhCn || fallback
}

/**
 * An attribute's translated record is stored beside it under the same name with `I18n` appended:
 * for `label`, `labelI18n` is tried first and the plain `label` after it.
 */
type Attributes = Partial<CompAttr>

/** The shown text of an attribute. */
export const getCompAttrI18n = (compAttr: Attributes, key: string): string =>
  getI18nText(compAttr[`${key}I18n`], compAttr[key] ?? '')

/** An attribute's text as it was written, for lists of configurations. */
export const getLabelText = (compAttr: Attributes, fallback = '', key = 'label'): string =>
  compAttr[`${key}I18n`]?.zhCn || compAttr[key] || fallback

/**
 * The Chinese text comes first and the key second. Both are strings, so the compiler doesn't
 * notice when they are swapped.
 */
const text = (zhCn: string, i18nKey: string): I18nText => ({ zhCn, i18nKey })

/** Texts of the components themselves. */
export const staticI18n = {
  defaultText: text('默认', 'lkh.1070537'),
  selectMostXItem: text('最多允许选择{1}个选项', 'lkh.1070538'),
  selectLeastXItem: text('最少允许选择{1}个选项', 'lkh.client.fields.selectLeastXItem'),
  wrongValue: text('填写的内容不符合要求', 'lkh.client.fields.wrongValue'),
  selectDate: text('选择日期', 'lkh.1070527'),
  yearMonth: text('年月', 'lkh.1070534'),
  yearMonthDay: text('年月日', 'lkh.1070535'),
  yearMonthDayHourMinute: text('年月日 时分', 'lkh.1074026'),
  year: text('年', 'lkh.1070528'),
  month: text('月', 'lkh.1070529'),
  day: text('日', 'lkh.1070530'),
  hour: text('时', 'lkh.1070531'),
  minute: text('分', 'lkh.1070532'),
  seconds: text('秒', 'lkh.client.lowcode.seconds'),
  empty: text('暂无内容', 'lkh.203659'),
  people: text('人', 'lkh.1071985'),
  numbers: text('个', 'lkh.1071986'),
  times: text('次', 'lkh.1071987'),
  yuan: text('元', 'lkh.1071988'),
  selectTime: text('选择时间', 'lkh.1070526'),
  loadMore: text('点击加载更多', 'lkh.1058503'),
  noMore: text('没有更多了', 'lkh.1058504'),
  unnamedButton: text('默认文字', 'lkh.client.lowcode.unnamedButton'),
  choose: text('请选择', 'lkh.1062226'),
  required: text('此项不能为空', 'lkh.client.validate.required'),
  /** Behind the name of a field. */
  notFilled: text('字段未填写', 'lkh.client.fields.notFilled'),
  notNumber: text('只能填写数字', 'lkh.client.fields.notNumber'),
  tooManyWords: text('{1} 字数超出限制', 'lkh.client.editor.tooManyWords'),
  tooFewWords: text('字数太少', 'lkh.client.editor.tooFewWords'),
  notWhole: text('请填写整数', 'lkh.client.fields.notWhole'),
  tooManyDecimals: text('最多{1}位小数', 'lkh.client.fields.tooManyDecimals'),
  dateOutOfRange: text('不在可选日期范围内', 'lkh.client.fields.dateOutOfRange'),
  ok: text('确定', 'lkh.214287726164447232'),
  cancel: text('取消', 'lkh.213073033252966400'),
}
