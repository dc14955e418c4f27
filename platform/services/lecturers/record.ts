/*
 * Merges class activities and lives into one list of rows per member, sorted by start, and derives
 * coming and past teaching from it. Attendance, satisfaction and cost are worked out per row,
 * depending on whether it holds an activity or a live. No result is kept here: each call reads the
 * stores and the clock anew, so a status is that of the moment of the call.
 */
import type { Platform } from '../../types'
import type { FigureRange, TaughtType } from '../../../src/api/lecturer'
import { businessTypes } from '../../../src/api/training'
import { endOf, statusOf, type StoredLive } from '../../data/lives'
import type { Member } from '../../data/members'
import { periodOf } from '../../data/periods'
import type { ClassRecord } from '../../data/training/records'
import type { PlannedActivity } from '../../data/training/schedule'
import { classLessons } from '../training/lessons'
import { classStanding } from '../training/standing'

/** A lesson of a class, or a live. */
export interface Taught {
  id: string
  /**
   * 1 for a lesson of a class, 4 for a live of the vendor `vhall`, 2 for any other live.
   */
  businessType: TaughtType
  businessName: string
  startTime: number
  endTime: number
  /** 1 not begun, 2 under way, 3 over. */
  status: number
  /**
   * Set together with `classRecord` for a lesson of a class. A live has neither and sets `live`
   * instead.
   */
  activity?: PlannedActivity
  classRecord?: ClassRecord
  live?: StoredLive
}

/**
 * Times are in milliseconds: from 9:00 to 10:30 is 5,400,000 / 60,000 = 90 minutes.
 */
export const minutesOf = ({ startTime, endTime }: Taught) => Math.round((endTime - startTime) / 60_000)

/** The one record of who taught what, from the plans of the classes and the lives. */
export function teachingRecord(platform: Platform) {
  const { data, now } = platform
  const { training, lives } = data
  const lessons = classLessons(platform, classStanding(platform))

  // The start belongs to the lesson and the end does not. From 100 to 200, a clock at 99 gives 1,
  // at 100 gives 2 and at 200 gives 3.
  const phaseOf = (startTime: number, endTime: number) => (now() < startTime ? 1 : now() < endTime ? 2 : 3)

  // Activities list their lecturers by name, so the full name decides here, whereas lives are
  // found by the member's id. Activities of other types, or without lecturers, are passed over.
  function lessonsOf({ fullName }: Member): Taught[] {
    return training.activities
      .filter(
        ({ businessType, activityLectures }) =>
          businessType === businessTypes.FACETEACH &&
          activityLectures?.some(({ lecturerName }) => lecturerName === fullName),
      )
      .map(activity => ({
        id: activity.id,
        businessType: 1,
        businessName: activity.businessName,
        startTime: activity.startTime,
        endTime: activity.endTime,
        status: phaseOf(activity.startTime, activity.endTime),
        activity,
        classRecord: training.classes.require(activity.classId),
      }))
  }
  // The `lecturerId` of a live is compared with the member's id, not with the id from the list of
  // lecturers. A live that is waiting for approval or was refused still has an `approval` and is
  // left out.
  const livesOf = ({ id: lecturerId }: Member): Taught[] =>
    lives.table
      .where({ lecturerId })
      .filter(({ approval }) => !approval)
      .map(live => ({
        id: live.id,
        businessType: live.vendor === 'vhall' ? 4 : 2,
        businessName: live.subject,
        startTime: live.startTime,
        endTime: endOf(live),
        status: statusOf(live, now()),
        live,
      }))

  /** Everything that a lecturer teaches, the earliest first. */
  const taughtBy = (member: Member) =>
    [...lessonsOf(member), ...livesOf(member)].sort((one, other) => one.startTime - other.startTime)
  // What is under way still counts as coming; it moves to `past` once it has ended.
  const coming = (member: Member) => taughtBy(member).filter(({ status }) => status < 3)
  /** What is over, the newest first; of a period when one is given. */
  const past = (member: Member, range: FigureRange = 0) =>
    taughtBy(member)
      .filter(({ status, endTime }) => status === 3 && endTime >= periodOf(range, now())[0])
      .reverse()

  // The `!` relies on a row without a live having an activity, as the two builders above ensure.
  const attendants = ({ live, activity }: Taught) =>
    live ? lives.attended(live) : lessons.attendantsOf(activity!).length
  /** Times 100. Lives are not marked, and are part of the job. */
  const satisfactionWith = ({ activity }: Taught) => (activity ? lessons.satisfactionWith(activity) : 0)
  // The fee is asked for by the lecturer's name, so the member passed in has to be the one who
  // taught the row.
  const costOf = ({ activity }: Taught, { fullName }: Member) =>
    activity ? lessons.feeOf(activity, fullName) : 0

  return { taughtBy, coming, past, attendants, satisfactionWith, costOf }
}
/**
 * Taken from the returned object, so a change there reaches every file that is handed a record.
 */
export type TeachingRecord = ReturnType<typeof teachingRecord>
