/*
 * Handles leave from a class sign: a trainee asks, the class teacher lists the requests and
 * decides them. A request moves from leaveStatus 1, waiting, to 2, approved, or 3, refused, and a
 * refused one can go back to 1 when the trainee asks again. The handlers share the leaves table,
 * in which asking again reuses the trainee's record for that sign.
 */
import type { Platform } from '../../types'
import { trainingAPI, type LeaveRequest } from '../../../src/api/training'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { ClassAccess } from './access'

/** Trainees ask for leave, the class teacher decides. */
export function classLeaves(
  { get, post, data, now }: Platform,
  { classes, isFinished, runBy, changedBy, traineeOf, enrolmentIn }: ClassAccess,
) {
  const { messages } = data
  const { signs, signIns, leaves } = data.training

  post(trainingAPI.askLeave, ({ member, form }) => {
    const { classId } = traineeOf(member, form.classId)
    const { id: signId, endTime } = signs.require(form.signId)
    const reason = String(form.reason ?? '').trim()
    const isSigned = signIns.where({ memberId: member.id, signId }).length > 0
    // Looked up by member and sign, the pair that identifies a request; the record found here is
    // overwritten further down instead of a second one being added.
    const before = leaves.where({ memberId: member.id, signId })[0]
    // A first request has to arrive before the sign ends. An earlier record lifts that limit but
    // not the one set by the end of the class.
    const isTooLate = isFinished(classes.require(classId)) || (endTime < now() && !before)
    // The reason was trimmed above, so one made of blanks alone is refused like a missing one.
    if (!reason || isTooLate || isSigned) refuse(3, 'Nobody can ask for this leave')
    // One that waits or was approved stands; after a refusal one may ask again as long as the class lasts.
    if (before && before.leaveStatus !== 3) refuse(errorCodes.decidedAlready, 'This leave has been asked for')
    const request = {
      classId,
      signId,
      memberId: member.id,
      reason,
      leaveStatus: 1 as const,
      createTime: now(),
    }
    // Overwriting keeps the id of the first request. The old refuseReason has to be cleared
    // explicitly, since request has no such key and the waiting record would go on showing it.
    if (before) Object.assign(before, request, { refuseReason: undefined })
    return { id: (before ?? leaves.insert(request)).id }
  })

  get(trainingAPI.leaves, ({ member, query }) => {
    const { id: classId } = runBy(member, query.classId)
    // Gives 1 for a waiting request and 0 for a decided one. The sort below subtracts these, which
    // puts waiting requests first, and orders by newest createTime within both groups.
    const waits = ({ leaveStatus }: LeaveRequest) => Number(leaveStatus === 1)
    const rows = leaves
      .where({ classId })
      .flatMap(
        ({
          id,
          memberId,
          signId,
          reason,
          leaveStatus,
          createTime,
        }): (LeaveRequest & { createTime: number })[] => {
          const person = enrolmentIn(memberId, classId)?.member
          const sign = signs.find(signId)
          // A leave whose trainee is no longer enrolled or whose sign has been removed yields no
          // row, since the row needs fields of both.
          if (!person || !sign) return []
          const { fullName, headPortraitPath, phoneNumber } = person
          const { name, startTime, endTime } = sign
          return [
            {
              id,
              fullName,
              headPortraitPath,
              phoneNumber,
              leaveStatus,
              reason,
              createTime,
              sign: { name, startTime, endTime },
            },
          ]
        },
      )
      .filter(({ fullName }) => fullName.includes(query.name ?? ''))
      .sort((one, other) => waits(other) - waits(one) || other.createTime - one.createTime)
    return pageOf(rows, query)
  })

  post(trainingAPI.decideLeave, ({ member, form }) => {
    const leave = leaves.require(form.id)
    changedBy(member, leave.classId)
    // A decision is final: the status leaves 1 here, so a second decision on the same request ends
    // in this refusal.
    if (leave.leaveStatus !== 1) refuse(errorCodes.decidedAlready, 'This has been decided')
    // Just 2 approves. Any other value refuses, and so does a missing one, because it becomes NaN
    // and does not equal 2.
    leave.leaveStatus = Number(form.leaveStatus) === 2 ? 2 : 3
    leave.refuseReason = leave.leaveStatus === 3 ? String(form.refuseContnet ?? '') : undefined
    // The message is optional and is skipped when the member cannot be found; the decision above
    // holds either way.
    if (Number(form.isSend) === 1 && data.members.find(leave.memberId))
      messages.tell(leave.memberId, {
        subject: String(form.sendContent),
        content: `<p>${String(form.sendContent).replace(/[<&]/g, '')}</p>`,
        businessType: 5,
        businessId: leave.classId,
      })
    return {}
  })
}
