import { plainDay } from '@/commons/formats/time'
import type { LearnTimeRange } from '@/store/profile/learnTimeRange'

interface Bound {
  /** What the server gets: the bound itself belongs to the interval. */
  timestamp: number
  /** The day, as 2026-05-17. */
  englishTime: string
}

/** Whole days, from the first moment of one to the last of another. */
export interface TimeInterval {
  selectStartTimeObj: Bound
  selectEndTimeObj: Bound
}

const bound = (timestamp: number): Bound => ({ timestamp, englishTime: plainDay(timestamp) })
const startOfDay = (time: number) => new Date(time).setHours(0, 0, 0, 0)
const endOfDay = (time: number) => new Date(time).setHours(23, 59, 59, 999)

/** The days of a range; one that goes on to now holds the whole of today. */
export const intervalOf = ({ start, end }: LearnTimeRange): TimeInterval => ({
  selectStartTimeObj: bound(Number(start.timeString)),
  selectEndTimeObj: bound(endOfDay(Number(end.timeString))),
})

/** The interval with another first or last day ("2026-05-17"); nothing when it would end before it starts. */
export function withDay(interval: TimeInterval, end: 'start' | 'end', day: string): TimeInterval | undefined {
  const time = new Date(`${day}T00:00`).getTime()
  const picked: TimeInterval =
    end === 'start'
      ? { ...interval, selectStartTimeObj: bound(startOfDay(time)) }
      : { ...interval, selectEndTimeObj: bound(endOfDay(time)) }
  return picked.selectStartTimeObj.timestamp < picked.selectEndTimeObj.timestamp ? picked : undefined
}
