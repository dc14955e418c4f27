import { businessTypes, classStatus, type ActivitySection, type ClassActivity } from '@/api/training'

/** Why a task does not open. */
export type Hindrance = 'notHere' | 'classOver' | 'closed' | 'homeworkOver'
/** `isViewed`: homework that can still be looked at after its end. */
export interface Opening {
  hindrance?: Hindrance
  isViewed?: boolean
}

const isBefore = (time: number | undefined, now: number) => Boolean(time) && now < time!
const isAfter = (time: number | undefined, now: number) => Boolean(time) && now > time!

/** Homework stays open to those who handed something in. */
function homework({ startTime, endTime, classStudentActivityProgress }: ClassActivity, now: number): Opening {
  const { status = 0, finishStatus } = classStudentActivityProgress ?? {}
  const isOver = isAfter(endTime, now)
  if (isBefore(startTime, now) || (isOver && !status)) return { hindrance: 'closed' }
  if (!isOver || finishStatus === 1) return {}
  return [1, 2, 4].includes(status) ? { isViewed: true } : { hindrance: 'homeworkOver' }
}

/** Whether an activity of a class may be opened now. Both ends of its time count. */
export function openingOf(activity: ClassActivity, status: number, now = Date.now()): Opening {
  const { businessType, importType, startTime, endTime } = activity
  if (importType === 1) return { hindrance: 'notHere' }
  if (status === classStatus.finished) return { hindrance: 'classOver' }
  // A live class has rules of its own.
  if (businessType === businessTypes.LIVE || businessType === businessTypes.NEW_LIVE) return {}
  if (businessType === businessTypes.ASSIGNMENT) return homework(activity, now)
  return isBefore(startTime, now) || isAfter(endTime, now) ? { hindrance: 'closed' } : {}
}

const exams: number[] = [businessTypes.EXAME, businessTypes.EXAM_KH, businessTypes.QUIZ]

/** Exams open with the member's records, which stay there when the exam or its class is over. */
export const showsRecords = (
  { businessType, importType, startTime }: ClassActivity | ActivitySection,
  now = Date.now(),
) => exams.includes(businessType) && importType !== 1 && !isBefore(startTime, now)

/** The same for a task inside a lesson. One without both times only has a beginning. */
export function sectionOpening(
  { importType, startTime, endTime }: ActivitySection,
  status: number,
  now = Date.now(),
): Opening {
  if (importType === 1) return { hindrance: 'notHere' }
  if (status === classStatus.finished) return { hindrance: 'classOver' }
  const isOver = Boolean(startTime) && isAfter(endTime, now)
  return isBefore(startTime, now) || isOver ? { hindrance: 'closed' } : {}
}
