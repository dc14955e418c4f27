import { useEventListener, useMediaQuery } from '@vueuse/core'
import { computed, inject, onBeforeUnmount, onDeactivated, ref, watch } from 'vue'
import { callHandler, tellHost } from '@/commons/bridge'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { addAccLitener } from '@/commons/shell/screen'
import { isAndroid, isIOS } from '@/commons/utils/env'
import { useWayBack } from '@/commons/feedback/wayBack'

type LandscapeSide = 1 | 2

interface OwnFullScreen extends HTMLVideoElement {
  webkitEnterFullscreen?(): void
}
type Lockable = ScreenOrientation & { lock?(side: string): Promise<void> }

interface FullScreenOptions {
  video: () => HTMLVideoElement | undefined
  /** The member's way of holding the phone does not matter. */
  ignoresTilt?: () => boolean | undefined
  changed: (isFull: boolean) => void
}

/** Lets a player fill the screen, in landscape wherever the phone or the browser can turn. */
export function useFullScreen({ video, ignoresTilt, changed }: FullScreenOptions) {
  const isFull = ref(false)
  const isUpright = useMediaQuery('(orientation: portrait)')
  /** Where nothing else turns the picture, the page does. */
  const isTurned = computed(() => {
    const { videoWidth = 16, videoHeight = 9 } = video() ?? {}
    return isFull.value && isUpright.value && videoWidth >= videoHeight
  })

  async function turnShell(side: LandscapeSide) {
    if (isIOS) tellHost('fullScreen', true)
    const answer = await callHandler('rotateView', side).catch(() => undefined)
    if (isAndroid && answer === 'por') isFull.value = false
  }

  async function turnBrowser() {
    // The page as a whole, so that its dialogs still show above the picture.
    await document.documentElement.requestFullscreen?.().catch(() => undefined)
    if (document.fullscreenElement)
      await (screen.orientation as Lockable | undefined)?.lock?.('landscape').catch(() => undefined)
  }

  function enter(side: LandscapeSide = 1) {
    const isOwn = isIOS && !hasShell() && rootVm.$store.state.study.allowIosLandscapePlay === '1'
    const own = video() as OwnFullScreen | undefined
    if (isOwn && own?.webkitEnterFullscreen) return own.webkitEnterFullscreen()
    isFull.value = true
    if (hasShell()) turnShell(side)
    else turnBrowser()
  }

  function leave() {
    if (!isFull.value) return
    isFull.value = false
    if (document.fullscreenElement) document.exitFullscreen().catch(() => undefined)
    if (!hasShell()) return
    tellHost('resetRotateView')
    if (isIOS) tellHost('fullScreen', false)
    startPlugin('androidInput', { androidParams: ['0'] })
  }

  watch(isFull, changed)
  useWayBack(() => isFull.value, leave)
  useEventListener(document, 'fullscreenchange', () => document.fullscreenElement || leave())
  onDeactivated(leave)
  onBeforeUnmount(leave)

  let held = 3
  /** Off from the moment Wi-Fi is lost until the next media are loaded. */
  let followsPhone = true
  const stopTilt = addAccLitener(tilt => {
    if (ignoresTilt?.() || !(followsPhone || rootVm.isWifiNetwork) || tilt === held) return
    held = tilt
    if (tilt === 3) leave()
    else enter(tilt)
  })
  onBeforeUnmount(stopTilt)
  /** The page around the player wants the phone upright, and says when. */
  watch(
    inject<() => boolean>('needSwitchVertical', () => false),
    isUprightWanted => {
      if (!isUprightWanted) return
      leave()
      stopTilt()
    },
  )
  watch(
    () => rootVm.isWifiNetwork,
    isWifi => {
      if (isWifi) return
      leave()
      followsPhone = false
    },
  )

  return {
    isFull,
    isTurned,
    leave,
    toggle: () => (isFull.value ? leave() : enter()),
    followPhone: () => void (followsPhone = true),
  }
}
