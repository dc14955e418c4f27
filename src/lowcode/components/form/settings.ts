import { fromJson } from '@/commons/device/fromJson'
import type { FieldRule, RuleType } from '../../records/fieldRules'
import type { I18nText } from '../../records/i18nText'
import type { CompAttr } from '../../records/nodes'
import { getCompAttrI18n, getI18nText } from '../../texts'

/** Reads the configuration of a field. Missing values get defaults; nothing is written. */

/** A field has either its own settings or those copied from a data field. */
const hasOwnSettings = ({ ruleType }: CompAttr) => ruleType === 'customDetail'
export const settingsOf = (compAttr: CompAttr): Record<string, any> =>
  (hasOwnSettings(compAttr) ? compAttr.customDetail : compAttr) ?? {}

/** The settings of the data field's type, such as its options. */
export function typeSettingsOf({ fieldDetail }: CompAttr): Record<string, any> {
  const settings = fieldDetail?.attrVals
  return (typeof settings === 'string' ? fromJson(settings, {}) : settings) ?? {}
}

const order: readonly RuleType[] = [
  'REQUIRED',
  'MAX_LENGTH',
  'MIN_LENGTH',
  'REGEXP',
  'MAX_VALUE',
  'MIN_VALUE',
  'MAX_CHOOSE',
  'MIN_CHOOSE',
]
const placeOf = ({ type }: FieldRule) => (order.includes(type) ? order.indexOf(type) : order.length)

function requiredRule(compAttr: CompAttr, value: boolean): FieldRule {
  const own: FieldRule | undefined = compAttr.customDetail?.rules?.find(
    ({ type }: FieldRule) => type === 'REQUIRED',
  )
  const { requiredMessage: message, requiredMessageI18n: messageI18n } = settingsOf(compAttr)
  return { type: 'REQUIRED', message, messageI18n, ...(hasOwnSettings(compAttr) && own), value }
}

/** The rules of a field in the order of checking. */
export function rulesOf(compAttr: CompAttr, isRequired: boolean): FieldRule[] {
  const others = ((settingsOf(compAttr).rules ?? []) as FieldRule[]).filter(({ type }) => type !== 'REQUIRED')
  return [requiredRule(compAttr, isRequired), ...others].sort((one, other) => placeOf(one) - placeOf(other))
}

export const ruleOf = (compAttr: CompAttr, type: RuleType): FieldRule | undefined =>
  (settingsOf(compAttr).rules as FieldRule[] | undefined)?.find(rule => rule.type === type)

/** The limit of a rule as a number. */
export function boundOf(compAttr: CompAttr, type: RuleType): number | undefined {
  const value = ruleOf(compAttr, type)?.value
  return value === '' || value === null || Number.isNaN(Number(value ?? NaN)) ? undefined : Number(value)
}

const defaultKeys = { 1: 'defaultValueForCustom', 2: 'defaultValueForField' } as const

/** The configured default value. */
export function defaultOf(compAttr: CompAttr): unknown {
  if (hasOwnSettings(compAttr)) return compAttr.customDetail?.defaultValue
  const key = defaultKeys[Number(compAttr.defaultValueSelectType) as 1]
  return key && compAttr[key]
}

/** The default of a text field, in the member's language. */
export function defaultTextOf(compAttr: CompAttr): string {
  const plain = defaultOf(compAttr)
  const key = hasOwnSettings(compAttr) ? undefined : defaultKeys[Number(compAttr.defaultValueSelectType) as 1]
  const record = hasOwnSettings(compAttr)
    ? compAttr.customDetail?.defaultValueI18n
    : key && compAttr[`${key}I18n`]
  return getI18nText(record, String(plain ?? ''))
}

/** The number of decimals. On older pages only the data type tells that a number is an integer. */
export const precisionOf = (compAttr: CompAttr): unknown =>
  settingsOf(compAttr).precision ??
  (!hasOwnSettings(compAttr) && compAttr.fieldDetail?.dataType === 'INTEGER' ? 0 : undefined)

/** An option that members can choose. */
export interface FieldOption {
  key: string
  label: string
}
interface StoredOption {
  key?: string | number
  code?: string | number
  value?: string | number
  label?: string
  labelI18n?: I18nText | string
  i18nConfig?: I18nText | string
  i18nTrueConfig?: I18nText | string
  i18nFalseConfig?: I18nText | string
  show?: boolean
  status?: number
}

/**
 * The options of a field: those set by actions, or else the configured ones. For a bound field, translations made on
 * the page take precedence over those of the data field.
 */
export function optionsOf(compAttr: CompAttr, assigned?: { options?: StoredOption[] }): FieldOption[] {
  const options: StoredOption[] = assigned?.options || settingsOf(compAttr).options || []
  return options
    .filter(({ show, status }) => show !== false && status !== 0)
    .map(({ key, code, value, label, labelI18n, i18nConfig, i18nTrueConfig, i18nFalseConfig }) => ({
      key: String(key ?? code ?? value),
      label: getI18nText(
        (hasOwnSettings(compAttr) ? undefined : labelI18n) ??
          i18nConfig ??
          labelI18n ??
          i18nTrueConfig ??
          i18nFalseConfig,
        String(value ?? label ?? ''),
      ),
    }))
}

/** The placeholder of a field, or the standard one if none is configured. */
export const promptOf = (compAttr: CompAttr, usual: I18nText) =>
  getCompAttrI18n(compAttr, 'help') || getI18nText(usual)

/** The help text and its position, beside or below the field. */
export function helpOf({ helpInfo, helpInfoI18n, helpText, helpTextI18n, helpLayout }: CompAttr): {
  text: string
  type: 'right' | 'bottom'
} {
  // Fields whose value is chosen or uploaded use other keys for their help.
  if (helpText || helpTextI18n)
    return { text: getI18nText(helpTextI18n, helpText), type: helpLayout ?? 'bottom' }
  return {
    text: getI18nText(helpInfoI18n?.text, helpInfo?.text),
    type: helpInfoI18n?.type ?? helpInfo?.type ?? 'bottom',
  }
}
