/*
 * Decides who may act in a training class, and holds the refusal codes for class services. The
 * gates look up the class, refuse a caller without the right and hand back the class record, or
 * the enrolment in the case of traineeOf, so a service gets its check and its data in one call.
 * Rights are worked out anew each time from the staff ids and the enrolments, and whether a class
 * is finished depends on the clock.
 */
import type { Platform } from '../../types'
import { errorCodes, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { classStatus } from '../../../src/api/training'
import { statusOf, type ClassRecord } from '../../data/training/records'

/** What class services refuse, beside the refusals that all services share. */
export const classErrors = {
  signUpOver: 50101,
  codeExpired: 50102,
  signClosed: 50103,
  noTrainee: 50104,
  voted: 50105,
  drawIsLocked: 50106,
  classIsOver: 50107,
  voteIsOver: 50108,
  signIsUsed: 50109,
} as const

/** Who may do what in a class. */
export function classAccess({ data, now }: Platform) {
  const { classes, enrolments } = data.training

  // Gives undefined for somebody who is not enrolled; isInside and traineeOf build on that.
  const enrolmentIn = (memberId: string, classId: string) => enrolments.where({ classId, memberId })[0]
  const isTeacher = ({ teacherIds }: ClassRecord, { id }: Member) => teacherIds.includes(id)
  const isLecturer = ({ lecturerIds }: ClassRecord, { id }: Member) => lecturerIds.includes(id)
  const isInside = (record: ClassRecord, member: Member) =>
    isTeacher(record, member) || isLecturer(record, member) || Boolean(enrolmentIn(member.id, record.id))

  const noRights = () => refuse(errorCodes.noRights, 'This is for others of the class', 403)

  // The comparison counts finished and any higher status as over, so the order of the status
  // numbers matters here.
  const isFinished = (record: ClassRecord) => statusOf(record, now()) >= classStatus.finished

  /** The class of a request, for those who belong to it. */
  function openTo(member: Member, classId: string | undefined) {
    const record = classes.require(classId)
    return isInside(record, member) ? record : noRights()
  }
  function runBy(member: Member, classId: string | undefined) {
    const record = classes.require(classId)
    return isTeacher(record, member) ? record : noRights()
  }
  /** The same for changes, which end once the class is finished. */
  function changedBy(member: Member, classId: string | undefined) {
    // A finished class is refused with the same noRights that a stranger gets, while taughtBy
    // answers with classIsOver.
    const record = runBy(member, classId)
    return isFinished(record) ? noRights() : record
  }
  /** For lecturers, too; changes end once the class is finished. */
  function taughtBy(member: Member, classId: string | undefined, toChange = false) {
    const record = classes.require(classId)
    if (!isTeacher(record, member) && !isLecturer(record, member)) noRights()
    if (toChange && isFinished(record)) refuse(classErrors.classIsOver, 'The class is finished')
    return record
  }
  // classes.require runs while the arguments are built, so the class is looked up before a missing
  // enrolment is reported.
  const traineeOf = (member: Member, classId: string | undefined) =>
    enrolmentIn(member.id, classes.require(classId).id) ??
    refuse(classErrors.noTrainee, 'This is for trainees of the class', 403)

  // Takes out the registration, the places and the staff ids before the record goes out. Any other
  // field passes through, so a new one on ClassRecord that should stay inside must be named here,
  // too.
  const infoOf = ({
    registration: _,
    places: _places,
    teacherIds: _t,
    lecturerIds: _l,
    ...record
  }: ClassRecord) => ({
    ...record,
    status: statusOf(record, now()),
    studentNum: enrolments.where({ classId: record.id }).length,
  })

  return {
    classes,
    enrolmentIn,
    isTeacher,
    isLecturer,
    isInside,
    isFinished,
    openTo,
    runBy,
    changedBy,
    taughtBy,
    traineeOf,
    infoOf,
  }
}
export type ClassAccess = ReturnType<typeof classAccess>
