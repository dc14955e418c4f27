import { readonly, ref } from 'vue'
import { countPlayTime } from './playTime'
import type { MediaEngine, PlayerEmit, PlayerOptions, PlayerProgress } from './types'

/** A pause in these last seconds counts as the end. */
const lastSeconds = 3

/** Pauses within this time in milliseconds count as one. */
const onePause = 1000

/** Passes events on, but ignores repeated pauses. */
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

/** The position, stored outside the player. */
export interface KeptPosition {
  read(): number
  write(seconds: number): void
  forget(): void
}

interface Core {
  options: () => PlayerOptions
  emit: PlayerEmit
  position: KeptPosition
  /** Supervised study needs an event about once a second. */
  isWatched?: () => boolean
  /** Calls `play` when nothing covers the player's page. */
  whenShown?: (play: () => void) => void
}

/** What all players have in common: they count the played time, emit events, and continue at the saved position. */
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

    /** The media has loaded. `isAsked` means that the member has tapped "play", so it starts whatever the options say. */
    loaded(loadedEngine: MediaEngine, isAsked = false) {
      engine = loadedEngine
      emit('playerLoadeddata')
      const start = whole(position.read()) || whole(Number(options().start))
      // The native player may report the length later; until then it is 0.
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
      // After the event, as the page still reads the count.
      if (left <= lastSeconds) playTime.reset()
    },
    ended: () => emit('playerEnded'),

    /** Saves the position for a new player. */
    keepPosition() {
      const seconds = engine?.currentTime()
      if (seconds) position.write(seconds)
    },
    /** Continues where another player has stopped. */
    catchUp() {
      const seconds = position.read()
      if (!engine || !seconds) return
      engine.seek(seconds)
      position.forget()
    },
    /** `undefined` until a player has loaded. */
    progressAPI: (): PlayerProgress | undefined =>
      engine && {
        studyTime: playTime.seconds(),
        currentTime: whole(engine.currentTime()),
        duration: whole(engine.duration()),
      },
    /** With `seconds` it only subtracts these: what was played during the request still counts. */
    resetLearnTime: (seconds?: number) => playTime.reset(seconds),
    continuePlay: play,
    pause: () => engine?.pause(),
    replayPlay() {
      engine?.seek(0)
      play()
    },
  }
}
