import type { VideoSource } from '@/api/courseStudy'
import type { CourseRule } from '@/store/persistence'

export type MediaStatus = 'loading' | 'playing' | 'pause' | 'ended' | 'error'

/** What a player asks of whatever really plays: the browser's media element, or a player of the phone shell. */
export interface MediaEngine {
  /** Seconds; 0 while unknown. */
  duration(): number
  /** Reads the position; with a value it moves there first. */
  currentTime(seconds?: number): number
  seek(seconds: number): void
  play(): void
  pause(): void
  getStatus(): MediaStatus
  /** For engines that ask by themselves whether somebody is there. */
  courseTimeTip?(): void
  /** For engines that have to know when the catalogue over their picture is gone. */
  closeCourseCatalog?(): void
  /** For engines that draw the learned stretches themselves: intervals as JSON text. */
  updateCompletedProgress?(intervals: string): void
}

/** What a page says of the media it wants to play. */
export interface PlayerOptions {
  sources: { src: string; type?: string }[]
  /** All definitions, for engines that let the member choose one. */
  sourcesList?: VideoSource[]
  type?: string
  /** Bytes, for the question before mobile data is used. */
  size?: number
  /** Seconds to start from. At or beyond the end it counts as 0. */
  start?: number | string
  /** Plays as soon as it can, unless this is false. */
  autoplay?: boolean
  imgCover?: string
  poster?: string
  /** Shown by the audio player. */
  name?: string
  /** The place where the member stopped is kept for this file, else for this resource, of this course. */
  attachmentId?: string
  resourceId?: string
  courseId?: string
  totalTime?: number
  /** Learned intervals as JSON text, for engines that draw them. */
  completedLocation?: string
  useNewRule?: boolean
  courseRule?: CourseRule
  changeDurationTime?: number
  aloneSpeed?: number
  needM3U8Token?: string
  /** Another player of the same media goes on where this one stops. */
  keepsPosition?: boolean
  /** Height of the player in its page. */
  customHeight?: string
  id?: string
}

/** Whole seconds: played since the count began, position, and length. */
export interface PlayerProgress {
  studyTime: number
  currentTime: number
  duration: number
}

/** What the players tell their page. */
export interface PlayerEvents {
  /** Another whole minute was played. */
  commit: []
  /** True within three seconds of the end. A jump on the progress bar is no pause. */
  pause: [isNearEnd: boolean]
  /** The phone's player asks that what was studied be sent now. It plays on. */
  flush: []
  /** It really plays now. */
  playerPlay: []
  resume: []
  playerEnded: []
  playerLoadeddata: []
  /** The position moved on while playing. */
  playerTimeupdate: [engine: MediaEngine]
  /** True while the member holds the progress bar. */
  touchSeek: [isHeld: boolean]
  /** The control bar came or went. */
  handleShowStudyBar: [isShown: boolean]
  /** The anti-idle tip was answered. */
  timeoutCallback: []
  /** The member is there: a double tap. */
  timeoutReset: []
  /** Supervised study: about once a second of play, with the position. */
  superviseTriggerTimer: [seconds: number]
}

export type PlayerEmit = <E extends keyof PlayerEvents>(event: E, ...payload: PlayerEvents[E]) => void
