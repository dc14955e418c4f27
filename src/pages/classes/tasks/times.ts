import { date, dateMinuteTrend, diffBeforeByDate, formatTime } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'

/** "09:00 – 11:00", with the days where they differ. */
export function periodText(start?: number, end?: number): string {
  if (!start || !end) return dateMinuteTrend(start ?? end)
  const clock = (time: number) => formatTime(time, 'hh:mm')
  return date(start) === date(end) ? `${clock(start)} – ${clock(end)}` : datedPeriod(start, end)
}

/** The same where the page does not say which day it is: "今天 09:00 – 11:00" */
export function datedPeriod(start: number, end: number): string {
  const write = date(start) === date(end) ? (time: number) => formatTime(time, 'hh:mm') : dateMinuteTrend
  return `${dateMinuteTrend(start)} – ${write(end)}`
}

/** "2天5小时后截止"; nothing once it is over. */
export function timeLeft(end?: number): string {
  const [days, hours, minutes] = diffBeforeByDate(end)
  if (!days && !hours && !minutes) return ''
  const parts = days
    ? [days, t('lkh.105134'), hours, t('lkh.105241')]
    : [...(hours ? [hours, t('lkh.105241')] : []), minutes, t('lkh.105080')]
  return parts.join('') + t('lkh.104376')
}
