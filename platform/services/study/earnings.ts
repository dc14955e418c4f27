import type { CreditRecord } from '../../../src/api/points'
import type { PlatformData } from '../../types'
import { coursePoints } from '../../data/points'
import { standings } from './standing'

export type EarnedField = 'credit' | 'courseHour'

/** Credits and class hours, from what members finished and what they exchanged points for. Amounts are times 100. */
export function earnings(data: PlatformData) {
  const { study, exams, pointsBook } = data
  const { courseStatus, itemStatus } = standings(data)

  /**
   * The courses that a member finished, and when. One that is new among them is noted here, and earns its points: so
   * everything that tells of points, credits or class hours asks this first.
   */
  function finishedCourses(memberId: string) {
    const begun = new Set(study.registrations.where({ memberId }).map(({ courseId }) => courseId))
    const finished = [...begun].filter(courseId => courseStatus(memberId, courseId) === 2)
    return finished.map(courseId => {
      const key = `${memberId} ${courseId}`
      const course = study.courses.require(courseId)
      const time = study.finishTimes.get(key) ?? data.now()
      if (!study.finishTimes.has(key)) {
        study.finishTimes.set(key, time)
        const to = data.members.require(memberId)
        pointsBook.movePoints({ to, amount: coursePoints, why: 'study', item: course.name })
      }
      return { course, time }
    })
  }

  const fromCourses = (memberId: string, field: EarnedField): CreditRecord[] =>
    finishedCourses(memberId).map(({ course, time }) => ({
      name: course.name,
      score: (course[field] ?? 0) * 100,
      createTime: time,
      type: '课程',
    }))

  /** Exams give credits alone, once each. */
  const fromExams = (memberId: string): CreditRecord[] =>
    [...new Set(exams.attempts.where({ memberId }).map(({ examId }) => examId))]
      .filter(examId => itemStatus(memberId, 9, examId) === 2)
      .map(examId => ({
        name: exams.exams.require(examId).name,
        score: exams.exams.require(examId).credit,
        createTime: Math.min(
          ...exams.attempts
            .where({ memberId, examId })
            .map(({ submitTime, endTime }) => submitTime ?? endTime),
        ),
        type: '考试',
      }))

  const fromPoints = (memberId: string, field: EarnedField): CreditRecord[] =>
    pointsBook.exchanges
      .where({ memberId, type: field === 'credit' ? 0 : 1 })
      .map(({ units, createTime }) => ({
        name: '积分兑换',
        score: units * 100,
        createTime,
        type: '积分',
      }))

  /** All records of a member, the newest first. */
  function earned(memberId: string, field: EarnedField): CreditRecord[] {
    return [
      ...fromCourses(memberId, field),
      ...(field === 'credit' ? fromExams(memberId) : []),
      ...fromPoints(memberId, field),
    ]
      .filter(({ score }) => score)
      .sort((one, other) => other.createTime - one.createTime)
  }
  const sumOf = (records: readonly { score: number }[]) =>
    records.reduce((sum, { score }) => sum + Math.max(0, score), 0)

  return { earned, finishedCourses, sumOf }
}
