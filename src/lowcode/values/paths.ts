import { isRecord } from '../../commons/utils/isRecord'
import { readDate } from './dates'

type Path = readonly (string | number)[]

/** Fields write texts where services have numbers, "1300.00" or 0 for false, and milliseconds or a time beside a date. */
function plain(part: unknown) {
  if (part === true || part === 'true') return '1'
  if (part === false || part === 'false') return '0'
  if (typeof part === 'number') return String(part)
  if (typeof part === 'string' && /^\d{4}-\d\d-\d\d( \d\d:\d\d(:\d\d)?)?$/.test(part))
    return String(readDate(part).valueOf())
  if (typeof part === 'string') return part.replace(/^(-?\d+)\.0+$/, '$1')
  if (!isRecord(part)) return part
  const filled = Object.keys(part).filter(key => !isEmpty(part[key]))
  return Object.fromEntries(filled.sort().map(key => [key, part[key]]))
}
const asText = (value: unknown) => JSON.stringify(value, (_, part) => plain(part))
/** Chosen records can come as their ids alone: the field reads the rest itself. */
function isToldAs(value: unknown, told: unknown) {
  if (!isRecord(value) || !isRecord(told) || !told.ids || !isEmpty(told.detail)) return false
  return (
    [value.detail]
      .flat()
      .flatMap(one => (isRecord(one) ? [one.id] : []))
      .join() === String(told.ids)
  )
}
/** In a form, a missing value and an empty text are equal, and so are a number and its text. */
export const isSameValue = (one: unknown, other: unknown) =>
  one === other ||
  (isEmpty(one) ? isEmpty(other) : asText(one) === asText(other)) ||
  isToldAs(one, other) ||
  isToldAs(other, one)

/** Where two values differ: in records, such as a post with its likes, only some fields may. */
export function differences(one: unknown, other: unknown): Path[] {
  if (isSameValue(one, other)) return []
  if (!isRecord(one) || !isRecord(other)) return [[]]
  return Object.keys({ ...one, ...other }).flatMap(key => (isSameValue(one[key], other[key]) ? [] : [[key]]))
}

/** Whether a path leads to the id of a record. An assignment can also have a fixed value in its place. */
export const isOfId = (path: unknown) => Array.isArray(path) && path.at(-1) === 'id'

/** Whether a path can continue into this value. */
const leadsOn = (value: unknown): value is Record<string, unknown> => isRecord(value) || Array.isArray(value)

/** Absent, or an empty text. Zero and false are values. */
export const isEmpty = (value: unknown) => value === undefined || value === null || value === ''
/** Empty, or an object with only empty values, as a field has it whose photos were removed again. */
export const isBlank = (value: unknown): boolean =>
  isEmpty(value) || (typeof value === 'object' && Object.values(value!).every(isBlank))

/** The value at the end of a path, or undefined. Inherited members don't count. */
export function follow(value: unknown, path: Path): any {
  let found = value
  for (const step of path) {
    // `in` lets Vue track a key that doesn't exist yet.
    if (!leadsOn(found) || !(step in found) || !Object.prototype.hasOwnProperty.call(found, step))
      return undefined
    found = found[step]
  }
  return found
}

/**
 * A copy with `end` at the end of the path. If a step is missing, the value stays as it is, unless `makesWay` is set:
 * then the missing records are created.
 */
export function withValueAt(value: unknown, path: Path, end: unknown, makesWay = false): unknown {
  const [step, ...rest] = path
  if (step === undefined) return end
  if (makesWay && isEmpty(value)) return withValueAt({}, path, end, makesWay)
  if (!leadsOn(value) || (rest.length && !makesWay && !leadsOn(value[step]))) return value
  const copy = Array.isArray(value) ? [...value] : { ...value }
  Object.defineProperty(copy, step, {
    value: withValueAt(follow(value, [step]), rest, end, makesWay),
    configurable: true,
    enumerable: true,
    writable: true,
  })
  return copy
}

/**
 * The key of a component's entry: its uid, or a longer key that begins with the uid and belongs to no other
 * component.
 */
export function entryKey(record: object, uid: string, isOtherUid: (key: string) => boolean = () => false) {
  if (uid in record) return uid
  return Object.keys(record).find(key => key.startsWith(uid) && !isOtherUid(key)) ?? uid
}
