import { roomStatus, type RoomSignIn } from '@/api/live'
import { dateFormat } from '@/commons/formats/time'
import type { Question, Role, Talk } from '../talk'
import { vendorScript } from '../vendorScripts'

interface GenseeMessage {
  id: string
  uid: string
  name: string
  portrait: string
  role: Role
  text: string
  time: number
}

/** A question as the vendor's room writes it: again when it is answered or taken back. Times are whole seconds. */
export interface GenseeQuestion {
  question: string
  submitor: string
  submitTime: number
  answer?: string
  /** Empty while nobody has answered. */
  answerBy?: string
  answerTime?: number
  isCanceled?: boolean | number | string
}
const timeOf = (seconds = 0) => dateFormat(Number(seconds) * 1000, 'H:i:s')
const questionOf = (told: GenseeQuestion): Question => ({
  id: [told.submitor, told.submitTime, told.question].join(),
  name: told.submitor,
  text: told.question,
  time: timeOf(told.submitTime),
  isCancelled: ['1', 'true'].includes(String(told.isCanceled)),
  answers: told.answerBy
    ? [{ name: told.answerBy, text: told.answer ?? '', time: timeOf(told.answerTime) }]
    : [],
})

type Send = (command: string, payload: object, done: (refusal?: object) => void) => void

/** The channel of the vendor's web room. */
interface GenseeChannel {
  send: Send
  bind(event: string, listener: (data: any) => void): void
  leave(): void
}
declare global {
  interface Window {
    GS?: {
      join(options: { uid: string; room: string; video: Element | null; replay?: string }): GenseeChannel
    }
  }
}

interface Entry {
  uid: string
  room: string
  /** Where the vendor draws its picture. */
  video: Element | null
  /** A replay instead of what is on air. */
  replay?: string
}

/** Opens the vendor's web room and tells the talk what happens there. */
export async function joinGenseeRoom(entry: Entry, talk: Talk, over: () => void) {
  await vendorScript('gensee')
  // The member has left, or looks at another replay.
  if (!entry.video?.isConnected) return
  const channel = window.GS!.join(entry)
  talk.ownId.value = entry.uid
  channel.bind('chat', ({ id, uid, name, portrait, role, text, time }: GenseeMessage) =>
    talk.hear({ id, senderId: String(uid), name, portrait, role, text, time: dateFormat(time, 'H:i') }),
  )
  channel.bind('question', (question: GenseeQuestion) => talk.hearQuestion(questionOf(question)))
  channel.bind('ban', ({ isAll, isBanned }: { isAll: boolean; isBanned: boolean }) =>
    talk.silenced(isAll ? 'all' : 'self', isBanned),
  )
  channel.bind('sign', (signIn: RoomSignIn) => (talk.signIn.value = signIn))
  channel.bind('status', (status: number) => status === roomStatus.over && over())

  /** Waits until the vendor has taken it. */
  const send = (command: string, payload: object) =>
    new Promise<void>((resolve, reject) =>
      channel.send(command, payload, refusal => (refusal ? reject(refusal) : resolve())),
    )
  talk.enter({
    say: content => talk.showOwn(content, () => send('submitChat', { content, richtext: content })),
    ask: content => send('submitQuestion', { content }),
    sign: content => send('submitSign', { content }),
    leave: () => channel.leave(),
  })
}
