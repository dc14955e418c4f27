import type { Socket } from 'socket.io-client'
import { liveSocketPath } from '@/api/live'
import { openSocket } from '@/commons/http/openSocket'
import { settings } from '@/commons/settings/settings'

/** What the server tells on the room's socket, and how the page calls it. */
const events = {
  join: 'socket-join',
  leave: 'socket-leave',
  statusChange: 'socket-status',
  globalChat: 'socket-global',
  singleChat: 'socket-single',
  camera: 'socket-camera',
  whiteRoom: 'socket-white',
  whiteControl: 'socket-white-control',
  event: 'socket-update',
} as const

export interface SocketPage {
  /**
   * "socket-open": what was told before is not heard any more. "socket-again": the connection was lost for a while, and the
   * room may have changed.
   */
  $emit(event: (typeof events)[keyof typeof events] | 'socket-open' | 'socket-again', payload?: any): void
}

let page: SocketPage | undefined
let member = { userId: '', chatRoomId: '' }
let socket: Socket | undefined

/** Whoever is named last hears the socket. */
export const socketVmSet = (receiver: SocketPage) => void (page = receiver)

/** The one connection to the server of a room: who comes and goes, and how the room stands. */
export const socketIo = {
  getChatInfo: async (info: typeof member) => (member = info),
  connect() {
    socketIo.disconnect()
    const { userId, chatRoomId } = member
    const opened = openSocket(settings().global.backendUrl, '', {
      path: liveSocketPath,
      query: { userId, chatRoomId },
      transports: ['websocket', 'polling'],
      tryAllTransports: true,
    })
    for (const [event, name] of Object.entries(events))
      opened.on(event, payload => opened === socket && page?.$emit(name, payload))
    // The server's question whether anybody is there, each half minute.
    opened.io.on('ping', () => opened.emit('heartbeat', { liveId: chatRoomId }))
    opened.on('connect', () => opened === socket && page?.$emit('socket-open'))
    opened.io.on('reconnect', () => opened === socket && page?.$emit('socket-again'))
    socket = opened
  },
  disconnect() {
    socket?.disconnect()
    socket = undefined
  },
  onMessage: (message: unknown) => void socket?.send(message),
}
