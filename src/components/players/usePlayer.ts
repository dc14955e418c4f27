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
  /** A sound goes on while the phone is locked. */
  hasPicture?: boolean
}

/** One of four tips, with its button: somebody who has not touched the screen for long is asked to. */
function askWhetherHere() {
  const number = Math.floor(Math.random() * 4) as 0 | 1 | 2 | 3
  return tell({
    message: t(tipsMap[`hangcoursemsg${number}`]),
    confirm: t(number ? tipsMap.hangcoursemsgbtn1 : tipsMap.hangcoursemsgbtn0),
  })
}

/** A player in its page: it stops when the app, an attachment or another page takes over, and goes on afterwards. */
export function usePlayer({ options, emit, isWatched, hasPicture }: PlayerContext) {
  /** It plays as soon as it may again. */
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
  /** The member allowed mobile data, so it plays as soon as it can. */
  let isAsked = false

  /** Without a network nobody else knows where the member stopped. */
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
  // The shell's own events: the app goes to the background, and comes back.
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

  // A reload goes on at the same second. Of a pause the server knows, and of what another device has played since.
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
    /** What pages call on every player. */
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
    /** What only the player of the phone app tells. */
    nativeListeners: {
      timeoutCallback() {
        core.continuePlay()
        emit('timeoutCallback')
      },
      timeoutReset: () => emit('timeoutReset'),
      videoprogressflush: () => emit('flush'),
    },
    /** For the events of `WebPlayer`. */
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
    /** The question about mobile data comes in place of the player. */
    networkChanged: (isAsking: boolean) => void (isAsking && core.keepPosition()),
    allowMobileData: () => void (isAsked = true),
  }
}
