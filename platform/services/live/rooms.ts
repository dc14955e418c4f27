/*
 * Carries a visitor through one of the platform's own rooms: check the key, join, then talk, ask
 * and sign in. A guest first trades the room's key for a ticket at secretKeyCheck, and that ticket
 * comes back as userId in later calls. Those calls find the room by id and then the person through
 * personOf(), which ties a member's place to the signed-in member. The state lives in the room
 * object, while the live in the table gives the status and whether guests may come.
 */
import type { Platform } from '../../types'
import { liveAPI, roomStatus, type RoomParams } from '../../../src/api/live'
import { refuse, type Exchange } from '../../core/exchange'
import { statusOf } from '../../data/lives'
import type { LiveRoom } from '../../live/room'

const refusals = { noEntry: 100019, isFull: 100020, keyIsBlocked: 40318 }

/** The platform's own rooms. Guests come in with a key, members with what the access gave them. */
export function liveRooms({ get, post, data, now }: Platform) {
  const { table, roomById } = data.lives
  const roomOf = (id?: string) => roomById(id ?? '') ?? refuse(refusals.noEntry, 'No such room', 404)

  // The live's own status goes first, so a pause shows only while the live runs. A paused room
  // whose live is over still reports over.
  function codeOf(room: LiveRoom) {
    const status = statusOf(table.require(room.liveId), now())
    if (status === 3) return roomStatus.over
    if (status === 1) return 1
    return room.isPaused ? roomStatus.paused : roomStatus.onAir
  }

  /** A member's place in the room opens to that member alone. */
  function personOf(room: LiveRoom, ticket: string, visitor: Exchange['visitor']) {
    const person = room.person(ticket)
    // Guests have no memberId, so for them the ticket alone decides and no sign-in is needed.
    if (person.memberId && person.memberId !== visitor?.id) refuse(refusals.noEntry, 'Somebody else')
    return person
  }

  get(liveAPI.liveRtcInfo, ({ query }) => {
    const room = roomOf(query.id)
    const { subject, startTime } = table.require(room.liveId)
    return { subject, status: codeOf(room), preStartTime: startTime }
  })
  post(liveAPI.secretKeyCheck, ({ form }) => {
    const room = roomOf(form.id)
    if (!table.require(room.liveId).isForGuests || room.isClosed)
      refuse(refusals.keyIsBlocked, 'The room takes no guests')
    // A wrong key isn't refused but answered without a uid, so callers have to look for that
    // field.
    if (form.token !== room.key) return {}
    const name = String(form.nickname || '').slice(0, 10)
    return { uid: room.admit({ name, portrait: '', isLecturer: false }).ticket }
  })
  post(liveAPI.joinGensee, ({ form, visitor }): RoomParams => {
    const room = roomOf(form.id)
    const person = personOf(room, form.userId, visitor)
    // Someone who already has lines passes both checks, so a reconnect works even after the room
    // has closed or filled up.
    if (room.isClosed && !person.lines) refuse(refusals.noEntry, 'The room is closed')
    if (room.isFull && !person.lines) refuse(refusals.isFull, 'The room takes nobody more')
    // Only guests can rename themselves on joining, cut to 10 characters as at the key check.
    // Members keep the name they were admitted with.
    if (!person.memberId && form.nickname) person.name = String(form.nickname).slice(0, 10)
    // The play address has to match the stream route in the opening code. Note that liveId is the
    // room's id here.
    return {
      hlsPlayUrl: `/live/stream/${room.id}/index.m3u8`,
      rongcloudToken: person.token,
      chatroomId: room.id,
      liveId: room.id,
      userId: person.uid,
      userBanned: person.isMuted ? 1 : 0,
      bannedTalk: room.isMuted ? 1 : 0,
      status: codeOf(room),
      isOpenCamera: room.isCameraOn ? 1 : 0,
      uuid: `board-${room.id}`,
      whiteToken: person.token,
    }
  })
  // The liveId that comes in is the room id that joinGensee gave out, not the id of a live in the
  // table; the same holds for the routes below.
  get(liveAPI.userList, ({ query }) =>
    roomOf(query.liveId)
      .present()
      .map(({ uid, name }) => ({ userId: uid, nickname: name })),
  )
  get(liveAPI.questions, ({ query, visitor }) => {
    const room = roomOf(query.liveId)
    const person = personOf(room, query.userId!, visitor)
    return { questions: room.questions, signIn: room.openSignIn(person) }
  })
  post(liveAPI.askQuestion, ({ form, visitor }) => {
    const room = roomOf(form.liveId)
    return room.ask(personOf(room, form.userId, visitor), String(form.content))
  })
  post(liveAPI.signIn, ({ form, visitor }) => {
    const room = roomOf(form.liveId)
    room.sign(personOf(room, form.userId, visitor), form.signId)
  })
}
