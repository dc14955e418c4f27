/*
 * Plays the vendor's live room for both systems. `start` fetches the live, opens a view and a
 * line, and turns each frame into numbered JSON events. What differs between Android and iPhone
 * lies in a `Forms` object that is handed to `start`; the flow is shared. The current line and the
 * way to close it are module state, which the sending and leaving actions use.
 */
import type { Gensee, RoomQuestion } from '../../src/api/live'
import type { RoomMessage } from '../live/room'
import { openLine, type RoomLine } from '../live/scripts/roomLine'
import { openLiveView } from './liveView'

type Say = (answer: unknown) => void
/**
 * A question gives a list because a system may need several events for it: `start` sends one event
 * 4 for each item.
 */
type Forms = {
  chat(message: RoomMessage, isOwn: boolean): object
  question(question: RoomQuestion, isOwn: boolean): object[]
}

/**
 * Cuts milliseconds down to whole seconds and writes them as text: 1999 becomes '1'.
 */
const seconds = (time: number) => String(Math.floor(time / 1000))

/** Each system writes messages and questions in its own way. */
const android: Forms = {
  chat: ({ uid, name, text, time }) => ({
    userInfo: { name, id: uid },
    chatMsg: text,
    sendTime: seconds(time),
  }),
  // Question and answer share one item. While there is no answer, its time is '0' and its text and
  // name are undefined, which JSON leaves out.
  question: ({ id, nickname, content, time, answer }) => [
    {
      strQuestionId: id,
      strQuestionOwnerName: nickname,
      strQuestionContent: content,
      dwQuestionTime: seconds(time),
      dwAnswerTime: answer ? seconds(answer.time) : '0',
      strAnswerContent: answer?.content,
      strAnswerOwnerName: answer?.name,
    },
  ],
}
const ios: Forms = {
  chat: ({ uid, name, text, time }, isOwn) => ({
    sendSuc: isOwn ? '1' : '0',
    senderName: name,
    content: text,
    senderUserID: uid,
    sendTime: seconds(time),
  }),
  // An answered question becomes two items with the same `questionId`: first `isQuestion` 1 with
  // the time of asking, then `isQuestion` 0 with the answer's time, name and text. An open one
  // gives only the first.
  question({ id, nickname, content, time, answer }, isOwn) {
    const common = {
      sendSuc: isOwn ? '1' : '0',
      questionId: id,
      isCanceled: 0,
      ownerName: nickname,
      qContent: content,
    }
    const asked = { question: { ...common, isQuestion: 1, time: seconds(time) } }
    if (!answer) return [asked]
    const { name, content: rContent } = answer
    return [
      asked,
      { question: { ...common, isQuestion: 0, time: seconds(answer.time), resName: name, rContent } },
    ]
  },
}

let line: RoomLine | undefined
let close = () => undefined as void
/** Counts the openings: one that has been overtaken opens nothing. */
let opening = 0
function leave() {
  opening++
  close()
  close = () => undefined
}

/** The list that the page starts the vendor's room with; only these places matter here. */
const place = { detailUrl: 1, liveId: 3, uid: 14 } as const

/**
 * Takes the forms first, so that each system gets its own starter. The counter is read after
 * `leave` has raised it; a later start or leave makes the numbers differ.
 */
const start = (forms: Forms) => async (args: string[], say: Say) => {
  leave()
  const turn = opening
  const tell = (code: number, data?: unknown) => say(JSON.stringify({ code, data }))
  const reply = await fetch(args[place.detailUrl]!)
  if (!reply.ok) return tell(0, '直播暂时无法观看')
  const live: Gensee = await reply.json()
  tell(1, live)
  // Event 1 has gone out already, so the page knows the live even where no room opens. The counter
  // is compared after the last wait, and from here to `close` the code runs without a break.
  if (live.status !== 2 || turn !== opening) return undefined
  const uid = args[place.uid]!
  const view = openLiveView([
    ['返回', () => tell(5)],
    ['分享', () => tell(6)],
    ['收藏', () => tell(7)],
  ])
  const said = (message: RoomMessage) => tell(3, forms.chat(message, message.uid === uid))
  const asked = (question: RoomQuestion) =>
    forms.question(question, question.userId === uid).forEach(item => tell(4, item))
  const own = (line = openLine({ uid, roomid: live.webCastId! }, frame => {
    if (frame.type === 'state') {
      const { messages, questions, isAllMuted, isMuted } = frame.state
      messages.forEach(said)
      questions.forEach(asked)
      // Each flag goes out under two codes: 12 and 13 for this member, 14 and 15 for the whole
      // room. The state sends all four, a later mute only the pair it concerns.
      tell(12, isMuted)
      tell(13, isMuted)
      tell(14, isAllMuted)
      tell(15, isAllMuted)
    }
    if (frame.type === 'message') said(frame.message)
    if (frame.type === 'question') asked(frame.question)
    if (frame.type === 'mute' && (!frame.uid || frame.uid === uid))
      for (const code of frame.uid ? [12, 13] : [14, 15]) tell(code, frame.isMuted)
    if (frame.type === 'signIn') {
      const { id } = frame.signIn
      const button = view.add('签到', () => {
        // Signs in on the line of this opening, not on whatever `line` holds by then. The button
        // goes at once, while event 10 waits until the line has taken the sign-in.
        void own.send('sign', id).then(() => tell(10, '签到成功'))
        button.remove()
      })
    }
    if (frame.type === 'status' && frame.status === 5) {
      leave()
      tell(0, '直播已结束')
    }
  }))
  close = () => {
    own.close()
    view.close()
  }
  return undefined
}

/**
 * Reads `line` at the moment of sending, so the same function serves each room that is opened.
 * Before the first one it does nothing, and a failed sending is not told to the page.
 */
const send =
  (action: 'say' | 'ask') =>
  ([text]: string[]) =>
    void line?.send(action, text!).catch(() => undefined)

/** Plays the vendor's live room of an Android phone. */
export const vendorLiveRoom = {
  startLive: (args: string[], say: Say) => void start(android)(args, say),
  leaveLive: leave,
  chatLive: send('say'),
  qaLive: send('ask'),
  getCollect: () => undefined,
  toast: () => undefined,
  hideDoc: () => undefined,
  vod: () => undefined,
}

/** The same on an iPhone. */
export const iosLiveRoom: Record<string, (args: any, say: Say) => unknown> = {
  openGensee: (args, say) => void start(ios)(args, say),
  sendMessageForAll: send('say'),
  sendQA: send('ask'),
  backwardAction: ([word]) => (word === 'leave' ? leave() : undefined),
}
