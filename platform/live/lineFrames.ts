import type { RoomQuestion, RoomSignIn } from '../../src/api/live'
import type { RoomEvent, RoomMessage } from './room'

/** How a room stands when somebody's line opens. */
export interface LineState {
  uid: string
  name: string
  isMuted: boolean
  isAllMuted: boolean
  isPaused: boolean
  slide: number
  announcement: string
  /** People in the room. */
  count: number
  messages: RoomMessage[]
  questions: RoomQuestion[]
  signIn?: RoomSignIn
}

/** What a person says. The same mark is one saying, however often it arrives. */
export interface SaidOnLine {
  mark: string
  action: 'say' | 'ask' | 'sign'
  /** For a sign-in its id. */
  text: string
}

export type LineFrame =
  | { type: 'state'; state: LineState }
  | { type: 'answer'; mark: string; result?: RoomMessage; errorCode?: number }
  | RoomEvent
