import { fromJson } from '../device/fromJson'
import { readText, writeText } from '../keeping/storedText'

/** A member's study of a downloaded section. */
export interface LearnedOffline {
  /** The studied parts as JSON text. */
  completedLocation: string
  /** The study time in seconds that the server had when the section was downloaded. */
  studyTime: number
  /** The second at which the member stopped on this device. */
  lessonLocation?: number
}

interface Place {
  userId: string
  courseId: string
  resourceId: string
}

const key = 'offlineCourseInfo'
/** Nothing learned yet. */
export const nothingLearned = '[[0, 0]]'

// By member, course and resource; each level is JSON text within the one above.
const texts = (text?: string | null) => fromJson<Record<string, string>>(text, {})
const members = () => texts(readText(key))

export function learnedOffline({ userId, courseId, resourceId }: Place): LearnedOffline | undefined {
  return fromJson(texts(texts(members()[userId])[courseId])[resourceId], undefined)
}

export function keepLearnedOffline({ userId, courseId, resourceId }: Place, learned: LearnedOffline) {
  const all = members()
  const courses = texts(all[userId])
  const resources = { ...texts(courses[courseId]), [resourceId]: JSON.stringify(learned) }
  courses[courseId] = JSON.stringify(resources)
  writeText(key, JSON.stringify({ ...all, [userId]: JSON.stringify(courses) }))
}
