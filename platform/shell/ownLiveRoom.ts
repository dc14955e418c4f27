/*
 * Plays the phone's own live room: it fetches the live, joins it, shows the picture and turns the
 * frames of a room line into numbered JSON events for the page. `start` leaves the previous room
 * first, and `leave` closes both line and view. Module variables hold the current room, so there
 * is one at a time. The iPhone functions lead to the same code.
 */
import type { Gensee, RoomParams } from '../../src/api/live'
import type { RoomMessage } from '../live/room'
import { spoken } from '../live/scripts/chatMessages'
import { openLine, type RoomLine } from '../live/scripts/roomLine'
import { openLiveView } from './liveView'

type Say = (answer: unknown) => void

/**
 * Does nothing until a room is open. `start` replaces it once line and view exist, and `leave`
 * resets it, so a second call closes nothing twice.
 */
let close = () => undefined as void
/** Counts the openings: one that has been overtaken opens nothing. */
let opening = 0
let line: RoomLine | undefined

/**
 * Throws the parsed body of a refusal, not an `Error`, so that `start` can read its `errorCode`.
 */
const post = async <T>(url: string, form: Record<string, string>): Promise<T> => {
  const reply = await fetch(url, { method: 'POST', body: new URLSearchParams(form) })
  if (!reply.ok) throw await reply.json()
  return reply.json()
}

const roomIsFull = 100020

/** Opens the room that the bean describes, and tells the page with numbered events what happens there. */
async function start([text]: string[], say: Say) {
  // `leave` raises the counter, and only then is the number taken. If a second start raises it
  // from 1 to 2 while the first still waits, the first finds 1 and stops.
  leave()
  const own = opening
  const bean = JSON.parse(text!)
  const tell = (code: number, data: unknown) => say(JSON.stringify({ code, data }))
  const live: Gensee = await (await fetch(`${bean.detailUrl}/${bean.genseeId}`)).json()
  tell(1, live)
  // Event 1 goes out before this check, so the page learns about a live that cannot be entered,
  // too.
  if (live.status !== 2 || own !== opening) return
  let joined: RoomParams
  try {
    joined = await post<RoomParams>(bean.joinUrl, {
      id: live.webCastId!,
      userId: bean.uid,
      nickname: bean.nickName,
    })
  } catch (refusal) {
    const { errorCode } = refusal as { errorCode?: number }
    return tell(0, errorCode === roomIsFull ? '直播间人数已满，请稍后再来' : '直播间暂时无法进入')
  }
  if (own !== opening) return
  const { userBanned, bannedTalk, uuid, whiteToken } = joined
  tell(4, { userBanned, bannedTalk })
  const view = openLiveView()
  // The page is told only of a change. A first state with slide 0 gives no event 6, while slide 3
  // gives one and a repeated 3 gives none.
  let slide = 0
  /** The lecturer shows something: the page turns to it. */
  function turnTo(shown: number) {
    if (shown !== slide) tell(6, { uuid, whiteToken })
    slide = shown
  }
  let muted = { isGlobal: false, isBanned: false }
  const opened = (line = openLine({ token: joined.rongcloudToken, roomid: joined.chatroomId }, frame => {
    const said = (message: RoomMessage) => tell(3, spoken(message))
    if (frame.type === 'state') {
      frame.state.messages.forEach(said)
      turnTo(frame.state.slide)
      muted = { isGlobal: frame.state.isAllMuted, isBanned: frame.state.isMuted }
      tell(5, muted)
    }
    if (frame.type === 'message') said(frame.message)
    // A mute without a `uid` concerns the whole room, one with a `uid` a single member. Those of
    // other members are passed over, and event 5 carries both flags whichever has changed.
    if (frame.type === 'mute' && (!frame.uid || frame.uid === joined.userId)) {
      muted[frame.uid ? 'isBanned' : 'isGlobal'] = frame.isMuted
      tell(5, muted)
    }
    if (frame.type === 'slide') turnTo(frame.slide)
    if (frame.type === 'status' && frame.status === 5) {
      // The room is closed before the page hears of its end. `tell` still works afterwards, as it
      // needs neither line nor view.
      leave()
      tell(0, '直播已结束')
    }
  }))
  close = () => {
    opened.close()
    view.close()
  }
}

function leave() {
  opening++
  close()
  close = () => undefined
}

export const ownLiveRoom = {
  start: (args: string[], say: Say) => void start(args, say),
  leave,
  sendChatmsg: ([text]: string[]) => void line?.send('say', text!).catch(() => undefined),
  display: () => undefined,
  qnrtcShare: () => undefined,
  startAppBusiness: () => undefined,
}

/** The same as functions of an iPhone, whose clipboard is one of them, too. */
export const liveFunctions: Record<string, (args: any, say: Say) => unknown> = {
  openLive: ownLiveRoom.start,
  closeLive: leave,
  // The iPhone passes the text first and the function's name second. Names other than
  // `sendMessage:` do nothing.
  execLiveFunctions: ([text, name]) =>
    name === 'sendMessage:' ? ownLiveRoom.sendChatmsg([text]) : undefined,
  showShareBottomPopView: () => undefined,
  loadLive: () => undefined,
  pasteboardSet: text => navigator.clipboard.writeText(text).then(() => ''),
}
