import type { TaughtType } from '@/api/lecturer'
import { t } from '@/commons/texts/i18n'

const typeKeys: Record<TaughtType, string> = {
  1: 'lkh.train.110401',
  2: 'lkh.common.property.resourcetype.06',
  3: 'lkh.authorization.type.05',
  4: 'lkh.common.property.resourcetype.06',
}
export const typeText = (type: TaughtType | undefined) => t(type ? (typeKeys[type] ?? '') : '')

/** Minutes as "+45分钟" or "+2小时5分钟". */
export function teachingTimeText(minutes = 0): string {
  if (minutes <= 0) return '0'
  const unit = t('lkh.common.property.110404')
  if (minutes < 60) return `+${minutes}${unit}`
  const rest = Math.floor(minutes % 60)
  const hours = `+${Math.floor(minutes / 60)}${t('lkh.common.property.unit.02')}`
  return rest ? `${hours}${rest}${unit}` : hours
}

/** A satisfaction of a hundred, in three steps. What is no such number has none. */
export function levelOf(satisfaction: number | string) {
  const number = Math.max(0, Number(satisfaction))
  if (Number.isNaN(number) || number > 100) return undefined
  if (number < 30) return 'low'
  return number < 60 ? 'middle' : 'high'
}

/** An average rating of 0 to 100, as points of ten. */
export const courseScore = (avgScore: number | undefined) => ((avgScore || 0) / 10).toFixed(1)
