import { isolated, spokenLanguage, t } from '../texts/i18n'

/** Epoch milliseconds, as a number or its digits, or a date text such as "2024-03-05 10:00" in local time. */
export type Time = number | string | Date | null | undefined

const two = (value: number) => String(value).padStart(2, '0')
const now = () => new Date()

/** Older web views read "2024-03-05" as UTC and reject one with a time, so the dashes are replaced by slashes. */
export function readTime(time: Time): Date | undefined {
  if (!time) return undefined
  const text = typeof time === 'string' && !time.includes('T') ? time.replaceAll('-', '/') : time
  const date = new Date(typeof text === 'string' && /^\d+$/.test(text) ? Number(text) : text)
  return Number.isNaN(date.getTime()) ? undefined : date
}

const dateOf = (day: Date) => `${day.getFullYear()}-${two(day.getMonth() + 1)}-${two(day.getDate())}`
const minuteOf = (day: Date) => `${two(day.getHours())}:${two(day.getMinutes())}`
const secondOf = (day: Date) => `${minuteOf(day)}:${two(day.getSeconds())}`

/** Whole calendar days from today to that day; yesterday is -1. */
export function daysFromToday(day: Date) {
  const dayNumber = (some: Date) => Date.UTC(some.getFullYear(), some.getMonth(), some.getDate()) / 86_400_000
  return dayNumber(day) - dayNumber(now())
}

/** Words before a time of day; the texts end in a space if the language needs one. */
const nearDays: Record<string, string> = { '-1': 'lkh.1074069', '0': 'lkh.1074070' }
const nearDayWord = (day: Date) => t(nearDays[daysFromToday(day)] ?? '')

/** "2024-03-05" for records and services. To show a day, use `date`, which also keeps its order in Arabic text. */
export function plainDay(time: Time): string {
  const day = readTime(time)
  return day ? dateOf(day) : ''
}

/** "2024-03-05" */
export function date(time: Time): string {
  const day = readTime(time)
  return day ? isolated(dateOf(day)) : ''
}

/** "2024-03-05 10:07:30" */
export function dateTime(time: Time): string {
  const day = readTime(time)
  return day ? isolated(`${dateOf(day)} ${secondOf(day)}`) : ''
}

/** "2024-03-05 10:07", or "2024.03.05 10:07" */
export function dateMinute(time: Time, dotted = false): string {
  const day = readTime(time)
  if (!day) return ''
  return isolated(`${dotted ? dateOf(day).replaceAll('-', '.') : dateOf(day)} ${minuteOf(day)}`)
}

/** "Today" or "yesterday" with the time, else "3-2 09:05", with the year if it is another one. */
export function dateMinuteTrend(time: Time): string {
  const day = readTime(time)
  if (!day) return ''
  const word = nearDayWord(day)
  if (word) return word + minuteOf(day)
  const isThisYear = day.getFullYear() === now().getFullYear()
  return isolated(`${isThisYear ? `${day.getMonth() + 1}-${day.getDate()}` : dateOf(day)} ${minuteOf(day)}`)
}

/** "Today" or "yesterday" with the time including seconds, else "03-02 09:05:00", with the year if it is another one. */
export function dataTransformToChinese(time: Time): string {
  const day = readTime(time)
  if (!day) return ''
  if (day.getFullYear() !== now().getFullYear()) return `${dateOf(day)} ${secondOf(day)}`
  return (nearDayWord(day) || `${dateOf(day).slice(5)} `) + secondOf(day)
}

/** "2024年3月5日", or the date in the format of the member's language. */
export function yearMonthDay(time: Time): string {
  const day = readTime(time)
  if (!day) return ''
  const language = spokenLanguage()
  if (language !== 'zh_cn') return new Intl.DateTimeFormat(language, { dateStyle: 'long' }).format(day)
  const parts = [
    day.getFullYear(),
    'lkh.105087',
    day.getMonth() + 1,
    'lkh.105148',
    day.getDate(),
    'lkh.105213',
  ]
  return parts.map(part => (typeof part === 'string' ? t(part) : part)).join('')
}

/** "2024年3月", or the month in the format of the member's language. */
export function yearMonth(time: Time): string {
  const day = readTime(time)
  if (!day) return ''
  const language = spokenLanguage()
  if (language === 'zh_cn')
    return day.getFullYear() + t('lkh.105087') + (day.getMonth() + 1) + t('lkh.105148')
  return new Intl.DateTimeFormat(language, { year: 'numeric', month: 'short' }).format(day)
}

const dayNames: Record<string, string> = {
  '-1': 'lkh.186635',
  '0': 'lkh.186634',
  '1': 'lkh.213530981343301632',
  '2': 'lkh.213531056207433728',
}

/** From yesterday to the day after tomorrow the day's name, for others the number of days. */
export function getDayName(time: Time): string
export function getDayName(time: Time, asNumber: true): number
export function getDayName(time: Time, asNumber = false): string | number {
  const days = daysFromToday(readTime(time) ?? now())
  if (asNumber) return days
  const name = dayNames[days]
  if (name) return t(name)
  return Math.abs(days) + t(days < 0 ? 'lkh.203098' : 'lkh.213531142643650560')
}

const tenThousand = 10_000

