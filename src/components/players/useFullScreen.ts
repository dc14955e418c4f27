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
  /** The member's way of holding the phone does not matter. */
  ignoresTilt?: () => boolean | undefined
  changed: (isFull: boolean) => void
}

async function turnBrowser() {
  // The page as a whole, so that its dialogs still show above the picture.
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

/** The member has picked another section over the picture: whatever plays it fills the screen at once. */
let isHandedOn = false

/** Nothing that fills the screen follows after all. */
export function endFullScreen() {
  if (!isHandedOn) return
  isHandedOn = false
  turnBack()
}

/** Lets a player fill the screen, in landscape wherever the phone or the browser can turn. */
export function useFullScreen({ video, ignoresTilt, changed }: FullScreenOptions) {
  const isFull = ref(isHandedOn)
  if (isHandedOn) onMounted(() => changed(true))
  isHandedOn = false
  const isUpright = useMediaQuery('(orientation: portrait)')
  /** Where nothing else turns the picture, the page does. */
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

  /** Off from the moment Wi-Fi is lost until the next media are loaded. */
  let followsPhone = true
  const stopTilt = followTilt(
    { ignores: () => Boolean(ignoresTilt?.()) || !(followsPhone || rootVm.isWifiNetwork), enter, leave },
    3,
  )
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
    /** For the player that comes in this one's place now; where none does, everything stays. */
    async handOn() {
      isHandedOn = isFull.value
      await nextTick()
      if (!isGone) isHandedOn = false
    },
  }
}

export type FullScreen = ReturnType<typeof useFullScreen>
