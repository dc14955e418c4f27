/*
 * Reports study time from the day records that commits leave behind. Each request first narrows
 * the member's days to the range in its query and then sums them, by kind of access or by course.
 * The remaining routes look up names, records or statuses for a list of ids and do not depend on
 * the range.
 */
import type { Platform } from '../../types'
import { jobsAPI, learnedAPI, myStudyAPI, type LearnedCourse } from '../../../src/api/profile'
import { pageOf, type Exchange } from '../../core/exchange'
import type { StudyDay } from '../../data/study/days'
import { standings } from './standing'

/**
 * Days are compared as text, so the bounds must be written in the same form as `day`. Both ends
 * count, and if either is missing the range is ignored altogether.
 */
const isWithin = ({ startTime, endTime }: Record<string, string>, { day }: StudyDay) =>
  !startTime || !endTime || (day >= startTime && day <= endTime)

/** What members have studied, and for how long, in any range of days. */
export function learned({ get, post, data }: Platform) {
  const { study } = data
  const { courseStatus } = standings(data)

  const daysOf = ({ member, query }: Exchange) =>
    study.days.where({ memberId: member.id }).filter(day => isWithin(query, day))
  const sum = (days: StudyDay[]) => days.reduce((total, { seconds }) => total + seconds, 0)

  const time = (exchange: Exchange) => {
    const days = daysOf(exchange)
    const atComputer = days.filter(({ accessWay }) => accessWay === 1)
    // Computer first, then everything else: 600 seconds with `accessWay` 1 and 300 with 2 give
    // 600, 300 and 0.
    return { studyTime: [sum(atComputer), sum(days) - sum(atComputer), 0] }
  }
  get(learnedAPI.getLearnTimeOfRange, time)
  get(learnedAPI.getLearnTimeAllNew, time)

  function courses(exchange: Exchange) {
    const all = daysOf(exchange)
    // One row for each course with study in the range. Its time covers the range only, while
    // `finishStatus` tells how the course stands overall.
    const rows = [...new Set(all.map(({ courseId }) => courseId))].map(
      (courseId): LearnedCourse & { time: number } => {
        // Never empty, because the course ids come from these very days; the `Math.max` below
        // depends on that.
        const days = all.filter(day => day.courseId === courseId)
        const { name, coverPath } = study.courses.require(courseId)
        return {
          courseId,
          name,
          coverPath,
          finishStatus: courseStatus(exchange.member.id, courseId),
          studyTime: sum(days),
          time: Math.max(...days.map(({ day }) => new Date(`${day}T00:00`).getTime())),
        }
      },
    )
    // The course studied most recently comes first, and sorting precedes paging so that the order
    // holds across pages.
    return pageOf(
      rows.sort((one, other) => other.time - one.time),
      exchange.query,
    )
  }
  for (const path of [
    learnedAPI.getLearnCourseSelectTime,
    learnedAPI.getLearnCourseDatas,
    learnedAPI.getLearnCourseBefore,
  ])
    get(path, courses)

  const asked = (ids: unknown) => String(ids ?? '').split(',')
  // Unknown ids give null instead of being dropped, which keeps each answer at the position of its
  // id.
  const named = (ids: unknown) =>
    asked(ids).map(id => {
      const course = study.courses.find(id)
      return course ? { id, name: course.name, coverPath: course.coverPath } : null
    })
  get(jobsAPI.courseProgressList, ({ query }) => named(query.ids))
  post(jobsAPI.courseProgressList, ({ form }) => named(form.ids))
  // Here unknown courses are dropped, so rows have to be matched by `courseId`, not by position.
  post(jobsAPI.courseList, ({ member, form }) =>
    asked(form.ids)
      .filter(id => study.courses.find(id))
      .map(courseId => ({ courseId, finishStatus: courseStatus(member.id, courseId) })),
  )
  get(myStudyAPI.course_list, ({ query }) => asked(query.ids).map(id => study.subjects.find(id) ?? null))
}
