import dayjs, { type Dayjs } from 'dayjs'
import { readDate, string2number } from './dates'

/** The patterns of date fields by their stored code. */
export const datePatterns: Record<number, string> = {
  0: 'YYYY',
  1: 'YYYY-MM',
  2: 'YYYY-MM-DD',
  3: 'YYYY-MM-DD HH:mm',
  4: 'YYYY-MM-DD HH:mm:ss',
  7: 'MM',
}

interface Bound {
  operator: '<' | '<=' | '>' | '>='
  valueType: 'fixed' | 'dynamic'
  fixedDate?: unknown
  /** A reference to the date. */
  dynamicDate?: unknown
}

export interface DateRange {
  dateType?: 'fromField' | 'custom'
  startDate?: Bound
  endDate?: Bound
}

export interface DateLimit {
  operator: Bound['operator']
  at: number
  /** The time of day counts too. */
  toTheSecond?: boolean
}
export interface DateLimits {
  from?: DateLimit
  to?: DateLimit
}

function limitOf(bound: Bound | undefined, resolve: (reference: unknown) => unknown): DateLimit | undefined {
  if (!bound?.operator) return undefined
  const { operator, valueType, fixedDate, dynamicDate } = bound
  const value = valueType === 'fixed' ? fixedDate : valueType === 'dynamic' ? resolve(dynamicDate) : undefined
  const at = string2number(value)
  return Number.isNaN(at) ? undefined : { operator, at }
}

/** The limits of a field's own range. A limit that can't be read is ignored. */
export const limitsOfRange = (
  { startDate, endDate }: DateRange,
  resolve: (reference: unknown) => unknown,
): DateLimits => ({ from: limitOf(startDate, resolve), to: limitOf(endDate, resolve) })

/** The limits that a data field sets. */
export function limitsOfField({ min, max }: { min?: unknown; max?: unknown }): DateLimits {
  const limit = (value: unknown, operator: DateLimit['operator']): DateLimit | undefined => {
    const at = string2number(value)
    return Number.isNaN(at) ? undefined : { operator, at, toTheSecond: true }
  }
  return { from: limit(min, '>='), to: limit(max, '<=') }
}

/** The precision of a comparison: years, months or days. */
const unitOf = (pattern: string) =>
  pattern === 'YYYY' ? 'year' : ['YYYY-MM', 'MM'].includes(pattern) ? 'month' : ('day' as const)

const relations: Record<DateLimit['operator'], (value: number, bound: number) => boolean> = {
  '<': (value, bound) => value < bound,
  '<=': (value, bound) => value <= bound,
  '>': (value, bound) => value > bound,
  '>=': (value, bound) => value >= bound,
}

export function isWithin(value: unknown, { from, to }: DateLimits, pattern: string): boolean {
  const start = (date: Dayjs) => date.startOf(unitOf(pattern)).valueOf()
  const limits = [from, to].filter(limit => !!limit)
  const fits = (date: Dayjs) =>
    limits.every(({ operator, at }) => relations[operator]?.(start(date), start(dayjs(at))) ?? true)
  const date = readDate(value)
  if (pattern !== 'MM' || !limits.length) return fits(date)
  // A month without a year is compared as if it were in the limit's year.
  return limits.some(({ at }) => fits(date.year(dayjs(at).year())))
}

const numbers = (from: number, to: number) =>
  Array.from({ length: Math.max(0, to - from) }, (_, index) => from + index)

/** The hours, minutes and seconds to disable on the first and on the last day. */
export function disabledTimes({ from, to }: DateLimits) {
  const bounds = [from, to].map(limit => (limit?.toTheSecond ? dayjs(limit.at) : undefined))
  const parts = ['hour', 'minute', 'second'] as const
  return (day: unknown, ...chosen: number[]) => {
    const part = parts[chosen.length]!
    const size = part === 'hour' ? 24 : 60
    const [first, last] = bounds.map(bound =>
      bound?.isSame(readDate(day), 'day') &&
      chosen.every((value, index) => bound.get(parts[index]!) === value)
        ? bound.get(part)
        : undefined,
    )
    return [...numbers(0, first ?? 0), ...numbers((last ?? size) + 1, size)]
  }
}

/** Without a limit, date wheels offer so many years before and after this one. */
const rangeYear = 100

/** The first and last date of a date wheel, the same as in the calendar. */
export function wheelRange({ from, to }: DateLimits, pattern: string): { min: Date; max: Date } {
  const unit = unitOf(pattern)
  const edge = ({ at, operator, toTheSecond }: DateLimit, isFirst: boolean) => {
    if (toTheSecond) return dayjs(at)
    const own = isFirst ? dayjs(at).startOf(unit) : dayjs(at).endOf(unit)
    return operator.length > 1 ? own : own.add(isFirst ? 1 : -1, unit)
  }
  const year = dayjs().year()
  const min = from ? edge(from, true) : dayjs(new Date(year - rangeYear, 0, 1))
  const max = to ? edge(to, false) : dayjs(new Date(year + rangeYear, 11, 30))
  // For months without a year, the wheel only shows one year. If the range continues in the next year, it must offer
  // all months.
  const isEveryMonth = pattern === 'MM' && from && to && min.year() < max.year()
  return { min: (isEveryMonth ? min.startOf('year') : min).toDate(), max: max.toDate() }
}
