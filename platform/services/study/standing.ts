/*
 * Works out how far a member is in courses, exams and subjects from the stored progress, attempts
 * and registrations, and stores no result. Courses are counted by their required sections and
 * subjects by their required items. `itemStatus` picks the rule for an item's type, so a course
 * inside a subject is judged exactly as it is on its own. The counts share the form of `Parts`,
 * which `share` turns into a percentage.
 */
import type { CourseSection } from '../../../src/api/courseStudy'
import { subjectSectionTypes, type SubjectSection } from '../../../src/api/subject'
import type { PlatformData } from '../../types'
import type { Member } from '../../data/members'
import { sectionsOf } from '../../data/study/courses'
import { isMarked } from '../exams/marking'
import type { SubjectRecord } from '../../data/study/subjects'

export const subjectSections = ({ chapters }: Pick<SubjectRecord, 'chapters'>) =>
  chapters.flatMap(({ courseChapterSections }) => courseChapterSections)

interface Parts {
  finishNum: number
  allNumber: number
}
/**
 * 2 of 3 gives 67; where nothing is required the share is 0 rather than a division by zero.
 */
const share = ({ finishNum, allNumber }: Parts) => (allNumber ? Math.round((finishNum / allNumber) * 100) : 0)

/** How far members are, from what they really studied. */
export function standings({ study, exams }: PlatformData) {
  const isSectionFinished = (memberId: string, { resourceId }: Pick<CourseSection, 'resourceId'>) =>
    study.progress.where({ memberId, resourceId })[0]?.finishStatus === 2

  function courseParts(memberId: string, courseId: string): Parts {
    const required = sectionsOf(study.courses.require(courseId)).filter(section => section.required === 1)
    const finishNum = required.filter(section => isSectionFinished(memberId, section)).length
    return { finishNum, allNumber: required.length }
  }
  function courseStatus(memberId: string, courseId: string): 0 | 1 | 2 {
    const { finishNum, allNumber } = courseParts(memberId, courseId)
    // Being finished does not depend on a registration; that only tells 1 from 0.
    if (finishNum === allNumber) return 2
    return study.registrations.where({ memberId, courseId }).length ? 1 : 0
  }

  /** 0 not started, 1 under way, 2 passed, 5 waits for marks, 6 not passed. */
  function examStatus(memberId: string, examId: string): 0 | 1 | 2 | 5 | 6 {
    const attempts = exams.attempts.where({ memberId, examId })
    // Attempts hold their scores in hundredths of a point, so a pass score of 60 is compared as
    // 6000.
    const passScore = (exams.exams.find(examId)?.passScore ?? 0) * 100
    // The order decides: one passed attempt outweighs any other, and an open one outweighs those
    // handed in. The check for no attempts must stand before `every`, which is true for an empty
    // list and would report 6.
    if (attempts.some(attempt => isMarked(attempt) && (attempt.score ?? 0) >= passScore)) return 2
    if (attempts.some(({ status }) => status < 4)) return 1
    if (!attempts.length) return 0
    return attempts.every(isMarked) ? 6 : 5
  }

  function itemStatus(memberId: string, sectionType: number, resourceId: string): 0 | 1 | 2 | 5 | 6 {
    if (sectionType === subjectSectionTypes.course) return courseStatus(memberId, resourceId)
    if (sectionType === subjectSectionTypes.exam) return examStatus(memberId, resourceId)
    // Other items go by the last entry in `finished`, or 0 without one.
    return study.finished.where({ memberId, resourceId }).at(-1)?.finishStatus ?? 0
  }
  const sectionStatus = (memberId: string, { sectionType, resourceId }: SubjectSection) =>
    itemStatus(memberId, sectionType, resourceId)

  function subjectParts(memberId: string, subjectId: string): Parts {
    const required = subjectSections(study.subjects.require(subjectId)).filter(one => one.required === 1)
    // Only a 2 counts, so an exam that waits for marks (5) leaves the subject unfinished.
    const finishNum = required.filter(one => sectionStatus(memberId, one) === 2).length
    return { finishNum, allNumber: required.length }
  }
  function subjectStatus(memberId: string, subjectId: string): 0 | 1 | 2 {
    const { finishNum, allNumber } = subjectParts(memberId, subjectId)
    // Without required items a subject does not reach 2, however many optional ones were done.
    if (allNumber && finishNum === allNumber) return 2
    return study.subjectRegistrations.where({ memberId, subjectId }).length ? 1 : 0
  }

  /** Seconds that each member studied in the courses of a subject. */
  function studyTimes(subjectId: string): Map<string, number> {
    const courses = new Set(subjectSections(study.subjects.require(subjectId)).map(one => one.resourceId))
    const times = new Map<string, number>()
    // Members without progress in these courses are missing from the map, so callers supply their
    // own 0.
    for (const { memberId, courseId, studyTotalTime } of study.progress.all())
      if (courses.has(courseId)) times.set(memberId, (times.get(memberId) ?? 0) + studyTotalTime)
    return times
  }

  return {
    courseParts,
    courseStatus,
    itemStatus,
    sectionStatus,
    subjectParts,
    subjectStatus,
    studyTimes,
    courseRate: (member: Member, id: string) => share(courseParts(member.id, id)),
    subjectRate: (member: Member, id: string) => share(subjectParts(member.id, id)),
  }
}
