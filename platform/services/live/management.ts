/*
 * Lets members create, apply for, edit, list and cancel lives of their own. There are two ways in:
 * a created live is stored from its form at once, while an applied one also gets a moment when it
 * is ready and, if the company demands it, a waiting approval sent to a director. Form values
 * arrive as text or are missing, so created() and applied() turn them into typed fields before
 * they reach the table. Changes and removals go through ownLive(), which holds the rule that the
 * creator alone may make them.
 */
import { randomUUID } from 'node:crypto'
import type { Platform } from '../../types'
import type { Member } from '../../data/members'
import {
  liveAPI,
  vhallSupplier,
  type AppliedLive,
  type LiveApplication,
  type LiveCreateForm,
  type OwnLive,
} from '../../../src/api/live'
import { errorCodes, fromText, pageOf, refuse, type Exchange } from '../../core/exchange'
import { statusOf, type StoredLive } from '../../data/lives'

const nameIsTaken = 40312

/** How long it takes until an applied live can start. */
const preparation = 6000

/** Lives that members set up themselves. */
export function liveManagement({ get, post, data, now }: Platform) {
  const { table, attended } = data.lives

  /** Also fits a time that was typed on the phone, which knows its own time zone. */
  const timeOf = (text: unknown) =>
    /^\d+$/.test(String(text)) ? Number(text) : new Date(String(text).replaceAll('-', '/')).getTime()

  // Without ownId every live of that name counts. An edit passes its own id, so saving under an
  // unchanged name isn't refused.
  function checkName(subject: string, ownId?: string) {
    if (table.where({ subject }).some(({ id }) => id !== ownId)) refuse(nameIsTaken, 'The name is taken')
  }

  // Being the lecturer isn't enough here, although ownLives lists such lives too. An unknown id is
  // left to table.require.
  const ownLive = ({ member }: Exchange, id?: string) => {
    const live = table.require(id)
    if (live.creatorId !== member.id) refuse(errorCodes.noRights, 'Somebody else made it', 403)
    return live
  }

  // The switches hold for 1 alone: "1" gives true, while "0" or a missing field (NaN) gives false.
  // On an edit, a description or cover path that was left out is emptied.
  const created = (form: LiveCreateForm) => ({
    subject: form.subject,
    description: form.genseeDesc ?? '',
    coverPath: form.coverPath ?? '',
    startTime: timeOf(form.startTime),
    duration: Number(form.estimateDuration),
    isForMembers: Number(form.viewPerson) === 1,
    isForGuests: Number(form.viewPersonExternal) === 1,
    isDisplayed: Number(form.isDisplaySystem) === 1,
  })
  // Each call builds a new businesses array, so no two lives share one. Callers spread this first,
  // so that later fields can replace the defaults.
  const fresh = (memberId: string) => ({
    vendor: 'own' as const,
    lecturerId: memberId,
    creatorId: memberId,
    businesses: [],
  })

  post(liveAPI.establishGensee, ({ member, form }) => {
    checkName(form.subject)
    const lecturer = fromText<{ lecturerId: string }[]>(form.lecturers, [])[0]
    const live = { ...fresh(member.id), ...created(form as LiveCreateForm), way: 'created' as const }
    // The creator stays lecturer unless the form's first lecturer is a known member; further
    // lecturers in the list are ignored.
    if (lecturer?.lecturerId && data.members.find(lecturer.lecturerId)) live.lecturerId = lecturer.lecturerId
    return { id: table.insert(live).id }
  })
  post(liveAPI.editGensee, exchange => {
    const live = ownLive(exchange, exchange.form.id)
    checkName(exchange.form.subject, live.id)
    // Only the fields of the form are overwritten, so lecturer, creator, vendor and way stay as
    // they were.
    Object.assign(live, created(exchange.form as LiveCreateForm))
    return { id: live.id }
  })

  /** Fields that the form left out were emptied. */
  const applied = ({ subject, desc, lecturerDesc, ...form }: LiveApplication) => ({
    subject: subject!,
    description: desc ?? '',
    lecturerDesc: lecturerDesc ?? '',
    cover: form.cover ?? '',
    coverPath: form.coverPath ?? '',
    startTime: timeOf(form.startTime ?? now()),
    duration: Number(form.estimateDuration ?? 60),
    planNumber: Number(form.planNumber ?? 0),
    shareScope: Number(form.shareScope ?? 1),
    liveMode: Number(form.liveMode ?? 1),
    isForMembers: true,
    isForGuests: Number(form.shareScope) !== 1,
    isDisplayed: true,
  })
  post(liveAPI.applyForLive, exchange => {
    const { member, form } = exchange
    if (!form.subject) refuse(900000, 'A live needs a name', 422)
    // Does the same as checkName, but refuses with 422 as this route's other form check does. For
    // a new live form.id is undefined, so no live is left out of the comparison.
    if (table.where({ subject: form.subject }).some(({ id }) => id !== form.id))
      refuse(nameIsTaken, 'The name is taken', 422)
    const fields = applied(form as LiveApplication)
    // An edit keeps vendor, way, readyAt and approval, so it neither restarts the wait nor asks a
    // director again.
    if (form.id) return { id: Object.assign(ownLive(exchange, form.id), fields).id }
    // The order of the spreads matters: vendor has to follow fresh(), which sets "own". Where no
    // approval is needed, spreading false adds nothing and the field stays absent, which other
    // code reads as approved.
    const live: Omit<StoredLive, 'id'> = {
      ...fresh(member.id),
      ...fields,
      vendor: data.lives.supplier === vhallSupplier ? 'vhall' : 'own',
      way: 'applied',
      readyAt: now() + preparation,
      ...(data.lives.needsApproval && { approval: 'waiting' as const }),
    }
    // The insert comes first because the approval refers to the live by the id it yields.
    const { id } = table.insert(live)
    if (live.approval) askForApproval(id, member)
    return { id }
  })
  /** Directors decide on it, as `/demo/live` can. */
  function askForApproval(liveId: string, { id: applicantId, fullName: originator }: Member) {
    // Takes the first member with the supervisor role. The data has to hold at least one, or
    // reading director.id below throws.
    const director = data.members.all().find(({ roles }) => roles.supervisor)!
    const id = randomUUID()
    // The businessId carries the live: for a live "abc" it is "abc_1", and the opening code cuts
    // at the first underscore to get "abc" back. Live ids must therefore hold no underscore.
    data.messages.approvals.insert({
      id,
      processInstanceId: id,
      memberId: director.id,
      applicantId,
      originator,
      businessId: `${liveId}_1`,
      createTime: now(),
      startTime: now(),
      isOfLive: true,
    })
  }
  // With a live applied for at 10000, readyAt is 16000: the answer is false at 15999 and true from
  // 16000 on. Lives without readyAt count as ready at once.
  get(liveAPI.applied, ({ params }) => ({
    isSuccess: (table.require(params.id).readyAt ?? 0) <= now(),
  }))

  const rowOf = (live: StoredLive, memberId: string): OwnLive => ({
    id: live.id,
    subject: live.subject,
    status: statusOf(live, now()),
    startTime: live.startTime,
    planNumber: live.planNumber,
    attendNumber: attended(live),
    lecturerNames: data.members.require(live.lecturerId).fullName,
    actionType: live.approval === 'waiting' ? 1 : live.approval === 'refused' ? 2 : 0,
    meCreate: live.creatorId === memberId,
    liveIsAssistant: false,
    liveType: live.way === 'created' ? 2 : 1,
  })
  const recordOf = (live: StoredLive): AppliedLive => ({
    id: live.id,
    subject: live.subject,
    startTime: live.startTime,
    estimateDuration: live.duration,
    planNumber: live.planNumber,
    cover: live.cover,
    coverPath: live.coverPath,
    shareScope: live.shareScope,
    lecturerDesc: live.lecturerDesc,
    genseeDesc: live.description,
    vhallExtendInfo:
      live.vendor === 'vhall' ? { desc: live.description, liveMode: live.liveMode } : undefined,
  })
  // Rows are built before filtering because status exists only there, computed from the clock. A
  // missing or zero status lets all through, and an empty subject matches every name.
  get(liveAPI.ownLives, ({ member, query }) => {
    const status = Number(query.status)
    const own = table
      .all()
      .filter(live => live.creatorId === member.id || live.lecturerId === member.id)
      .map(live => rowOf(live, member.id))
      .filter(live => live.subject.includes(query.subject ?? '') && (!status || live.status === status))
      .sort((one, other) => other.startTime - one.startTime)
    return pageOf(own, query)
  })
  get(liveAPI.ownLive, ({ params }) => recordOf(table.require(params.id)))
  post(liveAPI.cancelLive, exchange => {
    // ownLive runs before the removal, so somebody else's live is refused while still in the
    // table.
    table.remove(ownLive(exchange, exchange.form.id).id)
  })
}