/** The sum of some durations in hours and minutes, or a text if there is none. */
function addDurations(durations: unknown[]) {
  const seconds = durations.map(Number)
  for (const value of seconds) {
    if (Number.isNaN(value) || value < 0) return t('lkh.199418')
    if (value > Number.MAX_VALUE) return t('lkh.1074071')
  }
  const sum = (parts: number[]) => parts.reduce((total, part) => total + part, 0)
  const minutes = sum(seconds.map(value => Math.floor((value % 3600) / 60)))
  const hours = sum(seconds.map(value => Math.floor(value / 3600))) + Math.floor(minutes / 60)
  const isVeryLong = seconds.some(value => value >= tenThousand * 3600)
  return { hours, minutes: minutes % 60, inTenThousands: isVeryLong && t('lkh.105134') === '天' }
}

const hoursText = (hours: number, inTenThousands: boolean) =>
  inTenThousands ? `${Math.floor(hours / (tenThousand / 100)) / 100}万时` : hours + t('lkh.105241')

/** The sum of some durations in seconds: "1小时2分钟" */
export function minuteTransformHour(...durations: unknown[]): string {
  const total = addDurations(durations)
  if (typeof total === 'string') return total
  return hoursText(total.hours, total.inTenThousands) + total.minutes + t('lkh.105080')
}

/** The same, without the hours if they are 0. */
export function minuteTransformHourNotNumber(...durations: unknown[]): string {
  const total = addDurations(durations)
  if (typeof total === 'string') return total
  return (total.hours ? hoursText(total.hours, total.inTenThousands) : '') + total.minutes + t('lkh.105080')
}

/** [days, hours, minutes] until a time: at least one minute before it, all 0 after it. */
export function diffBeforeByDate(time: Time): [days: number, hours: number, minutes: number] {
  const left = (readTime(time)?.getTime() ?? 0) - Date.now()
  if (left <= 0) return [0, 0, 0]
  const minutes = Math.max(1, Math.floor(left / 60_000))
  return [Math.floor(minutes / 1440), Math.floor((minutes % 1440) / 60), minutes % 60]
}

/** "1天02:03:04" until a time, 0 after it. */
export function countDownDateTime(time: Time, now = Date.now()): string | 0 {
  const left = Math.floor(((readTime(time)?.getTime() ?? 0) - now) / 1000)
  if (left <= 0) return 0
  const clock = [Math.floor((left % 86_400) / 3600), Math.floor((left % 3600) / 60), left % 60]
  return Math.floor(left / 86_400) + t('lkh.105134') + clock.map(two).join(':')
}

/** Days of a month, 1 to 12. */
export const getSomeMonthDayCount = (year: number, month: number) => new Date(year, month, 0).getDate()

/** "YYYY-MM-DD hh:mm:ss"; only the first of each placeholder is replaced. */
export function formatTime(time: Time, pattern = 'YYYY-MM-DD hh:mm:ss', emptyText = t('lkh.no')): string {
  const day = readTime(time)
  if (!day) return emptyText
  const values = {
    YYYY: day.getFullYear(),
    MM: two(day.getMonth() + 1),
    DD: two(day.getDate()),
    hh: two(day.getHours()),
    mm: two(day.getMinutes()),
    ss: two(day.getSeconds()),
  }
  return Object.entries(values).reduce((text, [mark, value]) => text.replace(mark, String(value)), pattern)
}

/** "Y.m.d H:i:s"; without a time it is now. */
export function dateFormat(time?: Time, pattern = 'Y.m.d'): string {
  const marks = { Y: 'YYYY', m: 'MM', d: 'DD', H: 'hh', i: 'mm', s: 'ss' } as const
  return pattern.replace(/[YmdHis]/g, mark => formatTime(time || now(), marks[mark as keyof typeof marks]))
}

/** A position in a video, from seconds: "03:07", or "01:03:07" after an hour */
export function mediaTime(seconds: number): string {
  const whole = Math.floor(seconds || 0)
  const parts = [Math.floor((whole % 3600) / 60), whole % 60]
  if (whole >= 3600) parts.unshift(Math.floor(whole / 3600))
  return parts.map(two).join(':')
}

/** A position in an audio file, from seconds: "00:03:07" */
export function hoursMinutesSeconds(seconds: number): string {
  const whole = Math.floor(seconds || 0)
  return [Math.floor(whole / 3600), Math.floor((whole % 3600) / 60), whole % 60].map(two).join(':')
}

/** A duration, from milliseconds: "05:07"; there are no hours, so minutes may exceed 59 */
export function minutesAndSeconds(milliseconds: number): string {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000))
  return [Math.floor(seconds / 60), seconds % 60].map(two).join(':')
}

/** A study duration, from seconds: "5分钟7秒" */
export function toMinutes(seconds = 0): string {
  const whole = Math.max(0, Math.floor(seconds))
  return `${Math.floor(whole / 60)}${t('lkh.105080')}${whole % 60}${t('lkh.202414')}`
}

interface Clock {
  hour: number
  minute: number
  second: number
}

/** Only one study timer runs at a time. */
let ticking: ReturnType<typeof setInterval> | undefined

/** Counts up from `start`. `onTick` gets the text as HTML, and the numbers. */
export function NSTimer(
  onTick?: (html: string, clock: Clock) => void,
  { hour = 0, minute = 0, second = 0 }: Partial<Clock> = {},
) {
  let seconds = hour * 3600 + minute * 60 + second
  const stop = () => clearInterval(ticking)
  const tick = () => {
    seconds++
    const clock = {
      hour: Math.floor(seconds / 3600),
      minute: Math.floor((seconds % 3600) / 60),
      second: seconds % 60,
    }
    onTick?.(Object.values(clock).map(two).join('<small>:</small>'), clock)
  }
  stop()
  return {
    start() {
      stop()
      ticking = setInterval(tick, 1000)
    },
    stop,
    Reset() {
      stop()
      seconds = 0
    },
  }
}
