import { date, dateMinuteTrend, diffBeforeByDate, formatTime, plainDay } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'

/**
 * "09:00 – 11:00" below a day that the page names, and else with its days. The platform's days are the company's: a phone
 * far away may have another one.
 */
export function periodText(start?: number, end?: number, named?: string): string {
  if (!start || !end) return dateMinuteTrend(start ?? end)
  const clock = (time: number) => formatTime(time, 'hh:mm')
  const isNamed = [start, end].every(time => plainDay(time) === named)
  return isNamed ? `${clock(start)} – ${clock(end)}` : datedPeriod(start, end)
}

/** "今天 09:00 – 11:00" */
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
