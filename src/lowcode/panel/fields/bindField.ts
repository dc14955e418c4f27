import type { DataFieldRecord, StoredField, StoredOption } from '../../records/dataFields'
import type { FieldRule } from '../../records/fieldRules'
import type { I18nText } from '../../records/i18nText'
import type { CompAttr } from '../../records/nodes'
import { readDataField } from '../../values/readDataField'
import { codeOfFormat } from './formats'

/** Copies the settings of a data field to a component. */

const isSet = (value: unknown) => value !== undefined && value !== null && value !== ''
const numberOf = (value: unknown) => (isSet(value) ? Number(value) : undefined)
const ifNumber = (value: unknown) => (typeof value === 'number' ? value : undefined)

/** Converts the options of a data field to the form that components use. */
function optionsOf(options: readonly StoredOption[] = []): StoredOption[] {
  return options
    .filter(({ status }) => status !== 0)
    .map(({ i18nConfig, ...option }) => {
      const value = option.value || option.label || ''
      return {
        ...option,
        value,
        key: option.key || option.code,
        label: value,
        labelI18n: i18nConfig ?? option.i18nTrueConfig ?? option.i18nFalseConfig,
        show: true,
      }
    })
}

function typeSettings({ dataType, settings }: DataFieldRecord): Partial<CompAttr> {
  const { min, max, format } = settings
  switch (dataType) {
    case 'SHORT_TEXT':
    case 'LONG_TEXT':
      return { min: numberOf(settings.minLength), max: numberOf(settings.maxLength) }
    case 'INTEGER':
    case 'DECIMAL':
      return {
        min: ifNumber(min),
        max: ifNumber(max),
        precision: dataType === 'INTEGER' ? 0 : numberOf(settings.precision),
        numberType: format,
      }
    case 'DATE':
    case 'TIME': {
      const timeformat = codeOfFormat(format)
      return {
        ...(timeformat !== undefined && { timeformat, format }),
        ...(isSet(min) && { min, max }),
      }
    }
    case 'RADIO':
    case 'CHECK':
    case 'LOGICAL':
      return { options: optionsOf(settings.options) }
    default:
      return {}
  }
}

/** Deleted before another data field is bound, because its limits may not overwrite all old ones. */
const limits = ['min', 'max', 'precision', 'numberType', 'options']

/** Copies limits, rules, options and the default value. */
function takeLimits(compAttr: CompAttr, stored: StoredField) {
  const field = readDataField(stored)
  for (const key of limits) delete compAttr[key]
  const taken = typeSettings(field)
  for (const [key, value] of Object.entries(taken)) if (value !== undefined) compAttr[key] = value
  Object.assign(compAttr, {
    field: stored.code,
    fieldDetail: stored,
    rules: field.rules,
    defaultValueForField: stored.defaultValue,
    defaultValueForFieldI18n: stored.defaultValueI18n,
  })
  return field
}

const plainText = (zhCn: string): I18nText => ({ i18nKey: '', zhCn, isI18n: false, i18nKeyId: '' })

function requiredMessage(rules: readonly FieldRule[]) {
  const rule = rules.find(({ type }) => type === 'REQUIRED')
  const message = rule?.message || '必填数据未填写'
  return {
    requiredMessage: message,
    requiredMessageI18n: rule?.messageI18n ? rule.messageI18n : plainText(message),
  }
}

/** The data field's name becomes the title, unless the current title has a translation. */
export function takeTitle(compAttr: CompAttr, label = '') {
  if (compAttr.labelI18n?.i18nKey) return
  compAttr.label = label
  compAttr.labelI18n = { ...compAttr.labelI18n, i18nKey: '', zhCn: label }
}

/** Binds a component to another data field. */
export function bindField(compAttr: CompAttr, stored: StoredField) {
  const { rules, required = 0, label } = takeLimits(compAttr, stored)
  Object.assign(compAttr, { required, ...requiredMessage(rules) })
  takeTitle(compAttr, label)
}

/**
 * Updates a component after its data field has changed on the server. Settings made in the panel are kept, including
 * hidden options.
 */
export function refreshField(compAttr: CompAttr, stored: StoredField) {
  const before: readonly StoredOption[] = compAttr.options ?? []
  const hidden = new Set(before.filter(({ show }) => show === false).map(({ key }) => String(key)))
  takeLimits(compAttr, stored)
  for (const option of (compAttr.options ?? []) as StoredOption[])
    if (hidden.has(String(option.key))) option.show = false
}

/** The rules of a bound field. The limits of dates may be only in `settings`. */
export function boundRules({ fieldDetail, rules = [] }: CompAttr): FieldRule[] {
  if (!fieldDetail) return rules
  const { settings, dataType } = readDataField(fieldDetail)
  const present = rules as FieldRule[]
  if (dataType !== 'DATE' || present.some(({ type, value }) => type === 'MIN_DATE' && isSet(value)))
    return present
  const messageOf = (type: FieldRule['type']) => present.find(rule => rule.type === type)
  const bound = (type: FieldRule['type'], value: unknown): FieldRule[] =>
    isSet(value) ? [{ message: '', ...messageOf(type), type, value }] : []
  return [
    ...present.filter(({ type }) => type !== 'MIN_DATE' && type !== 'MAX_DATE'),
    ...bound('MIN_DATE', settings.min),
    ...bound('MAX_DATE', settings.max),
  ]
}
