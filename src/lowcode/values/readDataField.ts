import { fromJson } from '../../commons/device/fromJson'
import type { DataFieldRecord, StoredField } from '../records/dataFields'
import type { FieldRule } from '../records/fieldRules'

const parsed = <T>(value: unknown, otherwise: T): T =>
  (typeof value === 'string' ? fromJson<T>(value, otherwise) : (value as T)) ?? otherwise

/** Older rules store only the key of the translation. */
const wholeRule = (rule: FieldRule): FieldRule =>
  typeof rule.messageI18n === 'string' && rule.messageI18n
    ? { ...rule, messageI18n: { zhCn: rule.message ?? '', i18nKey: rule.messageI18n, isI18n: true } }
    : rule

/** Parses a stored field. Missing or invalid settings and rules become empty. */
export const readDataField = ({ attrVals, rules, ...field }: StoredField): DataFieldRecord => ({
  ...field,
  settings: parsed(attrVals, {}),
  rules: parsed<FieldRule[]>(rules, []).map(wholeRule),
})
