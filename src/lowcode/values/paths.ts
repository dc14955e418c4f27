import { isSame } from '../../commons/utils/copyOf'
import { isRecord } from '../../commons/utils/isRecord'

type Path = readonly (string | number)[]

/** For a form, nothing and an empty text are the same. */
export const isSameValue = (one: unknown, other: unknown) =>
  isEmpty(one) ? isEmpty(other) : isSame(one, other)

/** A path leads on through records and lists. */
const leadsOn = (value: unknown): value is Record<string, unknown> => isRecord(value) || Array.isArray(value)

/** Absent, or an empty text. Zero and false are values. */
export const isEmpty = (value: unknown) => value === undefined || value === null || value === ''

/** What lies at the end of a path; nothing where a step is missing. Inherited members are no data. */
export function follow(value: unknown, path: Path): any {
  let found = value
  for (const step of path) {
    // `in` lets the reader hear of a value that is not there yet.
    if (!leadsOn(found) || !(step in found) || !Object.prototype.hasOwnProperty.call(found, step))
      return undefined
    found = found[step]
  }
  return found
}

/**
 * A copy in which the end of the path holds `end`. Without a step on the way it is the value itself, unless `makesWay`:
 * then records stand wherever there is nothing yet.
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
 * The key under which a component's entry stands: its uid, or a longer key that begins with it and belongs to no other
 * component.
 */
export function entryKey(record: object, uid: string, isOtherUid: (key: string) => boolean = () => false) {
  if (uid in record) return uid
  return Object.keys(record).find(key => key.startsWith(uid) && !isOtherUid(key)) ?? uid
}
