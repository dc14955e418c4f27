import { spread } from '../items'
import { members } from '../members'
import { lessonSeconds, courses, sectionsOf } from './courses'
import type { CourseRegistration, StudyProgress, SubjectRegistration } from './progress'
import { subjectRecords } from './subjects'

const day = 24 * 3_600_000
const [me, ...colleagues] = members as [(typeof members)[0], ...typeof members]

/** What a member did in a course, in per cent of each section; the last section may be half done. */
type Studied = [memberId: string, course: number, parts: number]

/** The first member has studied for a while. The courses that the home page recommends are still to be discovered. */
const finished = [17, 19, 22, 28, 31, 48, 55].map((course): Studied => [me.id, course, 1])
const begun = [18, 23, 33, 36, 50].map((course): Studied => [me.id, course, 0.5])

/** Colleagues fill the rankings of every subject. */
const theirs = colleagues.slice(0, 24).flatMap(({ id }, index) =>
  courses.flatMap((_, course): Studied[] => {
    const share = spread(`${id} ${course}`, 0, 100)
    return share > 62 ? [[id, course + 1, share > 85 - index / 2 ? 1 : 0.5]] : []
  }),
)

const studied = [...finished, ...begun, ...theirs]

export const earlierRegistrations = (now = Date.now()): CourseRegistration[] =>
  studied.map(([memberId, course], index) => ({
    id: `registration-before-${index}`,
    memberId,
    courseId: courses[course - 1]!.id,
    type: [1, 2, 6, 5, 3][index % 5],
    time: now - spread(`${index}`, 31, 200) * day,
  }))

/** When what is finished was finished, by member and course: the first member took two years for it. */
export const earlierFinishTimes = (now = Date.now()) =>
  new Map(
    [
      ...finished.map(
        ([memberId, course], index) => [memberId, course, 3 + index * 24 + (index % 3) * 288] as const,
      ),
      ...theirs
        .filter(([, , parts]) => parts === 1)
        .map(([memberId, course]) => [memberId, course, spread(`${memberId}${course}`, 1, 30)] as const),
    ].map(([memberId, course, daysAgo]) => [`${memberId} ${courses[course - 1]!.id}`, now - daysAgo * day]),
  )

export const earlierProgress = (): StudyProgress[] =>
  studied.flatMap(([memberId, course, parts]) =>
    sectionsOf(courses[course - 1]!).flatMap(({ resourceId, courseId, required }, at) => {
      if (!required) return []
      const isDone = parts === 1 || at === 0
      if (!isDone && at > 1) return []
      const seconds = isDone ? lessonSeconds : Math.round(lessonSeconds / 3)
      return {
        id: `before-${memberId}-${resourceId}`,
        memberId,
        courseId,
        resourceId,
        finishStatus: isDone ? 2 : 1,
        lessonLocation: isDone ? 0 : seconds,
        completedLocation: JSON.stringify([[0, seconds]]),
        completedRate: Math.round((seconds / lessonSeconds) * 100),
        studyTotalTime: seconds + spread(`${memberId}${resourceId}`, 0, 240),
      } satisfies StudyProgress
    }),
  )

export const earlierSubjects = (now = Date.now()): SubjectRegistration[] =>
  subjectRecords
    .filter(({ chapters }) => chapters.length)
    .slice(8, 14)
    .map(({ id: subjectId }, index) => ({
      id: `subject-registration-before-${index}`,
      memberId: me.id,
      subjectId,
      type: [2, 1, 3, 7, 8, 4][index],
      time: now - (20 + index * 9) * day,
    }))
