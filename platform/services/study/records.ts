import type { Platform } from '../../types'
import type { CourseSection } from '../../../src/api/courseStudy'
import { errorCodes, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import type { StudyProgress } from '../../data/study/progress'

/** Who studies what, and how far: what all study services write down. */
export function studyRecords({ data: { study }, now }: Pick<Platform, 'data' | 'now'>) {
  /** `type`: how the member came to it, as openings are numbered. */
  const register = (member: Member, courseId: string, type?: number) =>
    study.registrations.once(
      { memberId: member.id, courseId },
      { memberId: member.id, courseId, type, time: now() },
    )

  return {
    register,
    sectionById: (id: string) =>
      study.courses.sections().find(section => section.id === id) ??
      refuse(errorCodes.gone, `section ${id} does not exist`, 404),

    /** Study that is reported later moves nobody who has gone on since. */
    standAt(member: Member, { courseId, resourceId }: CourseSection, studiedAt = now()) {
      const registration = register(member, courseId)
      if ((registration.studiedAt ?? 0) <= studiedAt)
        Object.assign(registration, { currentResourceId: resourceId, studiedAt })
    },

    progressOf: (member: Member, { courseId, resourceId }: CourseSection): StudyProgress =>
      study.progress.once(
        { memberId: member.id, resourceId },
        {
          memberId: member.id,
          courseId,
          resourceId,
          finishStatus: 0,
          lessonLocation: 0,
          completedLocation: '[]',
          completedRate: 0,
          studyTotalTime: 0,
        },
      ),
  }
}
