import { readonly, ref } from 'vue'
import { countPlayTime } from './playTime'
import type { MediaEngine, PlayerEmit, PlayerOptions, PlayerProgress } from './types'

/** A pause this close to the end, in seconds, is the end. */
const lastSeconds = 3

/** Pauses closer together than this, in milliseconds, are one. */
const onePause = 1000

/** Passes events on, but not each pause of a member who taps again and again. */
export function withoutHastyPauses(emit: PlayerEmit): PlayerEmit {
  let pausedAt = 0
  return (event, ...payload) => {
    if (event === 'pause') {
      if (Date.now() - pausedAt < onePause) return
      pausedAt = Date.now()
    }
    emit(event, ...payload)
  }
}

/** Where the member stopped, kept outside the player. */
export interface KeptPosition {
  read(): number
  write(seconds: number): void
  forget(): void
}

interface Core {
  options: () => PlayerOptions
  emit: PlayerEmit
  position: KeptPosition
  /** Supervised study wants a sign of life about once a second. */
  isWatched?: () => boolean
  /** Calls `play` once nothing lies over the player's page. */
  whenShown?: (play: () => void) => void
}

/** What all players do, whichever engine plays: count, tell the page, and start where the member stopped. */
export function createPlayerCore({ options, emit, position, isWatched, whenShown = play => play() }: Core) {
  const playTime = countPlayTime(() => emit('commit'))
  const isPlaying = ref(false)
  let engine: MediaEngine | undefined
  let watchedAt = 0

  const whole = (seconds?: number) => Math.floor(seconds || 0)
  const play = () => whenShown(() => engine?.play())

  return {
    isPlaying: readonly(isPlaying),
    engine: () => engine,

    /** The media can be played. `isAsked`: the member wants it to play, whatever the options say. */
    loaded(loadedEngine: MediaEngine, isAsked = false) {
      engine = loadedEngine
      emit('playerLoadeddata')
      const start = whole(position.read()) || whole(Number(options().start))
      // The phone's player may tell the length later: 0 until then.
      const length = whole(engine.duration()) || whole(options().totalTime) || Infinity
      if (start > 0 && start < length) engine.seek(start)
      if (isAsked || (options().autoplay ?? true)) play()
    },
    played() {
      isPlaying.value = true
      playTime.start()
      watchedAt = Date.now()
      position.forget()
      emit('playerPlay')
      emit('resume')
    },
    timeUpdated() {
      if (!engine || !isPlaying.value) return
      if (engine.getStatus() !== 'playing') return playTime.rest()
      emit('playerTimeupdate', engine)
      playTime.report()
      if (!isWatched?.() || Date.now() - watchedAt < 1000) return
      watchedAt = Date.now()
      emit('superviseTriggerTimer', whole(engine.currentTime()))
    },
    paused() {
      isPlaying.value = false
      playTime.rest()
      const duration = whole(engine?.duration())
      const left = duration - whole(engine?.currentTime())
      emit('pause', duration > 0 && left <= lastSeconds)
      // After the event, so that the page still reads what was counted.
      if (left <= lastSeconds) playTime.reset()
    },
    ended: () => emit('playerEnded'),

    /** Keeps the place for an engine that is made anew. */
    keepPosition() {
      const seconds = engine?.currentTime()
      if (seconds) position.write(seconds)
    },
    /** Another player may have gone on with the same media meanwhile. */
    catchUp() {
      const seconds = position.read()
      if (!engine || !seconds) return
      engine.seek(seconds)
      position.forget()
    },
    /** Nothing before there is an engine. */
    progressAPI: (): PlayerProgress | undefined =>
      engine && {
        studyTime: playTime.seconds(),
        currentTime: whole(engine.currentTime()),
        duration: whole(engine.duration()),
      },
    /** With `seconds`, only that much is taken off: what was played while a commit was under way still counts. */
    resetLearnTime: (seconds?: number) => playTime.reset(seconds),
    continuePlay: play,
    pause: () => engine?.pause(),
    replayPlay() {
      engine?.seek(0)
      play()
    },
  }
}
