import { t } from '@/commons/texts/i18n'
import { courseInfoMap } from './texts'

/** What a course or subject counts for: its class hours and credits, where it has either. */
export function worthOf({ courseHour, credit }: { courseHour?: number; credit?: number }): string[] {
  if (!courseHour && !credit) return []
  const amounts = [
    [courseHour, courseInfoMap.class],
    [credit, courseInfoMap.crs],
  ] as const
  return amounts.flatMap(([amount, unit]) => (typeof amount === 'number' ? `${amount}${t(unit)}` : []))
}
