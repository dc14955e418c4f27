import type { FieldRule, RuleType } from '../../records/fieldRules'
import type { I18nText } from '../../records/i18nText'
import type { CompAttr } from '../../records/nodes'
import { isEmpty } from '../../values/paths'
import { ruleChecker } from '../../values/ruleChecker'
import { getI18nText, staticI18n } from '../../texts'
import { defaultOf, rulesOf } from './settings'

/** What differs between the kinds of fields in handling their value. */
export interface FieldValue {
  /** The default value. */
  start: (compAttr: CompAttr) => unknown
  /** A form of the value for comparison. Empty text means no value. */
  comparable: (value: any, compAttr: CompAttr) => unknown
  /** Called when something other than this field has replaced the value. Running uploads are then cancelled. */
  replaced?: () => void
  /** Returns the error message, if any. An empty string means that the field already shows the error itself. */
  faultOf: (value: any, compAttr: CompAttr, isRequired: boolean) => string | undefined
}

const usualMessages: Partial<Record<RuleType, I18nText>> = {
  REQUIRED: staticI18n.required,
  MAX_CHOOSE: staticI18n.selectMostXItem,
  MIN_CHOOSE: staticI18n.selectLeastXItem,
}
/** The configured message of a rule, or the standard one. */
export const messageOf = ({ type, value, message, messageI18n }: FieldRule): string =>
  getI18nText(messageI18n, message) ||
  getI18nText(usualMessages[type] ?? staticI18n.wrongValue).replace('{1}', String(value))

/** For texts, numbers, dates and options, which are checked by configured rules. */
export const typedValue: FieldValue = {
  start: defaultOf,
  comparable: value => (isEmpty(value) ? '' : value),
  faultOf(value, compAttr, isRequired) {
    const { broken } = ruleChecker(rulesOf(compAttr, isRequired))(value)
    return broken && messageOf(broken)
  },
}
