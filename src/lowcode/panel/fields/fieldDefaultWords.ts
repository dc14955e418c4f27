/*
 * Turns the default value that `bindField` copied to a component into display text, depending on
 * the data type, with a fixed phrase if there is none.
 */
import { optionsOf } from '../../components/form/settings'
import type { CompAttr } from '../../records/nodes'
import { getI18nText } from '../../texts'
import { chosenKeys } from '../../values/choices'
import { isEmpty } from '../../values/paths'
import { formatOfCode } from './formats'
import { dateWords } from './limitWords'

/** The default value of a data field as text. */
export function fieldDefaultWords(compAttr: CompAttr, dataType: string): string {
  const { defaultValueForField: value, defaultValueForFieldI18n: translated, timeformat } = compAttr
  const none = '字段无默认值'
  if (isEmpty(value)) return none
  switch (dataType) {
    case 'LOGICAL':
      // The value may be stored as a boolean or as text.
      return value === false || value === 'false' ? '关' : '开'
    case 'DATE':
    case 'TIME':
      return dateWords(value, formatOfCode(timeformat))
    case 'RADIO':
    case 'CHECK': {
      // The override applies to a copy, so the component keeps its own `ruleType`.
      const options = optionsOf({ ...compAttr, ruleType: 'fieldDetail' })
      const keys = chosenKeys(value, options)
      // Labels follow the order of the options. If no key matches one, the joined text is empty
      // and the phrase for no default appears.
      return options.flatMap(({ key, label }) => (keys.includes(key) ? label : [])).join('、') || none
    }
    default:
      return getI18nText(translated, String(value))
  }
}
