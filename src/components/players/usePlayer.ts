import { useEventListener } from '@vueuse/core'
import { onActivated, onBeforeUnmount, onDeactivated, watch } from 'vue'
import { tell } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { isPreview } from '@/commons/settings/preview'
import { rootVm } from '@/commons/rootView'
import { controlDeviceAwake } from '@/commons/shell/screen'
import { isMadeBeneath } from '@/commons/utils/useIsActive'
import { keptPosition } from './keptPosition'
import { createPlayerCore } from './playerCore'
import { tipsMap } from '@/store/study/tipsMap'
import type { MediaEngine, PlayerEmit, PlayerOptions } from './types'

interface PlayerContext {
  options: () => PlayerOptions
  emit: PlayerEmit
  isWatched?: () => boolean
  /** Videos pause when the phone is locked, audio continues. */
  hasPicture?: boolean
}

/** Asks whether the member is still there, with one of four texts. */
function askWhetherHere() {
  const number = Math.floor(Math.random() * 4) as 0 | 1 | 2 | 3
  return tell({
    message: t(tipsMap[`hangcoursemsg${number}`]),
    confirm: t(number ? tipsMap.hangcoursemsgbtn1 : tipsMap.hangcoursemsgbtn0),
  })
}

/**
 * Connects a player to its page: it pauses while the app is in the background or another page is open, and continues
 * afterwards.
 */
export function usePlayer({ options, emit, isWatched, hasPicture }: PlayerContext) {
  /** Whether it was playing before the interruption. */
  let goesOn = false
  /** The page is the one shown. */
  let isShown = !isMadeBeneath()
  const core = createPlayerCore({
    options: () => (isPreview() ? { ...options(), start: 0 } : options()),
    emit,
    position: keptPosition(options),
    isWatched,
    whenShown(play) {
      if (isShown) play()
      else goesOn = true
    },
  })
  /** The member has allowed mobile data, so it starts as soon as it has loaded. */
  let isAsked = false

  /** Offline, the position is only saved on this device. */
  function keepPositionOffline() {
    if (!rootVm.isConnectNetwork) core.keepPosition()
  }

  function interrupt() {
    goesOn ||= core.isPlaying.value
    keepPositionOffline()
    core.pause()
  }
  function goOn() {
    if (!goesOn) return
    goesOn = false
    core.continuePlay()
  }
  // Events of the phone shell: the app goes into the background or comes back.
  useEventListener(document, 'pause', hasPicture ? interrupt : keepPositionOffline)
  useEventListener(document, 'resume', goOn)
  onDeactivated(() => {
    isShown = false
    interrupt()
  })
  onActivated(() => {
    isShown = true
    core.catchUp()
    goOn()
  })

  // After a reload, playback continues at the same position. A pause is already saved on the server, where another device
  // may have continued.
  useEventListener(window, 'pagehide', () =>
    core.isPlaying.value ? core.keepPosition() : keepPositionOffline(),
  )
  onBeforeUnmount(() => {
    if (options().keepsPosition) core.keepPosition()
    else keepPositionOffline()
    controlDeviceAwake(false)
  })
  watch(core.isPlaying, controlDeviceAwake)

  watch(
    () => rootVm.$store.state.study.attachmentsPausePLay,
    isOpened => {
      if (!isOpened) return
      rootVm.$store.commit('ATTACHMENT_PAUSE_PLAY', false)
      core.pause()
    },
  )

  async function timeout() {
    if (core.engine()?.getStatus() === 'ended') return
    core.pause()
    const { courseTimeTip } = core.engine() ?? {}
    if (courseTimeTip) return void courseTimeTip()
    await askWhetherHere()
    core.continuePlay()
    emit('timeoutCallback')
  }

  return {
    pause: core.pause,
    engine: core.engine,
    /** The methods that pages call on all players. */
    exposed: {
      progressAPI: core.progressAPI,
      offlineProgressAPI: core.progressAPI,
      resetLearnTime: core.resetLearnTime,
      continuePlay: core.continuePlay,
      replayPlay: core.replayPlay,
      timeout,
      getPlayerStatus: () => core.engine()?.getStatus(),
      engine: core.engine,
    },
    keepPosition: core.keepPosition,
    /** Events that only the native player has. */
    nativeListeners: {
      timeoutCallback() {
        core.continuePlay()
        emit('timeoutCallback')
      },
      timeoutReset: () => emit('timeoutReset'),
      videoprogressflush: () => emit('flush'),
    },
    /** Listeners for the events of `WebPlayer`. */
    listeners: {
      loadeddata(engine: MediaEngine) {
        core.loaded(engine, isAsked)
        isAsked = false
      },
      play: core.played,
      pause: core.paused,
      ended: core.ended,
      timeupdate: core.timeUpdated,
      touchSeek: (isHeld: boolean) => emit('touchSeek', isHeld),
      doubleTap() {
        core.pause()
        emit('timeoutReset')
      },
      bar: (isShown: boolean) => emit('handleShowStudyBar', isShown),
    },
    /** The question about mobile data replaces the player, so its position is saved. */
    networkChanged: (isAsking: boolean) => void (isAsking && core.keepPosition()),
    allowMobileData: () => void (isAsked = true),
  }
}
