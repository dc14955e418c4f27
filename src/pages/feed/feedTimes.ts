import { date } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'
import type { FeedItem } from '@/api/recommend'
import { categoryOf } from './categories'

const minute = 60_000
const hour = 60 * minute

/** Categories that people sign up for. */
const withSignUp = ['5', '6', '8', '11']
const announced = 1

/** What is left until an item's deadline, or that it has passed. */
export function countDown(item: FeedItem): string {
  const { deadline, left = '' } = categoryOf(item)
  const time = deadline && Number(item[deadline])
  if (!time) return ''
  const rest = time - Date.now()
  if (rest < 0) return t(withSignUp.includes(item.cateid) ? 'lkh.1065684' : 'lkh.105074')
  const suffix = t(item.cateid === '3' && item.status === announced ? 'lkh.1065685' : left)
  const hours = Math.floor(rest / hour)
  if (hours > 23) return Math.floor(hours / 24) + t('lkh.105134') + suffix
  if (hours > 0) return hours + t('lkh.105241') + suffix
  return (Math.floor((rest / minute) % 60) || 1) + t('lkh.105080') + suffix
}

/** How long ago an item was published; from a day on its date. */
export function publishDate(time?: number): string {
  if (!time) return ''
  const past = Date.now() - time
  const hours = Math.floor(past / hour)
  if (hours > 23) return date(time) + t('lkh.105114')
  if (hours >= 1) return hours + t('lkh.1065686')
  return Math.max(0, Math.floor((past / minute) % 60)) + t('lkh.1065687')
}
