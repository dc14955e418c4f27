import type { Platform } from '../../types'
import { classStatus } from '../../../src/api/training'
import { errorCodes, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { periodOf, rangeOf } from '../../data/periods'
import { statusOf, type ClassRecord } from '../../data/training/records'
import type { ClassAccess } from './access'
import { classLessons } from './lessons'
import { isLesson, type ClassStanding } from './standing'

export const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)

/** What of the begun activities a trainee has to finish where the class itself does not say: to pass, and excellently. */
const usual = { passed: 0.6, excellent: 0.9 }

/** What can be counted in a class: its cards, figures and details all count alike. */
export function classFacts(platform: Platform, { isTeacher }: ClassAccess, standing: ClassStanding) {
  const { data, now } = platform
  const { training } = data
  const { classes, enrolments } = training
  const { isFinished, levelIn } = standing
  const { satisfactionWith, feeOf } = classLessons(platform, standing)

  /** The classes that a member runs and that took place in a period. */
  function classesOf(member: Member, range?: unknown) {
    const own = classes.all().filter(one => isTeacher(one, member))
    if (!own.length) refuse(errorCodes.noRights, 'For class teachers', 403)
    const [from, to] = periodOf(rangeOf(range), now())
    return own.filter(({ startTime, endTime }) => endTime >= from && startTime < to)
  }

  const plan = ({ id }: ClassRecord) => training.activities.filter(({ classId }) => classId === id)
  const traineesOf = ({ id: classId }: ClassRecord) => enrolments.where({ classId })
  const arrivedIn = (one: ClassRecord) => traineesOf(one).filter(({ arrivedAt }) => arrivedAt)

  /** How many of the begun activities each trainee has finished. */
  function progressIn(one: ClassRecord) {
    const begun = plan(one).filter(({ startTime }) => startTime <= now())
    return traineesOf(one).map(trainee => {
      const finishNum = begun.filter(activity => isFinished(trainee.memberId, activity)).length
      const share = begun.length ? finishNum / begun.length : 0
      const usualLevel = share >= usual.excellent ? 2 : share >= usual.passed ? 1 : 0
      return { trainee, finishNum, level: levelIn(trainee.memberId, one) ?? usualLevel }
    })
  }
  const isOver = (one: ClassRecord) => statusOf(one, now()) >= classStatus.over
  const graduatesOf = (one: ClassRecord) =>
    isOver(one) ? progressIn(one).filter(({ trainee, level }) => trainee.arrivedAt && level > 0).length : 0

  function satisfactionIn(one: ClassRecord) {
    const marks = plan(one)
      .filter(isLesson)
      .map(satisfactionWith)
      .filter(mark => mark > 0)
    return marks.length ? Math.round(sum(marks) / marks.length) : undefined
  }

  return { classesOf, plan, traineesOf, arrivedIn, progressIn, isOver, graduatesOf, satisfactionIn, feeOf }
}
export type ClassFacts = ReturnType<typeof classFacts>
