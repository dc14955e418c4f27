import type { Server as HttpServer } from 'node:http'
import { Server } from 'socket.io'
import { liveSocketPath } from '../../src/api/live'
import type { PlatformData } from '../types'
import type { RoomEvent } from './room'

/** How the room's own socket names its events, and what each carries. */
function frameOf(event: RoomEvent): [name: string, payload: object] | undefined {
  switch (event.type) {
    case 'people':
      return [event.isHere ? 'join' : 'leave', { userId: event.uid }]
    case 'status':
      return ['statusChange', { status: event.status }]
    case 'camera':
      return ['camera', { isOpenCamera: Number(event.isOn) }]
    case 'question':
    case 'signIn':
      return ['event', event]
    default:
      return undefined
  }
}

/** Tells who comes and goes, how the room stands, and what the lecturer answers or calls for. */
export const attachRoomSocket = (data: PlatformData) => (server: HttpServer) => {
  new Server(server, {
    path: liveSocketPath,
    pingInterval: 30_000,
    pingTimeout: 60_000,
    serveClient: false,
    // Other sockets stand on the same server.
    destroyUpgrade: false,
  }).on('connection', socket => {
    const { userId, chatRoomId } = socket.handshake.query
    const room = data.lives.roomById(String(chatRoomId))
    const person = room?.people.get(String(userId))
    if (!room || !person) return void socket.disconnect()
    const stop = room.listen(event => {
      const frame = frameOf(event)
      if (frame) socket.emit(...frame)
    })
    room.connect(person, 1)
    socket.on('disconnect', () => {
      stop()
      room.connect(person, -1)
    })
    return undefined
  })
}
