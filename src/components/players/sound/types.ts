import type { MediaStatus, PlayerOptions } from '../types'

/** The state of an audio player, and its controls. */
export interface Sound {
  status: MediaStatus
  /** Seconds. */
  position: number
  duration: number
  isMuted: boolean
  toggle(): void
  pause(): void
  seek(seconds: number): void
  mute(): void
}

export type SoundOptions = Omit<PlayerOptions, 'sources'> & {
  src: string
  /** Shown by the record player. */
  title?: string
  /** Pixels of the player's area. */
  height?: number
}
