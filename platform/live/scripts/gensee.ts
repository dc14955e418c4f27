/*
 * Puts a GS object on the window whose join fills an element with a video and, for a live, opens a
 * line into the room. Frames from the line become named events with one listener each, and what
 * the user says goes back over the same line. A replay plays from its own address without a line,
 * so it tells no events. Listeners can be bound only on what join returns, and an event told
 * before its listener is bound is dropped.
 */
import { showLive, showReplay } from './film'
import { openLine } from './roomLine'
import type { RoomQuestion } from '../../../src/api/live'
import type { GenseeQuestion } from '../../../src/pages/live/room/gensee/genseeRoom'

interface Join {
  uid: string
  room: string
  video: Element | null
  /** Instead of what is on air. */
  replay?: string
}

const seconds = (time: number) => Math.floor(time / 1000)
/**
 * Times come in milliseconds and leave in whole seconds, so 5999 becomes 5. Without an answer,
 * answerBy is empty and the other two answer fields are undefined.
 */
const questionItem = ({ nickname, content, time, answer }: RoomQuestion): GenseeQuestion => ({
  question: content,
  submitor: nickname,
  submitTime: seconds(time),
  answer: answer?.content,
  answerBy: answer?.name ?? '',
  answerTime: answer && seconds(answer.time),
  isCanceled: false,
})

/** Plays the vendor's web room: its picture, and a channel for what is said. */
const GS = {
  join({ uid, room, video, replay }: Join) {
    const listeners = new Map<string, (data: unknown) => void>()
    const tell = (event: string, data: unknown) => listeners.get(event)?.(data)
    const player = replay ? showReplay(video, replay) : showLive(video)
    const line = replay
      ? undefined
      : openLine({ uid, roomid: room }, frame => {
          // The state comes again after each reconnect, so listeners hear earlier messages and
          // questions a second time.
          if (frame.type === 'state') {
            for (const message of frame.state.messages) tell('chat', message)
            for (const question of frame.state.questions) tell('question', questionItem(question))
            tell('ban', { isAll: true, isBanned: frame.state.isAllMuted })
            tell('ban', { isAll: false, isBanned: frame.state.isMuted })
            if (frame.state.signIn) tell('sign', frame.state.signIn)
          }
          if (frame.type === 'message') tell('chat', frame.message)
          if (frame.type === 'question') tell('question', questionItem(frame.question))
          // A mute without a uid is for the whole room; one with a uid counts only for the user
          // who joined here.
          if (frame.type === 'mute' && (!frame.uid || frame.uid === uid))
            tell('ban', { isAll: !frame.uid, isBanned: frame.isMuted })
          if (frame.type === 'signIn') tell('sign', frame.signIn)
          if (frame.type === 'status') tell('status', frame.status)
        })
    const actions = { submitChat: 'say', submitQuestion: 'ask', submitSign: 'sign' } as const
    return {
      /** `done` hears why the room refused, or nothing. */
      send(command: keyof typeof actions, { content }: { content: string }, done: (error?: object) => void) {
        line?.send(actions[command], content).then(() => done(), done)
      },
      bind: (event: string, listener: (data: unknown) => void) => void listeners.set(event, listener),
      leave() {
        line?.close()
        player.remove()
      },
    }
  },
}
Object.assign(window, { GS })
