import type { RoomMessage } from '../room'

/** What somebody said, as the chat service writes it. */
export const spoken = ({ id, uid, name, text, time, portrait, role }: RoomMessage) => ({
  messageUId: id,
  objectName: 's:person',
  senderUserId: uid,
  sentTime: time,
  content: { contentText: text, name, portrait, role },
})
