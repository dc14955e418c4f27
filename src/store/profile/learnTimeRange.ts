import { plainDay, yearMonth } from '@/commons/formats/time'
import type { LearnTimeBound } from './learning'

export interface LearnTimeRange {
  /** 0 this year, 1 last year, 2 this month, 3 chosen months. */
  selected: 0 | 1 | 2 | 3
  start: LearnTimeBound
  end: LearnTimeBound
}

const bound = (time: number): LearnTimeBound => ({
  chinaTest: yearMonth(time),
  englishTest: plainDay(time),
  timeString: time,
})
const startOf = (year: number, month = 0) => bound(new Date(year, month).getTime())
/** The last millisecond before a month. */
const endBefore = (year: number, month = 0) => bound(new Date(year, month).getTime() - 1)

/** The range for a fixed choice, by the server's time. */
export function presetRange(selected: 0 | 1 | 2, now: number): LearnTimeRange {
  const year = new Date(now).getFullYear()
  if (selected === 1) return { selected, start: startOf(year - 1), end: endBefore(year) }
  const start = selected === 2 ? startOf(year, new Date(now).getMonth()) : startOf(year)
  return { selected, start, end: bound(now) }
}

/** From the beginning until now. */
export const wholeRange = (now: number): LearnTimeRange => ({
  selected: 3,
  start: startOf(2000),
  end: bound(now),
})

/** Updates a range to the current time: one that ended "now" still does. */
export function movedTo(range: LearnTimeRange, before: number, now: number): LearnTimeRange {
  if (range.selected !== 3) return presetRange(range.selected, now)
  return range.end.timeString === before ? { ...range, end: bound(now) } : range
}

/** The range for a number in a role centre, by the code in its link. */
export function figureRange(code: unknown, now: number): LearnTimeRange {
  return code === '0' ? wholeRange(now) : presetRange(code === '2' ? 2 : 0, now)
}

/** Changes the first or last month ("2026-05"). `undefined` if the range would then end before it starts. */
export function withMonth(
  range: LearnTimeRange,
  end: 'start' | 'end',
  month: string,
): LearnTimeRange | undefined {
  const [year = 0, number = 1] = month.split('-').map(Number)
  const picked: LearnTimeRange = {
    ...range,
    selected: 3,
    [end]: end === 'start' ? startOf(year, number - 1) : endBefore(year, number),
  }
  return Number(picked.start.timeString) < Number(picked.end.timeString) ? picked : undefined
}
