import type { IncomingMessage, Server as HttpServer } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'
import { Refusal, fromText } from '../core/exchange'
import type { PlatformData } from '../types'
import type { LineState, SaidOnLine } from './lineFrames'
import type { LiveRoom, RoomPerson } from './room'
import { isSigned } from './vhallSignature'

const path = '/live/line'

/** Who opens the line: a signed-in member, somebody with a token, or with a join that the platform has signed. */
function personOf({ lives, members, sessions }: PlatformData, { url, headers }: IncomingMessage) {
  const query = Object.fromEntries(new URL(url!, 'http://platform').searchParams)
  const room = lives.roomById(query.roomid ?? '')
  if (!room) return undefined
  const cookie = headers.cookie?.match(/(?:^|; )authorization=([^;]*)/)?.[1] ?? ''
  const member = isSigned(query)
    ? members.where({ name: query.account })[0]
    : query.uid && sessions.memberOf(decodeURIComponent(cookie))
  const person = [...room.people.values()].find(
    ({ token, memberId }) => token === query.token || (member && memberId === member.id),
  )
  return person && { room, person }
}

const stateOf = (room: LiveRoom, person: RoomPerson): LineState => ({
  uid: person.uid,
  name: person.name,
  isMuted: person.isMuted,
  isAllMuted: room.isMuted,
  isPaused: room.isPaused,
  slide: room.slide,
  announcement: room.announcement,
  count: room.present().length,
  messages: room.messages,
  questions: room.questions,
  signIn: room.openSignIn(person),
})

function act(room: LiveRoom, person: RoomPerson, { action, text }: SaidOnLine) {
  if (action === 'say') return room.say(person, text)
  if (action === 'ask') return room.ask(person, text)
  return room.sign(person, text)
}

/**
 * The line between a room and the stand-ins for the vendors' scripts and the phone's plug-ins. It tells how the room
 * stands, then what happens there, and takes what the person says.
 */
export const attachLine = (data: PlatformData) => (server: HttpServer) => {
  const sockets = new WebSocketServer({ noServer: true })
  /** What was said, by its mark: a line that broke before the answer says it again. */
  const answers = new Map<string, object>()

  function open(socket: WebSocket, room: LiveRoom, person: RoomPerson) {
    const send = (frame: object) => socket.send(JSON.stringify(frame))
    room.connect(person, 1)
    send({ type: 'state', state: stateOf(room, person) })
    const stop = room.listen(send)
    socket.on('message', message => {
      const said = fromText<SaidOnLine | undefined>(String(message), undefined)
      if (!said) return
      let answer = answers.get(said.mark)
      try {
        answer ??= { type: 'answer', mark: said.mark, result: act(room, person, said) ?? {} }
      } catch (failure) {
        const errorCode = failure instanceof Refusal ? failure.errorCode : 3
        answer = { type: 'answer', mark: said.mark, errorCode }
      }
      if ('result' in answer) answers.set(said.mark, answer)
      send(answer)
    })
    socket.on('close', () => {
      stop()
      room.connect(person, -1)
    })
  }

  server.on('upgrade', (request, connection, head) => {
    if (!request.url?.startsWith(`${path}?`)) return
    const found = personOf(data, request)
    sockets.handleUpgrade(request, connection, head, socket =>
      found ? open(socket, found.room, found.person) : socket.close(1008),
    )
  })
}
