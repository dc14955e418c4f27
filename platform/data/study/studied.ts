import { daysBefore, spread } from '../items'
import { members } from '../members'
import { dayText, type StudyDay } from './days'
import { lessonSeconds, courses, sectionsOf } from './courses'
import type { CourseRegistration, StudyProgress, SubjectRegistration } from './progress'
import { subjects } from './subjects'

const [me, ...colleagues] = members as [(typeof members)[0], ...typeof members]

/** Somebody's study of one course. The last section may be half done. */
interface Studied {
  memberId: string
  course: number
  isDone: boolean
  /** Days since the last section. */
  last: number
}

/** The first member has studied for two years. The courses that the home page recommends are still to be discovered. */
const own = (isDone: boolean, ...studies: [course: number, last: number][]) =>
  studies.map(([course, last]): Studied => ({ memberId: me.id, course, isDone, last }))
const mine = [
  ...own(true, [17, 3], [19, 315], [22, 627], [28, 75], [31, 387], [48, 699], [55, 147]),
  ...own(false, [18, 9], [23, 2], [33, 26], [36, 41], [50, 1]),
  ...own(
    true,
    [34, 30],
    [38, 230],
    [39, 372],
    [40, 430],
    [43, 470],
    [51, 510],
    [52, 555],
    [53, 590],
    [56, 660],
  ),
]

/** Colleagues fill the rankings of every subject. */
const theirs = colleagues.slice(0, 24).flatMap(({ id: memberId }, index) =>
  courses.flatMap(({ shelveTime = 0 }, at): Studied[] => {
    const share = spread(`${memberId} ${at}`, 0, 100)
    const daysOnOffer = Math.floor((Date.now() - shelveTime) / 86_400_000)
    if (share <= 62 || daysOnOffer < 20) return []
    const last = spread(`${memberId}${at + 1}`, 1, Math.min(700, daysOnOffer - 15))
    return [{ memberId, course: at + 1, isDone: share > 85 - index / 2, last }]
  }),
)

/** One section on one evening: all figures about earlier study are counted from these. */
const evenings = [...mine, ...theirs].map(({ memberId, course, isDone, last }, index) => {
  const required = sectionsOf(courses[course - 1]!).filter(section => section.required)
  const pause = spread(`pause ${memberId}${course}`, 1, 5)
  const sections = (isDone ? required : required.slice(0, 2)).map(({ resourceId }, at, { length }) => ({
    resourceId,
    isDone: isDone || at === 0,
    seconds: lessonSeconds + spread(`${memberId}${resourceId}`, 60, 540),
    daysAgo: last + (length - 1 - at) * pause,
    hour: 19 + spread(`hour ${memberId}${resourceId}`, 0, 9) / 4,
    accessWay: spread(`way ${memberId}${resourceId}`, 0, 10) < 4 ? 1 : 2,
  }))
  return { memberId, courseId: courses[course - 1]!.id, isDone, sections, type: [1, 2, 6, 5, 3][index % 5] }
})

export const earlierRegistrations = (now = Date.now()): CourseRegistration[] =>
  evenings.map(({ memberId, courseId, type, sections }, index) => ({
    id: `registration-before-${index}`,
    memberId,
    courseId,
    type,
    time: daysBefore(now, sections[0]!.daysAgo, sections[0]!.hour),
    studiedAt: daysBefore(now, sections.at(-1)!.daysAgo, sections.at(-1)!.hour),
  }))

/** When what is finished was finished, by member and course. */
export const earlierFinishTimes = (now = Date.now()) =>
  new Map(
    evenings
      .filter(({ isDone }) => isDone)
      .map(({ memberId, courseId, sections }) => {
        const { daysAgo, hour } = sections.at(-1)!
        return [`${memberId} ${courseId}`, daysBefore(now, daysAgo, hour)]
      }),
  )

export const earlierProgress = (): StudyProgress[] =>
  evenings.flatMap(({ memberId, courseId, sections }) =>
    sections.map(({ resourceId, isDone, seconds }): StudyProgress => {
      const reached = isDone ? lessonSeconds : Math.round(lessonSeconds / 3)
      return {
        id: `before-${memberId}-${resourceId}`,
        memberId,
        courseId,
        resourceId,
        finishStatus: isDone ? 2 : 1,
        lessonLocation: isDone ? 0 : reached,
        completedLocation: JSON.stringify([[0, reached]]),
        completedRate: Math.round((reached / lessonSeconds) * 100),
        studyTotalTime: seconds,
      }
    }),
  )

/** How long each member studied, day by day: as much as their progress tells. */
export const earlierDays = (now = Date.now()): StudyDay[] =>
  evenings.flatMap(({ memberId, courseId, sections }) =>
    sections.map(({ resourceId, daysAgo, hour, accessWay, seconds }) => ({
      id: `study-day-${memberId}-${resourceId}`,
      memberId,
      courseId,
      day: dayText(daysBefore(now, daysAgo, hour)),
      accessWay,
      seconds,
    })),
  )

export const earlierSubjects = (now = Date.now()): SubjectRegistration[] =>
  [11, 12, 13, 14, 15, 16, 22].map((number, index) => ({
    id: `subject-registration-before-${index}`,
    memberId: me.id,
    subjectId: subjects[number - 1]!.id,
    type: [2, 1, 3, 7, 8, 4, 1][index],
    // The last one was finished long ago.
    time: daysBefore(now, number === 22 ? 600 : 20 + index * 9),
  }))
