/*
 * Runs attendance checks: class teachers create signs and issue stamps for their codes, trainees
 * sign in with a stamp, and both sides read the outcome. A trainee's status is not stored but
 * derived from the sign-ins and leaves tables by statusFor, which feeds both the trainee's own
 * list and the teacher's counts. The order of use is to create a sign, issue a stamp, and then let
 * trainees send that stamp back while the sign is open. Once a begun sign has been used, it can no
 * longer be changed or removed.
 */
import type { Platform } from '../../types'
import {
  trainingAPI,
  type ClassSignCount,
  type OwnSign,
  type SignStatus,
  type TeacherSign,
} from '../../../src/api/training'
import { errorCodes, fromText, pageOf, refuse } from '../../core/exchange'
import { hour } from '../../data/training/moments'
import type { SignRecord } from '../../data/training/signs'
import { classErrors, type ClassAccess } from './access'

/** The stamp before the newest still counts: somebody may be scanning it while the code changes. */
const stampsThatCount = 2

/** Checks of attendance: the class teacher sets them, trainees sign in by their codes. */
export function classSigns({ get, post, put, remove, data, now }: Platform, access: ClassAccess) {
  const { openTo, runBy, changedBy, traineeOf, infoOf } = access
  const { training } = data
  const { signs, signIns, leaves, enrolments } = training

  // By start, and by end where two signs start together, so that the order does not depend on when
  // they were created.
  const inOrder = (classId: string) =>
    signs
      .where({ classId })
      .sort((one, other) => one.startTime - other.startTime || one.endTime - other.endTime)
  // Both limits count as open, in line with phaseOf, which gives 2 for the same span.
  const isOpen = ({ startTime, endTime }: SignRecord) => startTime <= now() && now() <= endTime

  const signInOf = (memberId: string, signId: string) => signIns.where({ memberId, signId })[0]
  const leaveOf = (memberId: string, signId: string) => leaves.where({ memberId, signId })[0]
  // 1 is in time, 2 late, 3 on leave and 4 absent. A sign-in goes before a leave, so somebody who
  // came in spite of an approved leave counts as present.
  function statusFor(memberId: string, signId: string): SignStatus {
    const signIn = signInOf(memberId, signId)
    if (signIn) return signIn.isLate ? 2 : 1
    // Just an approved leave excuses. A waiting or refused one leaves the trainee at 4.
    return leaveOf(memberId, signId)?.leaveStatus === 2 ? 3 : 4
  }

  // What a trainee sees and does.
  function ownSigns(memberId: string, classId: string): (OwnSign & { signStatus: SignStatus })[] {
    const { id, status, signType } = infoOf(training.classes.require(classId))
    // The stamps are cut out of what trainees get, because a valid stamp is what they have to
    // present to sign in.
    return inOrder(classId).map(({ stamps: _, ...sign }) => {
      const leave = leaveOf(memberId, sign.id)
      return {
        ...sign,
        classInfo: { id, status, signType },
        signStatus: statusFor(memberId, sign.id),
        signTime: signInOf(memberId, sign.id)?.time,
        leaveStatus: leave?.leaveStatus,
        leaveReason: leave?.reason,
        refuseReason: leave?.refuseReason,
      }
    })
  }
  get(trainingAPI.ownSigns, ({ member, query }) => {
    const { id } = openTo(member, query.classId)
    // Without a status in the query the whole list stays; otherwise the text is turned into a
    // number to compare it.
    const rows = ownSigns(member.id, id).filter(
      ({ signStatus }) => !query.status || signStatus === Number(query.status),
    )
    return pageOf(rows, query)
  })
  get(trainingAPI.signCounts, ({ member, query }) => {
    // Slot 0 counts all signs, slots 1 to 4 those with that status. One sign in time, one late and
    // one missed give [3, 1, 1, 0, 1].
    const counts = [0, 0, 0, 0, 0]
    for (const { signStatus } of ownSigns(member.id, openTo(member, query.classId).id)) {
      counts[0]!++
      counts[signStatus]!++
    }
    return counts
  })

  post(trainingAPI.sign, ({ member, form }) => {
    const { classId } = traineeOf(member, form.classId)
    const sign = signs.require(form.signId)
    // The class and the sign come separately from the form, so being a trainee of one class must
    // not open a sign of another.
    if (sign.classId !== classId) refuse(errorCodes.gone, 'This sign-in belongs to another class')
    const before = signInOf(member.id, sign.id)
    // Stands before the tests of time and stamp, so a repeated scan gets the first sign-in back,
    // even when the sign has closed, and adds no second one.
    if (before) return before
    // A class with signType 4 takes no sign-ins at all, whatever the time.
    if (!isOpen(sign) || training.classes.require(classId).signType === 4)
      refuse(classErrors.signClosed, 'Nobody can sign in now')
    const isCurrent = sign.stamps.slice(0, stampsThatCount).includes(Number(form.timeStamp))
    // Being among the kept stamps is not enough: the age is tested too, since an old stamp stays
    // in the list until newer ones push it out.
    if (!isCurrent || now() - Number(form.timeStamp) > hour)
      refuse(classErrors.codeExpired, 'This code has been replaced')
    // Late begins after the first quarter of the sign. For one from 9:00 to 10:00, signing in at
    // 9:15 is still in time and a moment later is late.
    const isLate = now() > sign.startTime + (sign.endTime - sign.startTime) / 4
    return signIns.insert({ signId: sign.id, memberId: member.id, isLate, time: now() })
  })
  /** 1 says that the arrival is noted; after the end of the class nobody arrives. */
  post(trainingAPI.report, ({ member, form }) => {
    const enrolment = traineeOf(member, form.classId)
    if (training.classes.require(enrolment.classId).endTime < now()) return 0
    // Sets the time at the first report alone; reporting again leaves it untouched and still
    // answers 1.
    enrolment.arrivedAt ??= now()
    return 1
  })

  // What the class teacher does.
  const phaseOf = ({ startTime, endTime }: SignRecord): TeacherSign['status'] =>
    now() < startTime ? 1 : now() <= endTime ? 2 : 3
  get(trainingAPI.signs, ({ member, query }) => {
    // The teacher sees the latest sign first, the reverse of the trainee's list.
    const rows = inOrder(runBy(member, query.classId).id)
      .reverse()
      .map((sign): TeacherSign => {
        // phaseOf works on the whole record, while the reply gets the fields without the stamps.
        const { stamps: _, ...fields } = sign
        return { ...fields, status: phaseOf(sign) }
      })
    return pageOf(rows, query)
  })

  function countsOf(signId: string, classId: string): ClassSignCount {
    // Built from the enrolments, so a trainee who never reacted is counted as absent, and sign-ins
    // of people no longer enrolled are not counted.
    const statuses = enrolments.where({ classId }).map(({ memberId }) => statusFor(memberId, signId))
    const count = (status: SignStatus) => statuses.filter(one => one === status).length
    const asked = leaves.where({ signId })
    // Counts requests, not trainees: those still waiting here, the decided ones by subtraction
    // below. With 5 requests of which 2 wait, auditNum is 3.
    const unAuditNum = asked.filter(({ leaveStatus }) => leaveStatus === 1).length
    return {
      signId,
      signNum: count(1),
      lateNum: count(2),
      leaveNum: count(3),
      signNotNum: count(4),
      signTotalNum: count(1) + count(2),
      studentNum: statuses.length,
      unAuditNum,
      auditNum: asked.length - unAuditNum,
    }
  }
  get(trainingAPI.signStudentCounts, ({ member, query }) => {
    const { id } = runBy(member, query.classId)
    // The ids arrive as text in the query, and the empty list is the fallback. Filtering the signs
    // of this class by them means that ids from other classes find nothing.
    const wanted = fromText<string[]>(query.signIds, [])
    return inOrder(id)
      .filter(sign => wanted.includes(sign.id))
      .map(sign => countsOf(sign.id, id))
  })

  const formOf = (form: Record<string, any>) => ({
    name: String(form.name ?? '').trim(),
    place: String(form.place ?? ''),
    startTime: Number(form.startTime),
    endTime: Number(form.endTime),
  })
  function checked(
    form: Record<string, any>,
    { startTime, endTime }: { startTime: number; endTime: number },
  ) {
    const sign = formOf(form)
    // The comparisons are strict, so a sign may not start or end together with the class. A
    // missing time becomes NaN, which fails them, and is refused as well.
    const isInside = startTime < sign.startTime && sign.startTime < sign.endTime && sign.endTime < endTime
    return sign.name && sign.name.length <= 100 && isInside ? sign : refuse(3, 'This sign-in is not possible')
  }
  /** One that has begun and has been used stays as it is. */
  function changeable(id: string | undefined, member: Parameters<typeof changedBy>[0]) {
    // The class is taken from the stored sign and not from the form, so the right to change is
    // tested against the class it really belongs to.
    const sign = signs.require(id)
    const classRecord = changedBy(member, sign.classId)
    const { signTotalNum, leaveNum } = countsOf(sign.id, sign.classId)
    // An approved leave counts as use just like a sign-in, but a waiting request does not. Before
    // the start the sign can be changed even if leaves were approved.
    if (sign.startTime < now() && signTotalNum + leaveNum)
      refuse(classErrors.signIsUsed, 'This sign-in has been used')
    return { sign, classRecord }
  }
  post(trainingAPI.signs, ({ member, form }) => {
    const classRecord = changedBy(member, form.classId)
    // A new sign has no stamps, so nobody can sign in until the first one is issued. The class
    // record also bounds the allowed times in checked.
    const { stamps: _, ...sign } = signs.insert({
      ...checked(form, classRecord),
      classId: classRecord.id,
      stamps: [],
    })
    return sign
  })
  put(trainingAPI.oneSign, ({ member, params, form }) => {
    const { sign, classRecord } = changeable(params.id, member)
    // Replaces name, place and times only, so the id, the class and the stamps issued so far
    // survive.
    Object.assign(sign, checked(form, classRecord))
    return {}
  })
  remove(trainingAPI.oneSign, ({ member, params }) => {
    // The argument is evaluated first, so a refusal in changeable comes before anything is
    // removed.
    signs.remove(changeable(params.id, member).sign.id)
    return {}
  })
  post(trainingAPI.signStamp, ({ member, form }) => {
    const sign = signs.require(form.id)
    runBy(member, sign.classId)
    // Keeps stamps strictly rising, even when two are asked for in the same millisecond: if the
    // newest is 1000 and the clock also says 1000, the next is 1001.
    const timeStamp = Math.max(now(), (sign.stamps[0] ?? 0) + 1)
    // Newest first, older ones fall off the end. After stamps 1000, 2000 and 3000 the list is
    // [3000, 2000], and a code with 1000 no longer works.
    sign.stamps = [timeStamp, ...sign.stamps].slice(0, stampsThatCount)
    return { timeStamp: String(timeStamp) }
  })
}
