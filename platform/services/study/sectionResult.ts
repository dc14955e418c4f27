import type { PlatformData } from '../../types'
import { sectionsOf } from '../../data/study/courses'
import type { StudyProgress } from '../../data/study/progress'

/** What a member reached in an exam or survey counts for the course sections that stand for it. */
export function noteSectionResult(
  { study }: PlatformData,
  memberId: string,
  resourceId: string,
  status: StudyProgress['finishStatus'],
) {
  for (const { id: courseId, ...course } of study.courses.all()) {
    if (!sectionsOf(course).some(section => section.resourceId === resourceId)) continue
    const section = { memberId, resourceId, courseId }
    const reached = study.progress.once(section, {
      ...section,
      finishStatus: 0,
      completedLocation: '',
      studyTotalTime: 0,
      lessonLocation: 0,
      completedRate: 0,
    })
    if (status === 2) reached.completedRate = 100
    if (reached.finishStatus !== 2) reached.finishStatus = status
  }
}
