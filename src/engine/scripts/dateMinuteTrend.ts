import { formatTime } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'

const day = 86_400_000

/** A time relative to today, as outside blocks write it. Style 1 names months and days in the member's language. */
export function dateMinuteTrend(time: number | string | null | undefined, style?: 1): string {
  if (!time) return ''
  const given = typeof time === 'string' && !/^\d+$/.test(time) ? time.replaceAll('-', '/') : Number(time)
  const date = new Date(given)
  const now = new Date()
  const dayCount = Math.trunc((now.getTime() - date.getTime()) / day)
  const dayGap = Math.abs(now.getDate() - date.getDate())
  const clock = formatTime(date, 'hh:mm')
  const isNear = dayCount < 2 && dayGap < 2
  const isThisYear = date.getFullYear() === now.getFullYear()
  const [month, dayOfMonth] = [date.getMonth() + 1, date.getDate()]
  if (style === 1) {
    const isChinese = window.i18nSdkIns?.lang === 'zh_cn'
    if (isThisYear && isNear && dayGap === 0) return clock
    const year = isThisYear ? '' : isChinese ? `${date.getFullYear()}年` : `${date.getFullYear()}/`
    return `${year}${isChinese ? `${month}月${dayOfMonth}日` : `${month}/${dayOfMonth}`} ${clock}`
  }
  if (isNear) return `${t(dayGap ? 'lkh.118405' : 'lkh.118406')} ${clock}`
  return isThisYear ? `${month}-${dayOfMonth} ${clock}` : `${formatTime(date, 'YYYY-MM-DD')} ${clock}`
}
