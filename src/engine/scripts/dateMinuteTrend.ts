import { daysFromToday, formatTime } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'

/** A time relative to today, as outside blocks write it. Style 1 names months and days in the member's language. */
export function dateMinuteTrend(time: number | string | null | undefined, style?: 1): string {
  if (!time) return ''
  const given = typeof time === 'string' && !/^\d+$/.test(time) ? time.replaceAll('-', '/') : Number(time)
  const date = new Date(given)
  const now = new Date()
  const clock = formatTime(date, 'hh:mm')
  const isToday = daysFromToday(date) === 0
  // Across the start of a month yesterday is written by its date.
  const isYesterday = daysFromToday(date) === -1 && date.getMonth() === now.getMonth()
  const isThisYear = date.getFullYear() === now.getFullYear()
  const [month, dayOfMonth] = [date.getMonth() + 1, date.getDate()]
  if (style === 1) {
    const isChinese = window.i18nSdkIns?.lang === 'zh_cn'
    if (isToday) return clock
    const year = isThisYear ? '' : isChinese ? `${date.getFullYear()}年` : `${date.getFullYear()}/`
    return `${year}${isChinese ? `${month}月${dayOfMonth}日` : `${month}/${dayOfMonth}`} ${clock}`
  }
  if (isToday || isYesterday) return `${t(isToday ? 'lkh.118406' : 'lkh.118405')} ${clock}`
  return isThisYear ? `${month}-${dayOfMonth} ${clock}` : `${formatTime(date, 'YYYY-MM-DD')} ${clock}`
}
