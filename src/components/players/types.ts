import type { VideoSource } from '@/api/courseStudy'
import type { CourseRule } from '@/store/persistence'

export type MediaStatus = 'loading' | 'playing' | 'pause' | 'ended' | 'error'

/** What a player needs from the browser's media element or the native player. */
export interface MediaEngine {
  /** Seconds; 0 while unknown. */
  duration(): number
  /** Returns the position. With a value, changes it first. */
  currentTime(seconds?: number): number
  seek(seconds: number): void
  play(): void
  pause(): void
  getStatus(): MediaStatus
  /** For players that ask themselves whether the member is still there. */
  courseTimeTip?(): void
  /** For players that need to know when the list of sections above them is closed. */
  closeCourseCatalog?(): void
  /** For players that show the studied parts themselves: intervals as JSON text. */
  updateCompletedProgress?(intervals: string): void
}

/** The media that a page wants to play, and options. */
export interface PlayerOptions {
  sources: { src: string; type?: string }[]
  /** All resolutions, for players in which the member can choose one. */
  sourcesList?: VideoSource[]
  type?: string
  /** In bytes, for the question whether to use mobile data. */
  size?: number
  /** The start position in seconds. After the end it counts as 0. */
  start?: number | string
  /** Starts automatically, unless this is false. */
  autoplay?: boolean
  imgCover?: string
  poster?: string
  /** Shown by the audio player. */
  name?: string
  /** The position is saved by this id, or else by the resource's, and by course. */
  attachmentId?: string
  resourceId?: string
  courseId?: string
  totalTime?: number
  /** The studied parts as JSON text, for players that show them. */
  completedLocation?: string
  useNewRule?: boolean
  courseRule?: CourseRule
  changeDurationTime?: number
  aloneSpeed?: number
  needM3U8Token?: string
  /** Another player of the same media continues where this one stops. */
  keepsPosition?: boolean
  /** Height of the player in its page. */
  customHeight?: string
  id?: string
}

/** In whole seconds: the played time since the last reset, the position, and the length. */
export interface PlayerProgress {
  studyTime: number
  currentTime: number
  duration: number
}

/** What the players tell their page. */
export interface PlayerEvents {
  /** Another full minute was played. */
  commit: []
  /** True within three seconds of the end. Not emitted while the member moves the position. */
  pause: [isNearEnd: boolean]
  /** The native player asks to send the studied time now. It continues to play. */
  flush: []
  /** Playback has really started. */
  playerPlay: []
  resume: []
  playerEnded: []
  playerLoadeddata: []
  /** The position moved on while playing. */
  playerTimeupdate: [engine: MediaEngine]
  /** True while the member moves the position. */
  touchSeek: [isHeld: boolean]
  /** The controls were shown or hidden. */
  handleShowStudyBar: [isShown: boolean]
  /** The member has answered whether they are still there. */
  timeoutCallback: []
  /** A double tap: the member is still there. */
  timeoutReset: []
  /** For supervised study: about once a second, with the position. */
  superviseTriggerTimer: [seconds: number]
}

export type PlayerEmit = <E extends keyof PlayerEvents>(event: E, ...payload: PlayerEvents[E]) => void
