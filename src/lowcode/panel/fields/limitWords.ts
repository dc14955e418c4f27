/*
 * Puts the limit of a field rule into a short Chinese phrase. limitWords returns an empty text for
 * rules without a limit and otherwise picks the phrase by rule type; date bounds go on through
 * dateWords, file types through types.
 */
import type { FieldRule, RuleType } from '../../records/fieldRules'
import { formatDate, readDate, relativeDate } from '../../values/dates'
import { isEmpty } from '../../values/paths'
import { unitNames } from './formats'

const day = 86_400_000

/** A date in a readable format. */
export function dateWords(value: unknown, format = 'YEAR_MONTH_DAY'): string {
  const ahead = relativeDate(value)
  if (!ahead) return readDate(value).isValid() ? formatDate(value, format) : String(value)
  // A count in milliseconds is cut to whole days: 216_000_000 / 86_400_000 = 2.5 becomes 当前日期+2天.
  if (ahead.unit === 'ms') return `当前日期+${Math.trunc(ahead.count / day)}天`
  return `当前日期+${ahead.count}${unitNames[ahead.unit]}`
}

/**
 * Takes an array as well as a delimited string, since String() joins an array with commas:
 * ".jpg,.png" becomes ".jpg、.png".
 */
const types = (value: unknown) => (String(value).match(/[\w.]+/g) ?? []).join('、')

const words: Record<Exclude<RuleType, 'REQUIRED'>, (bound: any, format?: string) => string> = {
  MAX_LENGTH: bound => `最多 ${bound} 个字符`,
  MIN_LENGTH: bound => `最少 ${bound} 个字符`,
  REGEXP: bound => `符合 ${bound}`,
  MAX_VALUE: bound => `不大于 ${bound}`,
  MIN_VALUE: bound => `不小于 ${bound}`,
  MAX_CHOOSE: bound => `最多选 ${bound} 项`,
  MIN_CHOOSE: bound => `最少选 ${bound} 项`,
  MIN_DATE: (bound, format) => `最小日期 ${dateWords(bound, format)}`,
  MAX_DATE: (bound, format) => `最大日期 ${dateWords(bound, format)}`,
  MAX_FILE_NUM_LIMIT: bound => `最多 ${bound} 个`,
  FILE_TYPE_ERROR: types,
  MAX_FILE_SIZE_LIMIT: bound => `每个不超过 ${bound} MB`,
}

/** A rule as text. Empty if it has no limit. */
export const limitWords = ({ type, value }: FieldRule, format?: string) =>
  type === 'REQUIRED' || isEmpty(value) || String(value) === '0' ? '' : words[type]?.(value, format)
