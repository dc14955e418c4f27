/*
 * Puts a `LiveChatService` on the window that turns the frames of a room's line into chat messages
 * for one receiver. `init` must come before `connect`, or the messages go nowhere.
 */
import { spoken } from './chatMessages'
import { openLine, type RoomLine } from './roomLine'

type Receive = (message: object) => void

let receive: Receive = () => undefined
let line: RoomLine | undefined

/**
 * An empty `userId` stands for everybody.
 */
const notice = (isMuted: boolean, userId = '') => ({
  objectName: 's:notice',
  content: {
    extra: isMuted ? 'ban' : 'remove',
    message: JSON.stringify({ userId, status: Number(isMuted) }),
  },
})

/** Plays the chat service of live rooms: whoever has a token joins a chat room, and hears what is said there. */
const LiveChatService = {
  init(onMessage: Receive) {
    receive = onMessage
  },
  connect(token: string, chatroomId: string, onJoined: () => void) {
    // Only one line is open at a time, so nobody hears a message twice.
    line?.close()
    line = openLine({ token, roomid: chatroomId }, frame => {
      if (frame.type === 'state') {
        const { messages, isAllMuted, isMuted, uid } = frame.state
        // Old messages first, then both mutes, so that all is known when `onJoined` runs.
        for (const message of messages) receive(spoken(message))
        receive(notice(isAllMuted))
        receive(notice(isMuted, uid))
        onJoined()
      }
      if (frame.type === 'message') receive(spoken(frame.message))
      if (frame.type === 'mute') receive(notice(frame.isMuted, frame.uid))
    })
  },
  send: (text: string) => line?.send('say', text) ?? Promise.reject({ errorCode: 0 }),
  exitRoom(_chatroomId: string) {
    line?.close()
    line = undefined
  },
}
Object.assign(window, { LiveChatService })
