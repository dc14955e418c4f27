import type { Socket } from 'socket.io-client'
import { getLocalBackendUrl } from '../addresses/addresses'
import { accessToken } from '../member/signedIn'
import { newestOnly } from '../utils/calls'

/** Messages of the server to a device on which somebody studies, by their `type`. */
export interface CourseSocketCallbacks {
  /** 1002: the member has started to study on another device, so this one stops. */
  multipleClientStudy(): void
  /** 1003: the course is open on another device. */
  otherClientStudy(): void
  /** 1004: more members study than the company's licence allows, so this one has to leave. */
  studyCountOver(): void
}

const callbackOf: Record<number, keyof CourseSocketCallbacks> = {
  1002: 'multipleClientStudy',
  1003: 'otherClientStudy',
  1004: 'studyCountOver',
}

let socket: Socket | undefined
/** If several connections were requested, only the latest is kept. */
const turns = newestOnly()

/** The connection by which the server ends or limits study. Only the last caller's callbacks are used. */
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
