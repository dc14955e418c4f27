import type { Socket } from 'socket.io-client'
import { getLocalBackendUrl } from '../addresses/addresses'
import { accessToken } from '../member/signedIn'
import { newestOnly } from '../utils/calls'

/** What the server may say to a device that studies, by the message's `type`. */
export interface CourseSocketCallbacks {
  /** 1002: the member studies on another device now; this one stops. */
  multipleClientStudy(): void
  /** 1003: another device has the course open. */
  otherClientStudy(): void
  /** 1004: more members study at once than the company may have; this one leaves. */
  studyCountOver(): void
}

const callbackOf: Record<number, keyof CourseSocketCallbacks> = {
  1002: 'multipleClientStudy',
  1003: 'otherClientStudy',
  1004: 'studyCountOver',
}

let socket: Socket | undefined
/** Of the connections that were asked for, the newest holds. */
const turns = newestOnly()

/** The one connection over which the server ends or limits study. Whoever connects last is told. */
export const socketIo = {
  async connect(callbacks: CourseSocketCallbacks) {
    socketIo.disconnect()
    const isNewest = turns.begin()
    const { openSocket } = await import('../http/openSocket')
    if (!isNewest()) return
    socket = openSocket(getLocalBackendUrl(), '/course-study', {
      query: { token: accessToken() },
      transports: ['websocket'],
      path: '/api/v1/ws',
    })
    socket.on('message', ({ type }: { type: number }) => {
      const name = callbackOf[type]
      if (isNewest() && name) callbacks[name]()
    })
  },
  disconnect() {
    turns.begin()
    socket?.disconnect()
    socket = undefined
  },
}
