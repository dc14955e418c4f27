import type Hls from 'hls.js'
import { rootVm } from '@/commons/rootView'
import { loadPart } from '@/commons/settings/lostCode'
import { isIOS } from '@/commons/utils/env'
import type { MediaEngine, MediaStatus } from './types'

/** Milliseconds after which buffering without a network counts as an error. */
const patience = 3000

const isStream = (address: string) => /\.m3u8(\?|#|$)/i.test(address)

export interface EngineEvents {
  /** Length and position are known. */
  loaded(): void
  /** Playback has really started. Called again after a pause, but not after buffering. */
  played(): void
  paused(): void
  ended(): void
  timeUpdated(): void
  statusChanged(status: MediaStatus): void
  /** Called before a stream is loaded, which waits for the promise. */
  beforeStream?(address: string): Promise<unknown> | undefined
}

/** Plays files and HLS streams in a media element. A live stream continues at the current time after a pause. */
export function createWebEngine(element: HTMLMediaElement, events: EngineEvents, isLive = false) {
  let status: MediaStatus = 'loading'
  let address = ''
  let hls: Hls | undefined
  let isPlayerMissing = false
  /** Whether the member wants it to play. */
  let isWanted = false
  let isAttached = false
  let isLoaded = false
  let isPlayed = false
  /** The member is moving the position: that counts neither as a pause nor as a start. */
  let isHeld = false
  /** Whether the network is lost. What has been loaded still plays. */
  let isCutOff = false
  let brokenAt: { position: number; isWanted: boolean } | undefined
  /** A live stream was paused, so its position is out of date. */
  let hasRested = false
  const listening = new AbortController()

  const on = (event: keyof HTMLMediaElementEventMap, listener: () => void) =>
    element.addEventListener(event, listener, { signal: listening.signal })

  function change(next: MediaStatus) {
    if (status === next) return
    status = next
    events.statusChanged(next)
  }

  function catchUp() {
    hasRested = false
    const { seekable } = element
    const edge = hls?.liveSyncPosition ?? (seekable.length ? seekable.end(seekable.length - 1) : undefined)
    if (edge && edge > element.currentTime) element.currentTime = edge
  }

  function stop() {
    if (!isPlayed) return
    isPlayed = false
    events.paused()
  }

  function fail() {
    if (status === 'error') return
    // Keep the state of the first error: a retry may fail before anything has loaded.
    brokenAt ??= { position: element.currentTime, isWanted }
    change('error')
    element.pause()
    stop()
  }

  on('loadedmetadata', () => {
    if (brokenAt) {
      if (!isLive) element.currentTime = brokenAt.position
      isWanted = brokenAt.isWanted
      brokenAt = undefined
    }
    if (status === 'loading') change('pause')
    if (isWanted) engine.play()
    if (isLoaded) return
    isLoaded = true
    events.loaded()
  })
  // Some phones load nothing before the member plays it.
  on('suspend', () => status === 'loading' && !isWanted && !element.readyState && change('pause'))
  on('play', () => {
    isWanted = true
    if (!isAttached) attach()
    if (isLive && hasRested) catchUp()
    if (status !== 'playing') change('loading')
  })
  on('playing', () => {
    // The event is delayed: it may be paused again.
    if (element.paused) return
    isHeld = false
    change('playing')
    if (isPlayed) return
    isPlayed = true
    events.played()
  })
  on('waiting', () => {
    if (isCutOff) return fail()
    change('loading')
    return setTimeout(() => status === 'loading' && !rootVm.isConnectNetwork && fail(), patience)
  })
  on('pause', () => {
    // The event is delayed: it may be playing again.
    if (!element.paused) return
    if (status !== 'error') change('pause')
    if (isHeld) return
    isWanted = false
    hasRested = true
    stop()
  })
  on('ended', () => {
    isWanted = false
    stop()
    change('ended')
    events.ended()
  })
  on('seeking', () => status === 'ended' && change('pause'))
  on('timeupdate', () => events.timeUpdated())
  on('error', () => address && fail())

  const attach = () => void attachSource().catch(fail)

  async function attachSource() {
    const wanted = address
    isAttached = true
    if (!address) return
    const isStale = () => address !== wanted || listening.signal.aborted
    const waits = isStream(address) && events.beforeStream?.(address)
    if (waits) await waits
    if (isStale()) return
    if (!isStream(address) || (isIOS && element.canPlayType('application/vnd.apple.mpegurl'))) {
      element.src = address
      return
    }
    isPlayerMissing = true
    const { default: Player } = await loadPart(() => import('hls.js'))
    isPlayerMissing = false
    if (isStale()) return
    if (!Player.isSupported()) {
      element.src = address
      return
    }
    const stream = (hls = new Player())
    let hasRecovered = false
    stream.on(Player.Events.ERROR, (_, error) => {
      if (!error.fatal) return
      console.log('stream:', error.details, error.error)
      if (error.type === Player.ErrorTypes.MEDIA_ERROR && !hasRecovered) {
        hasRecovered = true
        stream.recoverMediaError()
      } else if (status === 'playing') isCutOff = true
      else fail()
    })
    stream.loadSource(address)
    stream.attachMedia(element)
  }

  function detach() {
    hls?.destroy()
    hls = undefined
  }

  const engine = {
    element,
    duration: () => (Number.isFinite(element.duration) ? element.duration : 0),
    currentTime(seconds?: number) {
      if (seconds !== undefined) element.currentTime = seconds
      return element.currentTime
    },
    seek: (seconds: number) => void (element.currentTime = seconds),
    play() {
      isWanted = true
      if (status === 'error') return engine.retry()
      // If the browser refuses, the play button stays visible.
      element.play().catch(error => {
        console.log('play:', error.name)
        if (error.name === 'NotAllowedError') isWanted = false
        if (element.paused && !isHeld) stop()
      })
    },
    pause() {
      isWanted = false
      element.pause()
    },
    getStatus: () => status,
    /** Whether the player's own code could not be loaded, which is no error of the file. */
    isPlayerMissing: () => isPlayerMissing,

    /** The member starts to move the position. Returns whether it was playing. */
    hold(): boolean {
      isHeld = isPlayed
      if (isHeld) element.pause()
      return isHeld
    },
    release(seconds: number) {
      // At the very end, playback would start again from the beginning.
      element.currentTime = Math.min(seconds, Math.max(0, engine.duration() - 0.2))
      if (isHeld) engine.play()
      isHeld = false
    },

    load(next: string) {
      detach()
      address = next
      isLoaded = false
      isPlayed = false
      isWanted = false
      isCutOff = false
      brokenAt = undefined
      // Without preloading, the source is only set when it is played.
      const waits = element.preload === 'none'
      change(waits ? 'pause' : 'loading')
      if (waits) isAttached = false
      else attach()
    },
    /** The network is back. */
    reconnected: () => void ((isCutOff || status === 'error') && engine.retry()),
    /** Continues where the connection was interrupted. */
    retry() {
      isCutOff = false
      if (status !== 'error') return hls?.startLoad()
      if (brokenAt) brokenAt.isWanted ||= isWanted
      change('loading')
      detach()
      attach()
    },
    destroy() {
      stop()
      listening.abort()
      detach()
      element.removeAttribute('src')
      element.load()
    },
  }
  return engine satisfies MediaEngine
}

export type WebEngine = ReturnType<typeof createWebEngine>
