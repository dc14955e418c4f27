import { ref } from 'vue'
import { tell } from '@/commons/feedback/dialogs'
import { fromJson } from '@/commons/device/fromJson'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { t } from '@/commons/texts/i18n'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'

export const speeds = ['2.0x', '1.75x', '1.5x', '1.25x', '1.0x', '0.75x'] as const
export type Speed = (typeof speeds)[number]

const chosenKey = 'audioRateContinue'
export const normalSpeed: Speed = '1.0x'

const storedSpeed = () => speeds.find(speed => speed === readCopy(chosenKey))

function hasReadNotice(memberId?: string): boolean {
  if (!memberId) return true
  const flags = fromJson<{ VIDEO_SPEED_OFF?: boolean }>(readCopy(memberId), {})
  if (flags.VIDEO_SPEED_OFF) return true
  keepCopy(memberId, JSON.stringify({ ...flags, VIDEO_SPEED_OFF: true }))
  startPlugin('storageSaveNativeCache')
  return false
}

/** The speed that the member has chosen, saved on the device. If the course does not allow it, the normal speed is used. */
export function usePlaybackSpeed(isAllowed: () => boolean | undefined) {
  /** Nothing before the first choice. */
  const chosen = ref(storedSpeed())
  const isMenuOpen = ref(false)

  return {
    chosen,
    isMenuOpen,
    rate: () => (isAllowed() ? parseFloat(chosen.value ?? normalSpeed) : 1),
    async openMenu() {
      // Each member is told once how this affects the study time.
      if (!hasReadNotice(rootVm.global.currentUser?.id))
        await tell({ title: ' ', message: t('lkh.client.player.speedNotice'), confirm: t('lkh.105140') })
      isMenuOpen.value = true
    },
    choose(speed: Speed) {
      chosen.value = speed
      isMenuOpen.value = false
      keepCopy(chosenKey, speed)
    },
  }
}
