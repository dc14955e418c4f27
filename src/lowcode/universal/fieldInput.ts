import { fromJson } from '@/commons/device/fromJson'
import type { FieldRule, RuleType } from '../records/fieldRules'
import type { ParamRow } from '../records/params'
import { datePattern } from '../values/dates'
import { familyOf } from '../values/operators'
import { isEmpty } from '../values/paths'
import { ruleChecker } from '../values/ruleChecker'

/** A field that a value is typed for. */
export type InputField = Pick<ParamRow, 'dataType' | 'children'> & {
  attrVals?: Record<string, any> | string
  rules?: FieldRule[] | string
}
/** One value, a range or a list. */
export type InputMode = 'single' | 'double' | 'multiple'

/** What the members of the universal input are given. */
export interface MemberProps {
  field: InputField
  mode: InputMode
  /** Of the items of a list. */
  type?: 'number' | 'time' | 'text'
  disabled?: boolean
  size?: 'small' | 'default' | 'large'
  placeholder?: string | readonly string[]
  /** Tells what the field allows while something is typed. */
  tells?: boolean
}

const parsed = <T>(value: T | string | undefined, fallback: T): T =>
  typeof value === 'string' ? fromJson(value, fallback) : (value ?? fallback)

export const settingsOf = ({ attrVals }: InputField): Record<string, any> => parsed(attrVals, {})
const rulesOf = ({ rules }: InputField): FieldRule[] => {
  const list = parsed<FieldRule[]>(rules, [])
  return Array.isArray(list) ? list : []
}

export const boundOf = (field: InputField, type: RuleType) => {
  const value = rulesOf(field).find(rule => rule.type === type)?.value
  return isEmpty(value) ? undefined : value
}
export const numberBoundOf = (field: InputField, type: RuleType) => {
  const bound = Number(boundOf(field, type) ?? NaN)
  return Number.isNaN(bound) ? undefined : bound
}

/** Decimals of a number; -1 where any number of them will do. */
export function precisionOf(field: InputField): number {
  const { precision } = settingsOf(field)
  if (!isEmpty(precision)) return Number(precision)
  return field.dataType === 'INTEGER' ? 0 : -1
}

/** What a fixed value breaks of the field's own rules; a value need not be there. */
export const checkFixedValue = (field: InputField, value: unknown) =>
  ruleChecker(rulesOf(field).filter(({ type }) => type !== 'REQUIRED'))(value)

const defaultPatterns: Record<string, string> = { DATE: 'YYYY-MM-DD HH:mm:ss', TIME: 'HH:mm:ss' }
export const patternOf = (field: InputField) =>
  datePattern(settingsOf(field).format || defaultPatterns[field.dataType ?? ''] || 'YYYY-MM-DD')

export type Member =
  'text' | 'i18n' | 'number' | 'list' | 'select' | 'date' | 'time' | 'person' | 'department'

/** Which input suits a field. */
export function memberOf(field: InputField, mode: InputMode, isTranslatable?: boolean): Member {
  const { options, secondType } = settingsOf(field)
  if (secondType === 'MEMBER') return 'person'
  if (secondType === 'ORG') return 'department'
  const family = familyOf(field.dataType)
  if (options?.length || family === 'logical' || family === 'choice') return 'select'
  if (field.dataType === 'DATE') return 'date'
  if (field.dataType === 'ARRAY') return 'list'
  if (field.dataType === 'TIME') return mode === 'multiple' ? 'list' : 'time'
  if (mode === 'multiple') return 'list'
  if (family === 'number') return 'number'
  return isTranslatable ? 'i18n' : 'text'
}

const ranged: readonly string[] = ['number', 'date']
const several: readonly unknown[] = ['in', 'notIn']

/** How many values an operator compares with. */
export function modeOf(field: InputField, operator?: string): InputMode {
  if (field.dataType === 'CHECK' || field.dataType === 'ARRAY' || several.includes(operator))
    return 'multiple'
  return operator === 'between' && ranged.includes(familyOf(field.dataType)) ? 'double' : 'single'
}

/** The type of a list's items. */
export function itemTypeOf({ dataType, children }: InputField): 'number' | 'time' | 'text' {
  const type = dataType === 'ARRAY' ? children?.[0]?.dataType : dataType
  if (type === 'TIME') return 'time'
  return familyOf(type) === 'number' ? 'number' : 'text'
}

const isNothing = (value: unknown) => isEmpty(value) || (Array.isArray(value) && value.every(isEmpty))

/** Several values are kept as one text; those of a list of their own stay apart, as they may hold commas. */
export const toStored = (value: unknown, field: InputField): unknown => {
  if (field.dataType === 'ARRAY') return value ?? []
  if (isNothing(value)) return ''
  return Array.isArray(value) ? value.map(item => item ?? '').join(',') : String(value)
}

/** Numbers and truth values that were stored before count as their texts. */
export const fromStored = (stored: unknown, mode: InputMode): string | string[] => {
  const asText = (value: unknown) => (isEmpty(value) ? '' : String(value))
  if (mode === 'single') return asText(Array.isArray(stored) ? stored[0] : stored)
  if (Array.isArray(stored)) return stored.map(asText)
  return isEmpty(stored) ? [] : String(stored).split(',')
}
