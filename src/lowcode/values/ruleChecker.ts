/*
 * Turns a list of field rules into a function that tests one value and answers with success or
 * with the first broken rule and its message. `keeps` settles "REQUIRED" itself and lets a missing
 * value or an empty limit pass; otherwise it takes the comparison for the rule's type from `kept`.
 * Numeric limits are tested as a negated violation: comparisons with NaN are false, so an
 * unreadable limit refuses nothing.
 */
import type { FieldRule, RuleType } from '../records/fieldRules'
import { readDate, string2number } from './dates'
import { isOn } from './isOn'
import { isEmpty } from './paths'

type Keeps = (value: any, bound: any) => boolean

const isWhole = (value: unknown) => /^-?\d+$/.test(String(value))
/** Compares whole numbers digit by digit, as large ones lose precision as a JavaScript number. */
const isAtMost: Keeps = (value, bound) =>
  isWhole(value) && isWhole(bound) ? BigInt(value) <= BigInt(bound) : !(Number(value) > Number(bound))

/**
 * Spreading counts code points, so an emoji that takes two UTF-16 units has the length 1.
 */
const lengthOf = (value: unknown) => [...String(value)].length
/**
 * "a,b,c" counts as 3, and so does an array of three plain values, which String joins with commas.
 * Empty text would count as 1, but `keeps` lets it pass earlier.
 */
const choices = (value: unknown) => String(value).split(',').length

/** Years and months are compared without the day, so a limit within them allows them. */
const periodOf = (value: unknown) =>
  /^\d{4}$/.test(String(value)) ? 'year' : /^(\d{4}-)?\d{2}$/.test(String(value)) ? 'month' : 'day'
const isNotAfter: Keeps = (value, bound) =>
  !readDate(string2number(value)).isAfter(readDate(string2number(bound)), periodOf(value))
const isNotBefore: Keeps = (value, bound) =>
  !readDate(string2number(value)).isBefore(readDate(string2number(bound)), periodOf(value))

interface StoredFile {
  ext?: string
  extention?: string
  name?: string
  size?: number
}
const files = (value: unknown) => (Array.isArray(value) ? (value as StoredFile[]) : [])
/**
 * Without either field, the part behind the last dot counts: "a.tar.gz" gives "GZ". A name without
 * a dot is returned whole.
 */
const extensionOf = ({ ext, extention, name = '' }: StoredFile) =>
  (ext ?? extention ?? name.split('.').at(-1)!).replace(/^\./, '').toUpperCase()
const allowed = (bound: unknown): string[] => String(bound).toUpperCase().match(/\w+/g) ?? []
const megabyte = 1024 * 1024

function matches(value: unknown, pattern: unknown) {
  try {
    return new RegExp(String(pattern)).test(String(value))
  } catch {
    // An invalid pattern accepts everything.
    return true
  }
}

/** Checks a value that is not empty. An invalid limit is ignored. */
const kept: Record<Exclude<RuleType, 'REQUIRED'>, Keeps> = {
  MAX_LENGTH: (value, bound) => !(lengthOf(value) > Number(bound)),
  MIN_LENGTH: (value, bound) => !(lengthOf(value) < Number(bound)),
  REGEXP: matches,
  MAX_VALUE: isAtMost,
  MIN_VALUE: (value, bound) => isAtMost(bound, value),
  // A limit of 0 means no limit here.
  MAX_CHOOSE: (value, bound) => !(Number(bound) && choices(value) > Number(bound)),
  MIN_CHOOSE: (value, bound) => !(choices(value) < Number(bound)),
  MIN_DATE: isNotBefore,
  MAX_DATE: isNotAfter,
  MAX_FILE_NUM_LIMIT: (value, bound) => !(files(value).length > Number(bound)),
  // The limit ".jpg,.png" is read as JPG and PNG; one without word characters allows all files.
  FILE_TYPE_ERROR: (value, bound) =>
    !allowed(bound).length || files(value).every(file => allowed(bound).includes(extensionOf(file))),
  // The limit is in megabytes and `size` in bytes: with 2, a file of exactly 2097152 bytes still
  // passes.
  MAX_FILE_SIZE_LIMIT: (value, bound) =>
    !files(value).some(({ size = 0 }) => size > Number(bound) * megabyte),
}

const isMissing = (value: unknown) => isEmpty(value) || (Array.isArray(value) && !value.length)

const keeps = (value: unknown, { type, value: bound }: FieldRule) => {
  if (type === 'REQUIRED') return !(isOn(bound) && isMissing(value))
  // A type without an entry in `kept` passes.
  return isMissing(value) || isEmpty(bound) || bound === 'undefined' || (kept[type]?.(value, bound) ?? true)
}

export interface RuleAnswer {
  success: boolean
  message: string
  messageI18n?: FieldRule['messageI18n']
  broken?: FieldRule
}

/** Checks a value and returns the first rule that it breaks. Only "REQUIRED" refuses an empty value. */
export const ruleChecker =
  (rules: readonly FieldRule[]) =>
  (value: unknown): RuleAnswer => {
    const broken = rules.find(rule => !keeps(value, rule))
    return broken
      ? { success: false, message: broken.message ?? '', messageI18n: broken.messageI18n, broken }
      : { success: true, message: '' }
  }
