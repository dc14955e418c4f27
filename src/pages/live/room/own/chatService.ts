import { dateFormat } from '@/commons/formats/time'
import type { Role, Talk } from '../talk'
import { vendorScript } from '../vendorScripts'

/** A message of the chat service: somebody's words, or a notice that somebody may no longer speak, or may again. */
export interface ChatServiceMessage {
  messageUId?: string
  objectName?: string
  senderUserId?: string | number
  sentTime?: number
  content: {
    extra?: string
    contentText?: string
    name?: string
    portrait?: string
    role?: Role
    message?: string | { content: { contentText: string; name: string } }
  }
}

interface ChatScript {
  init(onMessage: (message: ChatServiceMessage) => void): void
  connect(token: string, chatroomId: string, onJoined: () => void): void
  send(text: string): Promise<void>
  exitRoom(chatroomId: string): void
}
declare global {
  interface Window {
    LiveChatService?: ChatScript
  }
}

interface ChatRoom {
  token: string
  id: string
  /** The member's own id there. */
  userId: () => string
  /** The name of somebody who is in the room. */
  nameOf: (userId: string) => string | undefined
}

/** Joins a chat room and tells the talk what is said there. */
export async function joinChat({ token, id, ...room }: ChatRoom, talk: Talk) {
  await vendorScript('chat')
  const script = window.LiveChatService!
  script.init(message => receive(message, talk, room))
  await new Promise<void>(resolve => script.connect(token, id, resolve))
  return { say: script.send, leave: () => script.exitRoom(id) }
}

/** Tells the talk what the service brings. What somebody said is the answer. */
export function receive(
  { messageUId, objectName, senderUserId, sentTime, content }: ChatServiceMessage,
  talk: Talk,
  { userId, nameOf }: Pick<ChatRoom, 'userId' | 'nameOf'>,
) {
  const { extra } = content
  if (extra === 'ban' || extra === 'remove') {
    const notice = JSON.parse(String(content.message)) as { userId?: string }
    const isMuted = extra === 'ban'
    if (!notice.userId) talk.muted('all', isMuted)
    else if (String(notice.userId) === String(userId())) talk.muted('self', isMuted)
    else {
      const name = nameOf(notice.userId)
      if (name) talk.notice(isMuted ? 'lkh.client.live.otherMuted' : 'lkh.client.live.otherFree', name)
    }
    return undefined
  }
  if (objectName !== 's:person') return undefined
  // Somebody can speak, so not everybody is muted.
  talk.mute.all = false
  const said = typeof content.message === 'object' ? content.message.content : content
  const message = {
    id: messageUId ?? `${senderUserId}-${sentTime}`,
    // The phone's room may write it as a number.
    senderId: String(senderUserId ?? ''),
    name: said.name,
    portrait: content.portrait,
    role: content.role,
    text: said.contentText ?? '',
    time: dateFormat(sentTime, 'H:i'),
  }
  talk.hear(message)
  return message
}
