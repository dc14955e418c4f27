import type { StudyTaskItem } from '@/api/tasks'

const hour = 3_600_000

/** The time that is left, rounded up to hours, or to days if it is more than one. */
export function remainingTime(time: number, now: number): { count: number; unit: string } {
  const hours = (time - now) / hour
  return hours < 24
    ? { count: Math.trunc(hours) + 1, unit: 'lkh.105241' }
    : { count: Math.trunc(hours / 24) + 1, unit: 'lkh.common.property.110401' }
}

export const isPackage = ({ businessType }: Pick<StudyTaskItem, 'businessType'>) =>
  businessType === 8 || businessType === 13

/** What the last line of a card tells. Completed and expired tasks have none. */
export function cardLine(task: StudyTaskItem, now: number) {
  const { status, rate, startTime = 0, endTime = 0, remainDays = 0 } = task
  if (status === 3 || status === 4) return undefined
  const isBegun = startTime <= now
  const hasProgress = isPackage(task) ? task.taskStatus !== 3 && task.pushStatus !== 5 : isBegun
  const isEnding = isPackage(task) ? remainDays > 0 : endTime > now
  const left = endTime
    ? remainingTime(endTime, now)
    : { count: remainDays, unit: 'lkh.common.property.110401' }
  return {
    progress: hasProgress ? { bar: Math.min(rate, 100), rate } : undefined,
    startsIn: isBegun ? undefined : remainingTime(startTime, now),
    left: hasProgress && isEnding ? left : undefined,
  }
}
