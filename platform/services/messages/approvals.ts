/*
 * Lists applications, shows their steps and records decisions on them. The state of a record is
 * worked out at each reading from its own decision and, for a live, from the live itself, so lists
 * and checks go through `stateOf`. Deciding writes to the record and then to the live, so that
 * both tell the same.
 */
import type { Platform } from '../../types'
import { approvedItemAPI, type ApprovalState, type ApprovedItem } from '../../../src/api/approvals'
import { messageAPI } from '../../../src/api/message'
import { approvalAPI } from '../../../src/api/profile'
import { systemAPI } from '../../../src/api/system'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { approvedCourses, type ApprovalRecord } from '../../data/messages/todos'
import { companyId } from '../../data/organizations'

const decidedAlready = 80140

/** What somebody applied for, and who decides on it. Gives the function that lists what waits for a member. */
export function approvals({ get, post, data, now }: Platform) {
  const { messages, lives, members, organizations } = data
  const table = messages.approvals
  // The live's id is the part of `businessId` before the first underscore: '7_2' leads to live
  // '7'.
  const liveOf = ({ businessId }: ApprovalRecord) => lives.table.find(businessId.split('_', 1)[0])

  function stateOf(record: ApprovalRecord): ApprovalState {
    // A decision on the record comes first, which keeps a revoked application 'revoked' after its
    // live is gone. Without one, a record of a live follows the live, and a live that is missing
    // or has no `approval` counts as approved.
    if (record.decision || !record.isOfLive) return record.decision ?? 'waiting'
    return liveOf(record)?.approval ?? 'approved'
  }
  const newestFirst = (one: ApprovalRecord, other: ApprovalRecord) => other.createTime - one.createTime
  const waitingFor = ({ id }: Member) =>
    table.where({ memberId: id }).filter(record => stateOf(record) === 'waiting')
  const shown = (record: ApprovalRecord) => ({ ...record, state: stateOf(record) })

  function listOf(member: Member, type: string | undefined) {
    if (type === 'mine') return table.where({ applicantId: member.id })
    // 'approved' here lists whatever no longer waits, refused and revoked ones included. Any other
    // type, or none, lists what waits.
    const isWaiting = type !== 'approved'
    return table
      .where({ memberId: member.id })
      .filter(record => (stateOf(record) === 'waiting') === isWaiting)
  }
  get(systemAPI.studentApprovedRecord, ({ member, query }) =>
    pageOf(listOf(member, query.type).sort(newestFirst).map(shown), query),
  )
  get(approvalAPI.list, ({ member, query }) =>
    pageOf(listOf(member, query.type).sort(newestFirst).map(shown), query),
  )
  // Gives the id back only while the task still waits for this very member; otherwise the reply is
  // an empty text.
  get(messageAPI.existsTask, ({ member, query }) =>
    waitingFor(member).some(({ id }) => id === query.processinessId) ? { id: query.processinessId } : '',
  )

  function seenBy({ id }: Member, processId: string | undefined) {
    const record = table.require(processId)
    const isInvolved = record.memberId === id || record.applicantId === id
    return isInvolved ? record : refuse(errorCodes.noRights, 'This is for others', 403)
  }
  get(approvalAPI.desc, ({ member, params }) => {
    const record = seenBy(member, params.id)
    const state = stateOf(record)
    // The applicant is the one who revokes, so the last step carries their name. While the record
    // waits, that step names who is to decide and shows the time of application.
    const decider = state === 'revoked' ? record.applicantId : record.memberId
    const last = {
      name: members.require(decider).fullName,
      time: record.decidedAt ?? record.createTime,
      state,
      reason: record.reason,
    }
    const first = { name: record.originator ?? '', time: record.createTime, state: 'applied' as const }
    return { ...record, state, steps: [first, last], memberIds: [record.applicantId, record.memberId] }
  })

  /** One answer for each: whoever comes later hears that it is decided. */
  function decide(record: ApprovalRecord, decision: 'approved' | 'refused' | 'revoked', reason = '') {
    // Must come before the write: once `decision` is set, the state is no longer 'waiting' and
    // every first answer would be refused.
    if (stateOf(record) !== 'waiting') refuse(decidedAlready, 'It is decided already')
    Object.assign(record, { decision, decidedAt: now(), reason: reason.slice(0, 200) })
    const live = record.isOfLive && liveOf(record)
    if (!live) return { result: 1 }
    // Approving removes the field, as its absence is what `stateOf` reads as approved. Refusing
    // keeps the live and marks it; revoking takes it out of the table.
    if (decision === 'approved') delete live.approval
    else if (decision === 'refused') live.approval = 'refused'
    else lives.table.remove(live.id)
    return { result: 1 }
  }
  get(approvalAPI.operate, ({ member, query }) => {
    const record = table.require(query.processInstanceId)
    if (record.memberId !== member.id) refuse(errorCodes.noRights, 'Others decide on this', 403)
    // Any result other than '1' counts as a refusal, a missing one too.
    return decide(record, query.result === '1' ? 'approved' : 'refused', query.reason)
  })
  get(approvalAPI.revoke, ({ member, query }) => {
    const record = table.require(query.processInstanceId)
    if (record.applicantId !== member.id) refuse(errorCodes.noRights, 'Another one’s application', 403)
    return decide(record, 'revoked')
  })

  post(approvalAPI.members, ({ form }) =>
    String(form.ids ?? '')
      .split(',')
      .flatMap(id => members.find(id) ?? [])
      .map(({ fullName, companyId: company, portrait }) => ({
        fullName,
        organization: { companyName: organizations.require(company).name },
        memberDetail: { headPortraitPath: `/${portrait}` },
      })),
  )

  const company = { name: organizations.require(companyId).name }
  const isAsked = (ids: string | undefined, id: string) => ids?.split(',').includes(id)
  // Type 3 takes the lives of the vendor 'vhall' and type 2 those of all others, so an id appears
  // in one of the two lists at most. Without ids nothing is asked for and the list is empty.
  const livesOf = (approvalType: 2 | 3, ids?: string): ApprovedItem[] =>
    lives.table
      .all()
      .filter(({ id, vendor }) => isAsked(ids, id) && (vendor === 'vhall') === (approvalType === 3))
      .map(({ id, subject }) => ({ id, subject, organization: company, approvalType }))
  // An unknown course leaves null in its place, so the reply lines up with the ids asked for. The
  // two lists of lives leave unknown ids out and follow the order of the table.
  get(approvedItemAPI.courses, ({ query }) =>
    String(query.ids)
      .split(',')
      .map(asked => approvedCourses.find(({ id }) => id === asked) ?? null),
  )
  get(approvedItemAPI.lives, ({ query }) => livesOf(2, query.ids))
  get(approvedItemAPI.vhallLives, ({ query }) => livesOf(3, query.ids))

  return waitingFor
}
