/*
 * Joins a live room through window.VhallSDK and ties it to a Talk. What the room reports becomes
 * the talk's messages, questions, silences and sign-ins, while the online count, announcements and
 * the end go to the events. The join data and the script load side by side; the listeners are set
 * before talk.enter hands over the ways to speak, ask, sign and leave.
 */
import { liveAPI, roomStatus } from '@/api/live'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { Answer, Role, Talk } from '../room/talk'
import { vendorScript } from '../room/vendorScripts'
import { rootVm } from '@/commons/rootView'
import { typedText } from '@/commons/texts/typedText'

/** What the second supplier's room shows besides picture and talk. */
export interface VhallEvents {
  online(count: number): void
  announced(text: string): void
  over(): void
}

/** A message or question as that room writes it. */
interface MessageItem {
  /** Some rooms name their messages, and who wrote them. */
  id?: string
  account_id?: string
  /** 1: a notice of the room. */
  msgType?: number
  avatar?: string
  nick_name: string
  user_role?: Role
  date_time?: string
  created_at?: string
  /** HTML. */
  content: string
  img_urls?: string[]
  subs?: { nick_name: string; role_name: Role; created_at: string; is_open: number; content: string }[]
}

interface VhallInstance {
  doc: { zoomIn(): void; zoomOut(): void }
  on(event: string, listener: (data: any) => void): void
  sendChat(text: string): Promise<void>
  sendQuestion(text: string): Promise<void>
  sendSign(signId: string): Promise<void>
  destroy(): void
}
declare global {
  interface Window {
    VhallSDK?: new (options: object) => VhallInstance
  }
}

/** The room's script finds its places by these. */
export const places = { video: 'eVhallVideo', document: 'eVhallDocument' }

/** Opens a room with what the server has signed for the member. */
function VHSDKInstance(join: object): VhallInstance {
  // The constructor comes with the vendor script, so that must have loaded first. The join data is
  // spread before the settings, so these win over equal names in it.
  return new window.VhallSDK!({
    ...join,
    docContent: `#${places.document}`,
    videoContent: `#${places.video}`,
    plugins: ['chat', 'doc', 'player', 'interactTools'],
    x5_video_fullscreen: true,
    x5_video_type: true,
    sign_type: 0,
  })
}

/** The member's picture, unless it is the supplier's own default. */
const portraitOf = ({ avatar = '' }: MessageItem) => (avatar.includes('static/images') ? '' : avatar)
/**
 * Takes the first five characters of date_time, or of created_at where that is missing: "19:30:05"
 * gives "19:30". With neither, the time is empty.
 */
const timeOf = ({
  date_time: time,
  created_at: created = '',
}: Pick<MessageItem, 'date_time' | 'created_at'>) => (time ?? created).slice(0, 5)

/**
 * Without an id, the name, the times and the content joined by commas serve as one, so the same
 * message gets the same id whenever it is computed.
 */
const idOf = ({ id, nick_name: name, date_time: time, created_at: created, content }: MessageItem) =>
  id ?? [name, time, created, content].join()

/**
 * Turns one entry of a question's subs into an answer. An is_open of 1 makes it public; with 0,
 * isPrivate is true.
 */
const answerOf = ({
  nick_name,
  role_name,
  created_at,
  is_open,
  content,
}: NonNullable<MessageItem['subs']>[0]): Answer => ({
  name: nick_name,
  role: role_name,
  text: content,
  time: timeOf({ created_at }),
  isPrivate: is_open !== 1,
})

export async function joinVhallRoom(liveId: string, talk: Talk, events: VhallEvents) {
  const [{ body: join }] = await Promise.all([
    request(pathWith(liveAPI.vhallJoin, { id: liveId })),
    vendorScript('vhall'),
  ])
  // The member may have left while the two requests ran. A room opened now would never be
  // destroyed, as leave is only handed over at the end.
  if (talk.isLeft()) return
  const room = VHSDKInstance(join)
  const ownName = rootVm.global.currentUser?.fullName
  // An item without account_id counts as the member's own when its name equals theirs. ownId is
  // read for each item, because the ready event sets it later.
  const writerOf = ({ account_id: id, nick_name: name }: MessageItem) =>
    id ?? (name === ownName ? talk.ownId.value : name)
  room.on('ready', ({ account_id: id }: { account_id: string }) => (talk.ownId.value = id))
  room.on('chat', (item: MessageItem) =>
    talk.hear({
      id: idOf(item),
      isNotice: item.msgType === 1,
      senderId: writerOf(item),
      name: item.nick_name,
      portrait: portraitOf(item),
      role: item.user_role,
      text: typedText(item.content),
      html: item.content,
      pictures: item.img_urls,
      time: timeOf(item),
    }),
  )
  room.on('question', (item: MessageItem) =>
    talk.hearQuestion({
      id: idOf(item),
      askerId: writerOf(item),
      name: item.nick_name,
      text: typedText(item.content),
      html: item.content,
      time: timeOf(item),
      answers: item.subs?.map(answerOf) ?? [],
    }),
  )
  // Each flag is passed on only where the event carries it: { all: false } changes the silence for
  // all and leaves the member's own as it was.
  room.on('disableChat', ({ all, self }: { all?: boolean; self?: boolean }) => {
    if (all !== undefined) talk.silenced('all', all)
    if (self !== undefined) talk.silenced('self', self)
  })
  room.on('sign', ({ sign_id: id, title, sign_show_time: time }) => (talk.signIn.value = { id, title, time }))
  room.on('online', events.online)
  room.on('announcement', events.announced)
  room.on('status', (status: number) => status === roomStatus.over && events.over())

  // Draws the document at its size.
  room.doc.zoomIn()
  room.doc.zoomOut()
  // What is said goes through showOwn, with the sending as a callback; a question is sent
  // directly.
  talk.enter({
    say: text => talk.showOwn(text, () => room.sendChat(text)),
    ask: text => room.sendQuestion(text),
    sign: id => room.sendSign(id),
    leave: () => room.destroy(),
  })
}
