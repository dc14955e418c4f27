import { defaultFieldRules, type FieldRule, type RuleType } from '../../records/fieldRules'
import type { StoredOption } from '../../records/dataFields'
import type { I18nText } from '../../records/i18nText'
import { switchTexts, threeOptions } from '../options/optionList'
import type { CompAttr } from '../../records/nodes'
import type { FieldKind } from './configItems'

/** The settings of a field that is not bound to a data field. */

const lastNumber = /-?\d+(\.\d+)?(?=\D*$)/

/** The standard message of a rule, which contains its limit. */
function usualMessage(dataType: string, type: RuleType, bound: unknown) {
  const usual = defaultFieldRules[dataType]?.find(rule => rule.type === type)?.message
  if (!usual) return undefined
  return usual.endsWith('等于') ? usual + String(bound) : usual.replace(lastNumber, String(bound))
}

/** Changes a rule, or adds it if it does not exist. */
export function ruleChange(rules: readonly FieldRule[] = [], type: RuleType, part: Partial<FieldRule>) {
  return rules.some(rule => rule.type === type)
    ? rules.map(rule => (rule.type === type ? { ...rule, ...part } : rule))
    : [...rules, { type, message: '', ...part }]
}

/** Changes a limit. The message is updated too, unless the administrator has edited it. */
export function changeBound(
  rules: readonly FieldRule[] = [],
  type: RuleType,
  bound: unknown,
  dataType: string,
): FieldRule[] {
  const value = bound === null || bound === undefined ? '' : String(bound)
  const present = rules.find(rule => rule.type === type)
  const isUsual = !present?.message || present.message === usualMessage(dataType, type, present.value)
  const message = usualMessage(dataType, type, value)
  if (!value || !isUsual || !message) return ruleChange(rules, type, { value })
  const messageI18n: I18nText = { zhCn: message, i18nKey: '' }
  return ruleChange(rules, type, { value, message, messageI18n })
}

const freshOptions: Record<string, () => StoredOption[]> = {
  RADIO: threeOptions,
  CHECK: threeOptions,
  LOGICAL: switchTexts,
}

const required = (): FieldRule => ({ type: 'REQUIRED', value: false, message: '字段未填写' })

const asOwnOption = ({ key, code = key, value, label = value, labelI18n }: StoredOption): StoredOption => ({
  code,
  label,
  i18nConfig: labelI18n,
  status: 1,
})

/** The initial settings when a field is switched to its own settings: the current ones, or the defaults of its type. */
export function newOwnSettings({ dataType, own = [] }: FieldKind, compAttr: Partial<CompAttr> = {}) {
  const { rules: present = [], options = [], timeformat, format } = compAttr
  const has = (type: RuleType) => (present as FieldRule[]).some(rule => rule.type === type)
  const usual = (defaultFieldRules[dataType] ?? []).filter(({ type }) =>
    own.some(({ rule }) => rule === type),
  )
  // Some fields find their messages by index, so the rule "REQUIRED" must be first.
  let rules: FieldRule[] = has('REQUIRED') ? present : [required(), ...present]
  if (!present.length) for (const { type, value } of usual) rules = changeBound(rules, type, value, dataType)

  const bounds = own.flatMap(({ field, rule: type, compType }) => {
    const value = rules.find(rule => rule.type === type)?.value
    return type && value !== undefined ? [[field!, compType === 'aInputNumber' ? Number(value) : value]] : []
  })
  const { required: state = 0, requiredMessage, requiredMessageI18n } = compAttr
  if (requiredMessage)
    rules = ruleChange(rules, 'REQUIRED', { message: requiredMessage, messageI18n: requiredMessageI18n })
  return {
    dataType,
    required: state,
    rules,
    ...Object.fromEntries(bounds),
    ...(timeformat !== undefined && { timeformat, format }),
    ...(freshOptions[dataType] && {
      options: options.length ? options.map(asOwnOption) : freshOptions[dataType](),
    }),
  }
}
