/*
 * Gives a member the record of a live and the signed parameters for joining its room. The join
 * route admits the member first, then signs the parameters with keys that depend on the request's
 * host. Both routes take the room from the live and the replay from its first entry.
 */
import type { Platform } from '../../types'
import { liveAPI, type VhallJoin, type VhallLive } from '../../../src/api/live'
import { replaysOf, statusOf } from '../../data/lives'
import { keysOf, signatureOf } from '../../live/vhallSignature'

/** Lives of the second supplier: their record, and the signed way into their room. */
export function vhallLives({ get, data, now }: Platform) {
  const { table, roomOf } = data.lives

  get(liveAPI.vhallDetail, ({ member, params }): VhallLive => {
    const live = table.require(params.id)
    // The order of the last two spreads decides: a room both full and closed ends with errorStatus
    // 1, and an open one with space has no such field.
    return {
      id: live.id,
      subject: live.subject,
      status: statusOf(live, now()),
      coverUrl: live.coverPath,
      cover: live.coverPath,
      desc: live.description,
      startTime: live.startTime,
      releaseOrg: data.organizations.require(member.companyId),
      lecturers: [
        { lecturerId: live.lecturerId, lecturerName: data.members.require(live.lecturerId).fullName },
      ],
      avgScore: live.avgScore,
      isLecturer: live.lecturerId === member.id,
      hasQuestions: true,
      replayUrl: replaysOf(live)[0]?.url,
      ...(roomOf(live).isFull && { errorStatus: 2 }),
      ...(roomOf(live).isClosed && { errorStatus: 1 }),
    }
  })

  get(liveAPI.vhallJoin, ({ member, params, headers }): VhallJoin => {
    const live = table.require(params.id)
    const room = roomOf(live)
    room.admit({
      name: member.fullName,
      portrait: `/${member.portrait}`,
      memberId: member.id,
      isLecturer: live.lecturerId === member.id,
    })
    const { appKey, secretKey } = keysOf(headers.host)
    // The signature covers exactly these fields. The time is cut to whole seconds but stays in
    // milliseconds: 1700000000123 becomes 1700000000000.
    const join = {
      account: member.name,
      app_key: appKey,
      email: '',
      roomid: room.id,
      signedat: Math.floor(now() / 1000) * 1000,
      username: member.fullName,
    }
    const record = live.endedAt ? replaysOf(live)[0]?.url : undefined
    // The record is added after signing and is no part of the signed fields.
    return { ...join, sign: signatureOf(join, secretKey), record }
  })
}
