/*
 * Answers a lecturer's own schedule, figures and the detail lists behind them, and looks up lives
 * and class activities by id. Requests for the schedule and figures pass through `asking`, which
 * admits only the lecturer concerned, and then read the shared teaching record. The detail lists
 * are laid out in a table of path, selection and row, from which one loop registers the handlers.
 * Online courses do not come from that record but from the course store, matched by the lecturer's
 * full name.
 */
import type { Platform } from '../../types'
import {
  isTaughtLive,
  lecturerCenterAPI,
  type LecturerCourseStats,
  type LecturerFigures,
  type TeachingDetail,
} from '../../../src/api/lecturer'
import { errorCodes, pageOf, refuse, type Exchange } from '../../core/exchange'
import { lecturers } from '../../data/lecturers'
import { taughtLive } from '../../data/lives'
import type { Member } from '../../data/members'
import { periodOf, rangeOf } from '../../data/periods'
import { statusOf } from '../../data/training/records'
import { minutesOf, type Taught, type TeachingRecord } from './record'

/** Ratings that the demo's averages already stand for. */
const earlierRatings = 12

/** A lecturer's schedule and figures. Nobody sees those of somebody else. */
export function lecturerCenter({ get, post, data, now }: Platform, record: TeachingRecord) {
  const { attendants, satisfactionWith, costOf } = record
  const { lives, study, knowledge } = data

  // Returns the member, not the lecturer, since the teaching record works from members. The
  // `lecturerId` may be left out, which means one's own; somebody else's id, or an asker who is no
  // lecturer, ends in a 403.
  function asking({ member, query }: Exchange) {
    const own = lecturers.find(({ memberId }) => memberId === member.id)
    const isOwn = own && (!query.lecturerId || query.lecturerId === own.lecturerId)
    return isOwn ? member : refuse(errorCodes.noRights, 'These figures are another one’s', 403)
  }

  get(lecturerCenterAPI.lessonRecords, exchange => {
    // The row gets an id of its own, while `businessId` keeps the one to look details up by: a
    // lesson `7` becomes `lesson-record-7` with the `businessId` `7`.
    const rows = record.coming(asking(exchange)).map(({ id, businessType }) => ({
      id: `lesson-record-${id}`,
      businessType,
      businessId: id,
    }))
    return pageOf(rows, exchange.query)
  })
  const among = (ids: string | undefined) => new Set((ids ?? '').split(','))
  get(lecturerCenterAPI.classActivitiesByIds, exchange => {
    const wanted = among(exchange.query.ids)
    return record.taughtBy(asking(exchange)).flatMap(({ id, activity, classRecord }) => {
      // Lives have neither an activity nor a class, so they drop out here even when their id was
      // asked for.
      if (!activity || !classRecord || !wanted.has(id)) return []
      const { businessName, startTime, endTime, classroomAddress } = activity
      const classInfo = {
        id: classRecord.id,
        className: classRecord.className,
        status: statusOf(classRecord, now()),
      }
      return { id, businessName, startTime, endTime, classroomAddress, classInfo }
    })
  })
  // The answer follows the order of the table, not that of the ids, and an id without a live is
  // left out.
  const livesAmong = (ids: string | undefined) => lives.table.all().filter(({ id }) => among(ids).has(id))
  const countsAmong = (ids: string | undefined) =>
    livesAmong(ids).map(live => ({ id: live.id, joinNumber: lives.attended(live) }))
  get(lecturerCenterAPI.vhallLivesByIds, ({ query }) =>
    livesAmong(query.ids).map(live => taughtLive(live, now())),
  )
  get(lecturerCenterAPI.liveCountsByIds, ({ query }) => countsAmong(query.ids))
  post(lecturerCenterAPI.vhallCountsByIds, ({ form }) => countsAmong(String(form.ids)))

  const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
  // This and `onAir` test the same condition in opposite ways, so each row falls into exactly one
  // of them. In the dashboard `ftfNum` and `genseeNum` therefore add up to `courseNum`.
  const inClass = (taught: Taught[]) => taught.filter(({ businessType }) => !isTaughtLive(businessType))
  const onAir = (taught: Taught[]) => taught.filter(({ businessType }) => isTaughtLive(businessType))

  // Keeps the courses shelved since the range began. A course without a `shelveTime` counts as
  // shelved at 0, so it shows up only if the range reaches back that far. The counts mix derived
  // and stored numbers: 90 visits and 3 stored collections give 10 + 3 = 13, and 4 stored ratings
  // give 12 + 4 = 16.
  function coursesOf({ fullName }: Member, range: unknown) {
    const [begin] = periodOf(rangeOf(range), now())
    return study.courses
      .all()
      .filter(({ lecturer, shelveTime = 0 }) => lecturer === fullName && shelveTime >= begin)
      .map(({ id, name, coverPath, visits, avgScore, shelveTime }): LecturerCourseStats => ({
        id,
        name,
        coverPath,
        studyCount: visits,
        collectionCount: Math.round(visits / 9) + knowledge.collections.where({ businessId: id }).length,
        avgScore,
        scoreMemberCount: earlierRatings + data.ratings.where({ businessId: id }).length,
        shelveTime,
      }))
  }

  get(lecturerCenterAPI.dashboard, (exchange): LecturerFigures => {
    const member = asking(exchange)
    const { range } = exchange.query
    const past = record.past(member, rangeOf(range))
    // Budget and satisfaction rest on lessons in class only. A live has a satisfaction of 0 in the
    // record and would pull the average down. Marks of 480 and 451 average 465.5, which is rounded
    // to 466; without lessons the answer is 0 instead of a division by zero.
    const lessons = inClass(past)
    return {
      teachingTime: sum(past.map(minutesOf)),
      courseNum: past.length,
      budget: sum(lessons.map(one => costOf(one, member))),
      satisfaction: lessons.length ? Math.round(sum(lessons.map(satisfactionWith)) / lessons.length) : 0,
      genseeNum: onAir(past).length,
      ftfNum: lessons.length,
      onlineNum: coursesOf(member, range).length,
    }
  })

  const times = ({ businessName, startTime, endTime }: Taught) => ({ businessName, startTime, endTime })
  const className = ({ classRecord }: Taught) => ({ className: classRecord?.className })
  // Each entry holds the path, the choice among the past rows, and the shape of one answer row.
  // Units differ by path: `courseNum` divides cost and satisfaction by 100, the others pass them
  // on as recorded. A satisfaction of 470 goes out as 5 there and as 470 in `satisfactionDetail`.
  const details: [
    path: string,
    rows: (taught: Taught[]) => Taught[],
    row: (taught: Taught, member: Member) => TeachingDetail,
  ][] = [
    [
      lecturerCenterAPI.teachingDetail,
      past => past,
      one => ({ ...times(one), businessType: one.businessType, teachingTime: minutesOf(one) }),
    ],
    [
      lecturerCenterAPI.courseNum,
      past => past,
      (one, member) => ({
        ...times(one),
        businessType: one.businessType,
        attendNumber: attendants(one),
        cost: costOf(one, member) / 100,
        satisfaction: Math.round(satisfactionWith(one) / 100),
      }),
    ],
    [
      lecturerCenterAPI.budgetDetail,
      inClass,
      (one, member) => ({ ...times(one), ...className(one), cost: costOf(one, member) }),
    ],
    [
      lecturerCenterAPI.satisfactionDetail,
      inClass,
      one => ({
        courseName: one.businessName,
        endTime: one.endTime,
        ...className(one),
        satisfaction: satisfactionWith(one),
      }),
    ],
    [lecturerCenterAPI.genseeInfo, onAir, one => ({ ...times(one), joinNum: attendants(one) })],
    [
      lecturerCenterAPI.ftfDetail,
      inClass,
      (one, member) => ({ ...times(one), cost: costOf(one, member), satisfaction: satisfactionWith(one) }),
    ],
  ]
  for (const [path, rows, row] of details)
    get(path, exchange => {
      const member = asking(exchange)
      // A missing name becomes an empty text, which every `businessName` includes, so nothing is
      // filtered out.
      const { range, name = '' } = exchange.query
      const found = rows(record.past(member, rangeOf(range))).filter(({ businessName }) =>
        businessName.includes(name),
      )
      // Paging comes before the rows are built, so costs, attendants and satisfaction are worked
      // out only for the page that is sent. `recordCount` still covers all that was found.
      const { items, recordCount } = pageOf(found, exchange.query)
      return { items: items.map(one => row(one, member)), recordCount }
    })

  /** 1 by the score, 2 by the learners, 3 by the shelf date; from the highest on unless `order` is 1. */
  const sortFields = { 1: 'avgScore', 2: 'studyCount', 3: 'shelveTime' } as const
  get(lecturerCenterAPI.courseDetail, exchange => {
    const { range, name = '', orderField, order } = exchange.query
    // A missing or unknown `orderField` falls back on the shelf date.
    const field = sortFields[Number(orderField) as keyof typeof sortFields] ?? 'shelveTime'
    const way = Number(order) === 1 ? 1 : -1
    // `sort` works in place, but on the new array that `filter` returns, so the order in the store
    // stays as it is. A missing value counts as 0 and so comes after the positive ones when
    // sorting from the highest on.
    const courses = coursesOf(asking(exchange), range)
      .filter(course => course.name.includes(name))
      .sort((one, other) => way * ((one[field] ?? 0) - (other[field] ?? 0)))
    return pageOf(courses, exchange.query)
  })
}
