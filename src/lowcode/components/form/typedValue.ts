import type { FieldRule, RuleType } from '../../records/fieldRules'
import type { I18nText } from '../../records/i18nText'
import type { CompAttr } from '../../records/nodes'
import { isEmpty } from '../../values/paths'
import { ruleChecker } from '../../values/ruleChecker'
import { getI18nText, staticI18n } from '../../texts'
import { defaultOf, rulesOf } from './settings'

/** How a kind of field deals with its value. */
export interface FieldValue {
  /** What a field starts with that has no value yet. */
  start: (compAttr: CompAttr) => unknown
  /** Two values are the same if these are. An empty text stands for no value. */
  comparable: (value: any, compAttr: CompAttr) => unknown
  /** Somebody else has put another value in its place: what was on its way belonged to that. */
  replaced?: () => void
  /** What is wrong with a value, in the member's language; an empty text tells that the field says it by itself. */
  faultOf: (value: any, compAttr: CompAttr, isRequired: boolean) => string | undefined
}

const usualMessages: Partial<Record<RuleType, I18nText>> = {
  REQUIRED: staticI18n.required,
  MAX_CHOOSE: staticI18n.selectMostXItem,
  MIN_CHOOSE: staticI18n.selectLeastXItem,
}
/** What is said of a broken rule; the usual words where none are configured. */
export const messageOf = ({ type, value, message, messageI18n }: FieldRule): string =>
  getI18nText(messageI18n, message) ||
  getI18nText(usualMessages[type] ?? staticI18n.wrongValue).replace('{1}', String(value))

/** Texts, numbers, dates and options, which keep to configured rules. */
export const typedValue: FieldValue = {
  start: defaultOf,
  comparable: value => (isEmpty(value) ? '' : value),
  faultOf(value, compAttr, isRequired) {
    const { broken } = ruleChecker(rulesOf(compAttr, isRequired))(value)
    return broken && messageOf(broken)
  },
}
