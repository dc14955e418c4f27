import { t } from '@/commons/texts/i18n'
import { courseInfoMap } from './texts'

/** The class hours and credits of a course or subject, if it has any. */
export function worthOf({ courseHour, credit }: { courseHour?: number; credit?: number }): string[] {
  if (!courseHour && !credit) return []
  const amounts = [
    [courseHour, courseInfoMap.class],
    [credit, courseInfoMap.crs],
  ] as const
  return amounts.flatMap(([amount, unit]) => (typeof amount === 'number' ? `${amount}${t(unit)}` : []))
}
