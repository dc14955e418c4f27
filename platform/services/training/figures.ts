/*
 * Computes a class teacher's summary figures and serves the paged rows behind them. The handlers
 * start from classesOf, which refuses members who run no class and narrows the rest to a period;
 * the counts then come from the shared class facts. Rates are built from rows of count and
 * studentNum, and the same row builders feed both the averages and the lists, so the two agree
 * when asked for the same period.
 */
import type { Platform } from '../../types'
import { classTeacherAPI, type ClassRate, type TeacherFigures } from '../../../src/api/classTeacher'
import { classStatus } from '../../../src/api/training'
import { pageOf, type Exchange } from '../../core/exchange'
import type { Member } from '../../data/members'
import { statusOf, type ClassRecord } from '../../data/training/records'
import { sum, type ClassFacts } from './facts'
import type { ClassStanding } from './standing'

/**
 * An empty whole gives "0%" instead of a division by zero. Otherwise there is one decimal: 45 of
 * 60 gives "75.0%".
 */
const percentOf = (part: number, whole: number) => `${whole ? ((part / whole) * 100).toFixed(1) : 0}%`

/** The figures of a class teacher, and the rows that each of them counts. */
export function teacherFigures({ get, now }: Platform, facts: ClassFacts, { isFinished }: ClassStanding) {
  const { classesOf, plan, traineesOf, arrivedIn, progressIn, isOver, graduatesOf, satisfactionIn } = facts

  // Classes still to come are left out, because trainees who cannot have arrived yet would pull
  // the rates down.
  const started = (member: Member, range: unknown) =>
    classesOf(member, range).filter(({ startTime }) => startTime <= now())
  const joined = (one: ClassRecord): ClassRate => ({
    id: one.id,
    className: one.className,
    count: arrivedIn(one).length,
    studentNum: traineesOf(one).length,
  })
  // The later count replaces the arrivals from joined, while studentNum stays: graduates are
  // measured against everybody enrolled, not just those who arrived.
  const graduated = (one: ClassRecord): ClassRate => ({ ...joined(one), count: graduatesOf(one) })
  // Adds up before dividing, so big classes weigh more than small ones: 10 of 10 and 0 of 30 make
  // 10 of 40, "25.0%", not the 50% that a mean of the two rates would give.
  const rateOf = (rates: ClassRate[]) =>
    percentOf(sum(rates.map(({ count }) => count)), sum(rates.map(({ studentNum }) => studentNum)))

  // The five figures read their own range from the query, so one reply can cover five different
  // periods.
  get(classTeacherAPI.figures, ({ member, query }): TeacherFigures => ({
    classNum: classesOf(member, query.classNumRange).length,
    studentNum: sum(classesOf(member, query.studentNumRange).map(one => traineesOf(one).length)),
    joinRateAvg: rateOf(started(member, query.joinRateAvgRange).map(joined)),
    graduateRateAvg: rateOf(started(member, query.graduateRateAvgRange).filter(isOver).map(graduated)),
    finishClassNum: classesOf(member, query.finishClassNumRange).filter(
      one => statusOf(one, now()) === classStatus.finished,
    ).length,
  }))

  get(classTeacherAPI.profile, ({ member, query }) => {
    const own = classesOf(member, query.range)
    // A class without marks has undefined here; the empty array makes flatMap drop it, so it does
    // not count as a zero in the mean.
    const marks = own.flatMap(one => satisfactionIn(one) ?? [])
    // Kept as a plain list so that the reply can count repeats: states 5, 7, 5 become status 5
    // with count 2 and status 7 with count 1. A status that no class has gets no entry.
    const states = own.map(one => statusOf(one, now()))
    return {
      states: [...new Set(states)]
        .sort((one, other) => one - other)
        .map(status => ({ status, count: states.filter(one => one === status).length })),
      studentNum: sum(own.map(one => traineesOf(one).length)),
      activityNum: sum(own.map(one => plan(one).length)),
      satisfaction: marks.length ? Math.round(sum(marks) / marks.length) : undefined,
    }
  })
  get(classTeacherAPI.students, ({ member, query }) => {
    // One row per enrolment, so a person who attends two of the classes appears twice, once with
    // each class name.
    const trainees = classesOf(member, query.range).flatMap(one =>
      traineesOf(one).map(trainee => ({ one, trainee })),
    )
    // Paging comes before the mapping, so finished activities are counted just for the trainees on
    // the requested page.
    const { items, recordCount } = pageOf(trainees, query)
    return {
      items: items.map(({ one, trainee: { id, memberId, member: person, organizationName } }) => ({
        id,
        fullName: person.fullName,
        className: one.className,
        organizationName,
        finishNum: plan(one).filter(activity => isFinished(memberId, activity)).length,
      })),
      recordCount,
    }
  })
  // activityNum covers the whole plan of the classes, whereas finishNum comes from progressIn,
  // which looks at activities that have begun.
  get(classTeacherAPI.studentTotals, ({ member, query }) => {
    const own = classesOf(member, query.range)
    return {
      studentNum: sum(own.map(one => traineesOf(one).length)),
      arrivedNum: sum(own.map(one => arrivedIn(one).length)),
      activityNum: sum(own.map(one => plan(one).length)),
      finishNum: sum(own.flatMap(one => progressIn(one).map(({ finishNum }) => finishNum))),
    }
  })
  // Turns a function that builds rows into a request handler, so both lists share the reading of
  // the range and the paging.
  const rates = (rows: (member: Member, range: unknown) => ClassRate[]) => (exchange: Exchange) =>
    pageOf(rows(exchange.member, exchange.query.range), exchange.query)
  get(
    classTeacherAPI.joinRates,
    rates((member, range) => started(member, range).map(joined)),
  )
  // The isOver filter matters because graduatesOf gives 0 for a class still running; without it
  // such classes would be listed as if nobody had graduated.
  get(
    classTeacherAPI.graduations,
    rates((member, range) => started(member, range).filter(isOver).map(graduated)),
  )
}
