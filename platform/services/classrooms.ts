/*
 * Takes bookings of training rooms from the request to the decision. A booking starts as waiting;
 * its member may withdraw it, and the desk approves or refuses it while it waits. Only approved
 * bookings block a room, so several members can wait for the same hours, and isTaken is therefore
 * asked both when a request is sent and when it is approved. The member's routes go through own,
 * which refuses bookings of others.
 */
import type { Platform } from '../types'
import { auditStates, classroomAPI } from '../../src/api/classrooms'
import { errorCodes, redirect, refuse } from '../core/exchange'
import { demoPage, escapeHtml } from '../core/page'
import type { StoredBooking } from '../data/classrooms'
import type { Member } from '../data/members'

/** Members ask for training rooms; the desk at /demo/classrooms approves and refuses. */
export function classrooms({ get, post, data }: Platform) {
  const { rooms, bookings } = data.classrooms

  const own = (member: Member, id: string | undefined) => {
    const booking = bookings.require(id)
    return booking.memberId === member.id ? booking : refuse(errorCodes.noRights, 'Not yours', 403)
  }
  /** Somebody has the room for some of that time. */
  const isTaken = ({ id, classroomId, startTime, endTime }: Omit<StoredBooking, 'id'> & { id?: string }) =>
    bookings
      .where({ classroomId, auditStatus: auditStates.approved })
      .some(other => other.id !== id && other.startTime < endTime && other.endTime > startTime)

  const rowOf = ({ id, memberId, classroomId, startTime, endTime, auditStatus }: StoredBooking) => ({
    id,
    applyMemberIdFullName: data.members.require(memberId).fullName,
    classroomIdClassroomName: rooms.require(classroomId).name,
    applyStartTime: startTime,
    applyEndTime: endTime,
    auditStatus,
  })

  get(classroomAPI.classRoomListApi, ({ member, query }) => {
    const size = Number(query.size) || 20
    // Pages count from 1: page 2 with size 20 starts at index 20. A missing or zero size means 20,
    // and a missing page means the first.
    const start = ((Number(query.current) || 1) - 1) * size
    const asked = bookings
      .where({ memberId: member.id })
      .filter(({ auditStatus }) => !query.auditStatus || auditStatus === Number(query.auditStatus))
      .sort((one, other) => other.startTime - one.startTime)
    return { datas: asked.slice(start, start + size).map(rowOf) }
  })
  get(classroomAPI.detail, ({ member, query }) => {
    const booking = own(member, query.id)
    return { ...rowOf(booking), classroomId: booking.classroomId, purpose: booking.purpose }
  })
  // Code 0 says that the booking is withdrawn, code 1 that nothing was changed.
  post(classroomAPI.updateClassroomApi, ({ member, form }) => {
    const booking = own(member, form.id)
    // Whatever was decided meanwhile stays.
    if (Number(form.auditStatus) !== auditStates.withdrawn || booking.auditStatus !== auditStates.waiting)
      return { code: 1 }
    booking.auditStatus = auditStates.withdrawn
    return { code: 0 }
  })
  post(classroomAPI.submit, ({ member, form }) => {
    // Looking up the room by require means that a booking is stored only with the id of a known
    // room. The purpose is cut to 200 characters.
    const wanted = {
      memberId: member.id,
      classroomId: rooms.require(form.classroomId).id,
      startTime: Number(form.startTime),
      endTime: Number(form.endTime),
      purpose: String(form.purpose ?? '').slice(0, 200),
      auditStatus: auditStates.waiting,
    }
    // Written as a negation so that unreadable times are refused too: they become NaN, and any
    // comparison with NaN is false.
    if (!(wanted.startTime < wanted.endTime)) refuse(3, 'It ends before it starts')
    if (isTaken({ ...wanted, id: form.id })) refuse(errorCodes.roomTaken, 'Somebody has the room then')
    if (!form.id) return { id: bookings.insert(wanted).id }
    const booking = own(member, form.id)
    // A booking that still waits or is approved cannot be sent again. One that was withdrawn or
    // refused takes the new values under its old id and waits once more.
    if (booking.auditStatus === auditStates.waiting || booking.auditStatus === auditStates.approved)
      refuse(3, 'It was sent already')
    Object.assign(booking, wanted)
    return { id: booking.id }
  })

  get(classroomAPI.rooms, () => rooms.all())
  // Waiting bookings are shown beside approved ones although they do not block the room. The reply
  // leaves out who asked and why.
  get(classroomAPI.occupancy, ({ query }) =>
    bookings
      .all()
      .filter(
        ({ auditStatus, startTime, endTime }) =>
          (auditStatus === auditStates.waiting || auditStatus === auditStates.approved) &&
          startTime < Number(query.endTime) &&
          endTime > Number(query.startTime),
      )
      .map(({ classroomId, startTime, endTime, auditStatus }) => ({
        classroomId,
        startTime,
        endTime,
        auditStatus,
      })),
  )

  get('demo/classrooms', () => {
    const rows = bookings
      .where({ auditStatus: auditStates.waiting })
      .map(booking => {
        const { applyMemberIdFullName, classroomIdClassroomName } = rowOf(booking)
        const [from, to] = [booking.startTime, booking.endTime].map(time => new Date(time).toLocaleString())
        // The button is disabled where an approved booking overlaps, but that holds only for the
        // moment the page was built. Names and purpose are escaped because members' text goes into
        // the HTML.
        return `<form method="post"><b>${escapeHtml(`${classroomIdClassroomName} · ${applyMemberIdFullName}`)}</b>
<p>${from} – ${to}<br>${escapeHtml(booking.purpose)}</p><input type="hidden" name="id" value="${booking.id}">
<button name="auditStatus" value="${auditStates.approved}"${isTaken(booking) ? ' disabled' : ''}>Approve</button>
<button name="auditStatus" value="${auditStates.refused}">Refuse</button></form>`
      })
      .join('')
    return demoPage('Classrooms', rows || '<p>Nobody asks for a room.</p>')
  })
  post('demo/classrooms', ({ form }) => {
    const booking = bookings.require(form.id)
    // A page left open may show a booking that has been decided or withdrawn since; that outcome
    // must stand.
    if (booking.auditStatus !== auditStates.waiting) refuse(3, 'It does not wait any more')
    const isApproved = Number(form.auditStatus) === auditStates.approved
    // Checked again here because an overlapping booking may have been approved after the page was
    // shown.
    if (isApproved && isTaken(booking)) refuse(errorCodes.roomTaken, 'Somebody has the room then')
    // Any value other than the approved state counts as a refusal.
    booking.auditStatus = isApproved ? auditStates.approved : auditStates.refused
    return redirect('/demo/classrooms')
  })
}
