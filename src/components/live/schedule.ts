import { liveStatus, type ScheduledLive } from '@/api/live'
import { t } from '@/commons/texts/i18n'

/** Sunday first. */
const weekDays = [
  'lkh.113880',
  'lkh.113884',
  'lkh.113878',
  'lkh.113881',
  'lkh.113882',
  'lkh.113883',
  'lkh.113879',
]
export const stateKeys: Record<number, string> = {
  1: 'lkh.113417',
  2: 'lkh.113491',
  3: 'lkh.105074',
  4: 'lkh.113417',
}
export const stateMarks: Record<number, string> = { 1: 'not-start', 2: 'doing', 3: 'done', 4: 'not-start' }

export interface ScheduleDay {
  /** Its local midnight. */
  date: number
  day: string
}

export const midnight = (date: Date) => new Date(date).setHours(0, 0, 0, 0)

/** The next days, starting today. */
export function scheduleDays(today: Date, count = 7): ScheduleDay[] {
  return Array.from({ length: count }, (_, index) => {
    const date = new Date(midnight(today))
    date.setDate(date.getDate() + index)
    const name = t(index ? weekDays[date.getDay()]! : 'lkh.186634')
    return { date: date.getTime(), day: `${name} ${date.getMonth() + 1}/${date.getDate()}` }
  })
}

/** What a member can do about a live, as its button says it. */
export const actionKeys = {
  replay: 'lkh.204745',
  cancel: 'lkh.204746',
  enter: 'lkh.204747',
  book: 'lkh.204748',
  give: 'lkh.204749',
} as const
export type LiveAction = keyof typeof actionKeys

/** The kind of live that can be booked. */
const bookable = 1

export function actionOf({ status, liveType, lecturer, subStatus }: ScheduledLive): LiveAction {
  if (status === liveStatus.over) return 'replay'
  if (status !== liveStatus.waiting || liveType !== bookable) return 'enter'
  if (lecturer) return 'give'
  return subStatus === 1 ? 'cancel' : 'book'
}

const hour = 3_600_000

/** Milliseconds until a live class that starts within the next hour. */
export function deadLineOf({ status, startTime }: ScheduledLive, now = Date.now()) {
  const left = startTime - now
  return status === liveStatus.waiting && left > 0 && left < hour ? left : undefined
}
