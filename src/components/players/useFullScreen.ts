import { useEventListener, useMediaQuery } from '@vueuse/core'
import { computed, inject, nextTick, onBeforeUnmount, onDeactivated, onMounted, ref, watch } from 'vue'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { followTilt, turnPhone, turnPhoneBack, type LandscapeSide } from '@/commons/shell/turning'
import { isAndroid, isIOS } from '@/commons/utils/env'
import { useWayBack } from '@/commons/feedback/wayBack'

interface OwnFullScreen extends HTMLVideoElement {
  webkitEnterFullscreen?(): void
}
type Lockable = ScreenOrientation & { lock?(side: string): Promise<void> }

interface FullScreenOptions {
  video: () => HTMLVideoElement | undefined
  /** Whether to ignore the phone's orientation. */
  ignoresTilt?: () => boolean | undefined
  changed: (isFull: boolean) => void
}

async function turnBrowser() {
  // The whole page, so that its dialogs are still visible.
  await document.documentElement.requestFullscreen?.().catch(() => undefined)
  if (document.fullscreenElement)
    await (screen.orientation as Lockable | undefined)?.lock?.('landscape').catch(() => undefined)
}

function turnBack() {
  if (document.fullscreenElement) document.exitFullscreen().catch(() => undefined)
  if (!hasShell()) return
  void turnPhoneBack()
  startPlugin('androidInput', { androidParams: ['0'] })
}

/** Set if the member has picked another section in full screen: the next player then starts in full screen. */
let isHandedOn = false

/** Called if there is no next player after all. */
export function endFullScreen() {
  if (!isHandedOn) return
  isHandedOn = false
  turnBack()
}

/** Full screen for a player, in landscape if the phone or the browser allows it. */
export function useFullScreen({ video, ignoresTilt, changed }: FullScreenOptions) {
  const isFull = ref(isHandedOn)
  if (isHandedOn) onMounted(() => changed(true))
  isHandedOn = false
  const isUpright = useMediaQuery('(orientation: portrait)')
  /** If neither the phone nor the browser can turn the picture, the page does it by CSS. */
  const isTurned = computed(() => {
    const { videoWidth = 16, videoHeight = 9 } = video() ?? {}
    return isFull.value && isUpright.value && videoWidth >= videoHeight
  })

  async function turnShell(side: LandscapeSide) {
    const answer = await turnPhone(side)
    if (isAndroid && answer === 'por') isFull.value = false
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
    turnBack()
  }

  let isGone = false
  onBeforeUnmount(() => {
    isGone = true
    if (!isHandedOn) leave()
  })

  watch(isFull, changed)
  useWayBack(() => isFull.value, leave)
  useEventListener(document, 'fullscreenchange', () => document.fullscreenElement || leave())
  onDeactivated(leave)

  /** False after Wi-Fi was lost, until other media has loaded. */
  let followsPhone = true
  const stopTilt = followTilt(
    { ignores: () => Boolean(ignoresTilt?.()) || !(followsPhone || rootVm.isWifiNetwork), enter, leave },
    3,
  )
  onBeforeUnmount(stopTilt)
  /** The surrounding page may need portrait. */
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
    /** Passes the full screen to the next player. If there is none, nothing changes. */
    async handOn() {
      isHandedOn = isFull.value
      await nextTick()
      if (!isGone) isHandedOn = false
    },
  }
}

export type FullScreen = ReturnType<typeof useFullScreen>
