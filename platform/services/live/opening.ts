/*
 * Answers what a live's page asks before and around entering: its record, whether it can be
 * entered, the join address, replays and bookings. Access admits the member to the live's room and
 * returns the identity that the room gave. Lives and rooms are tied both ways, by roomOf() from a
 * live and by roomById() with room.liveId back again. The stream route uses the second way, as its
 * path names a room and the live's status decides what the playlist looks like.
 */
import type { Platform } from '../../types'
import { liveAPI, type Gensee, type LiveAccess } from '../../../src/api/live'
import { systemAPI } from '../../../src/api/system'
import { FileReply, pageOf, refuse } from '../../core/exchange'
import { replaysOf, statusOf, type StoredLive } from '../../data/lives'
import type { Member } from '../../data/members'
import { streamAt } from '../../live/stream'

const belongsToVhall = 40901

/** Whom a live lets in, what its page shows, and who has booked it. */
export function liveOpening({ get, post, data, now }: Platform) {
  const { table, roomOf, bookings } = data.lives

  // Whether someone enters as lecturer follows from the stored live, not from anything in the
  // request.
  const admit = (live: StoredLive, member: Member) =>
    roomOf(live).admit({
      name: member.fullName,
      portrait: `/${member.portrait}`,
      memberId: member.id,
      isLecturer: live.lecturerId === member.id,
    })

  // The end is the recorded one if there is one, else the planned one: duration is in minutes, so
  // 90 adds 5,400,000 milliseconds to startTime. Flags go out as 0 or 1, and a missing isRecorded
  // gives 0.
  const recordOf = (live: StoredLive): Gensee => ({
    id: live.id,
    webCastId: roomOf(live).id,
    subject: live.subject,
    genseeDesc: live.description,
    coverPath: live.coverPath,
    status: statusOf(live, now()),
    startTime: live.startTime,
    endTime: live.endedAt ?? live.startTime + live.duration * 60_000,
    estimateDuration: live.duration,
    isRecord: Number(Boolean(live.isRecorded)),
    businessTopics: live.topicIds?.map(topicId => ({ topicId })),
    courseHour: live.courseHour,
    credit: live.credit,
    businesses: live.businesses,
    url: live.url,
    avgScore: live.avgScore,
    lecturers: [
      { lecturerId: live.lecturerId, lecturerName: data.members.require(live.lecturerId).fullName },
    ],
    viewPerson: Number(live.isForMembers),
    viewPersonExternal: Number(live.isForGuests),
    isDisplaySystem: Number(live.isDisplayed),
  })

  /** Whoever decides on a live has to see it. */
  const decidesOn = (member: Member | undefined, liveId: string) =>
    data.messages.approvals
      .where({ memberId: member?.id })
      .some(({ businessId }) => businessId.split('_', 1)[0] === liveId)
  get(liveAPI.genseeCreateDetail, ({ params, visitor }) => {
    const live = table.find(params.id)
    // An unknown id gets an empty answer here instead of going through table.require as in the
    // other routes.
    if (!live) return ''
    // A live that waits for its approval cannot be entered; ended ones show their page.
    return { genseeStatus: live.approval && !decidesOn(visitor, live.id) ? 0 : 3, liveType: 1 }
  })
  // Admitting is a step with effect, not just a lookup: the uid returned comes from the room's own
  // person.
  post(liveAPI.access, ({ member, form }): LiveAccess => {
    const live = table.require(form.genseeId)
    const { uid, isLecturer } = admit(live, member)
    return { uid, isLecturer, supplyType: live.vendor === 'own' ? 2 : 0, playTerminal: 0 }
  })
  get(liveAPI.genseeDetail, ({ params }) => {
    const live = table.require(params.id)
    // Such lives have their record at the vhallDetail route; the separate code lets a caller tell
    // this case from other refusals.
    if (live.vendor === 'vhall') refuse(belongsToVhall, 'A live of the second supplier')
    return recordOf(live)
  })
  get(liveAPI.attendeeJoinUrl, ({ query, headers }) => {
    const live = table.require(query.genseeId)
    const room = roomOf(live)
    // The key travels only with lives open to guests. Otherwise false is spread, which leaves
    // attendeeToken out altogether.
    return {
      attendeeJoinUrl: `http://${headers.host}/live/attend?id=join_${room.id}`,
      ...(live.isForGuests && { attendeeToken: room.key }),
    }
  })

  get(liveAPI.replays, ({ query }) => pageOf(replaysOf(table.require(query.id)), query))
  get(liveAPI.studentBusiness, ({ params }) => table.require(params.id).businesses)
  // Takes the first four in table order, without sorting. The live itself, those with an approval
  // mark and those that are over are left out.
  get(liveAPI.related, ({ params }) =>
    table
      .all()
      .filter(live => live.id !== params.id && !live.approval && statusOf(live, now()) < 3)
      .slice(0, 4)
      .map(recordOf),
  )

  const booked = (memberId: string, liveId: string) => ({
    subStatus: bookings.where({ memberId, liveId }).length ? (1 as const) : (0 as const),
  })
  get(liveAPI.subStatus, ({ member, params }) => booked(member.id, params.id!))
  post(liveAPI.sub, ({ member, query }) => {
    const live = table.require(query.genseeId)
    bookings.once({ memberId: member.id, liveId: live.id }, { memberId: member.id, liveId: live.id })
    // The state is read back from the table, so the answer shows what is stored.
    return booked(member.id, live.id)
  })
  post(liveAPI.cancelSub, ({ member, query }) => {
    // Removes every booking of this pair. If there is none, the loop does nothing and the answer
    // is simply 0.
    for (const { id } of bookings.where({ memberId: member.id, liveId: query.genseeId })) bookings.remove(id)
    return booked(member.id, query.genseeId!)
  })
  post(liveAPI.genseeRecords, ({ member, form }) => {
    data.points.insert({ type: 'live', memberId: member.id, itemid: form.genseeId })
  })

  get(liveAPI.supplier, () => ({ liveSupply: data.lives.supplier }))
  get(systemAPI.approvalStatus, () => ({ result: data.lives.needsApproval }))

  get('live/stream/:room/index.m3u8', ({ params }) => {
    const room = data.lives.roomById(params.room!) ?? refuse(3, 'No such room', 404)
    // The playlist depends on the current time, so it is built anew per request and sent with
    // no-store; a cached copy would hold players at an old moment.
    const isOver = statusOf(table.require(room.liveId), now()) === 3
    return new FileReply(Buffer.from(streamAt(now(), isOver)), 'application/vnd.apple.mpegurl', {
      'cache-control': 'no-store',
    })
  })
}
