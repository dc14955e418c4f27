/*
 * Sorts activities into groups by state and starting day, and names the groups.
 */
import { daysFromToday } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'
import type { ActivityItem } from '@/store/activityHome/lists'

export type ActivityGroup = 'inProgress' | 'today' | 'tomorrow' | 'comeUp'

/** An activity under way, or by the day on which it starts. */
export function groupOf({ dataGroup, startTime }: ActivityItem): ActivityGroup {
  if (!dataGroup) return 'inProgress'
  // Day 0 is today and 1 is tomorrow; other numbers, even negative ones, find no entry and give
  // "comeUp".
  return (['today', 'tomorrow'] as const)[daysFromToday(new Date(startTime))] ?? 'comeUp'
}

export const groupLabels = (): Record<ActivityGroup, string> => ({
  inProgress: t('lkh.203014'),
  today: t('lkh.186634'),
  tomorrow: t('lkh.103652'),
  comeUp: t('lkh.client.activity.later'),
})
