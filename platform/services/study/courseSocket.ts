/*
 * Keeps a socket open to each studying device and tells devices when another one takes over. Every
 * socket joins a room named after its member's id, so one message to the room reaches all of that
 * member's devices. While the one-device rule is on, `data.study.devices` holds the token of the
 * device that connected last, and `courseStudy` refuses commits from any other.
 */
import { Server } from 'socket.io'
import type { Platform } from '../../types'
import { redirect } from '../../core/exchange'
import { demoPage } from '../../core/page'

/**
 * The texts only label the choices on the demo page; over the socket goes just the number.
 */
const messages = {
  1002: 'Another device has taken over',
  1003: 'The course is open on another device',
  1004: 'Too many members study at once',
} as const

/** Tells a member's devices when they have to stop studying; `/demo/study` sends the messages by hand. */
export function courseSocket({ get, post, data, onServer }: Platform) {
  // One entry for each server that starts, so that the demo page can reach sockets on all of them.
  const namespaces: ReturnType<Server['of']>[] = []
  // Asked at each connection, so a changed rule applies to the next device without a restart.
  const isOneDeviceOnly = () =>
    Number((data.rules.ANTI_BRUSH_COURSE_MECHANISM as { enableUnique?: unknown })?.enableUnique) === 1

  onServer(server => {
    const study = new Server(server, {
      path: '/api/v1/ws',
      transports: ['websocket'],
      serveClient: false,
      // Other sockets stand on the same server.
      destroyUpgrade: false,
    }).of('/course-study')
    namespaces.push(study)
    study.on('connection', socket => {
      const token = String(socket.handshake.query.token)
      const member = data.sessions.memberOf(token)
      if (!member) return void socket.disconnect()
      socket.data.token = token
      socket.join(member.id)
      if (!isOneDeviceOnly()) return undefined
      data.study.devices.set(member.id, token)
      // Sockets with the same token are passed over, so two tabs of one sign-in do not push each
      // other out. `send` emits a `message` event, the same one that the demo page uses.
      for (const other of study.sockets.values())
        if (other.rooms.has(member.id) && other.data.token !== token) other.send({ type: 1002 })
      socket.on('disconnect', () => {
        // Only the current holder clears the entry. If A is replaced by B and then disconnects,
        // the entry is B's and has to stay.
        if (data.study.devices.get(member.id) === token) data.study.devices.delete(member.id)
      })
      return undefined
    })
  })

  get('demo/study', () => {
    const members = data.members.all().map(({ id, fullName }) => `<option value="${id}">${fullName}</option>`)
    const types = Object.entries(messages).map(([type, text]) => `<option value="${type}">${text}</option>`)
    return demoPage(
      'Study',
      `<form method="post"><select name="member">${members.join('')}</select>
<select name="type">${types.join('')}</select> <button>Send</button></form>
<form method="post"><input type="hidden" name="newLog" value="1"><button>New study log at the next commit</button></form>`,
    )
  })
  post('demo/study', ({ form }) => {
    // The flag holds for one commit, by whichever member comes first; that commit resets it.
    if (form.newLog) data.study.isNewLogDue = true
    else for (const study of namespaces) study.to(form.member).emit('message', { type: Number(form.type) })
    return redirect('/demo/study')
  })
}
