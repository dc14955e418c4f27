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
  /** What is wrong with a value, in the member's language; an empty text tells that the field says it by itself. */
  faultOf: (value: any, compAttr: CompAttr, isRequired: boolean) => string | undefined
}

/** Texts, numbers, dates and options, which keep to configured rules. */
export const typedValue: FieldValue = {
  start: defaultOf,
  comparable: value => (isEmpty(value) ? '' : value),
  faultOf(value, compAttr, isRequired) {
    const { success, messageI18n, message } = ruleChecker(rulesOf(compAttr, isRequired))(value)
    return success ? undefined : getI18nText(messageI18n, message) || getI18nText(staticI18n.required)
  },
}
