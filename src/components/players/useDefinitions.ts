import { computed, ref } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { PlayerOptions } from './types'

interface Player {
  pause(): void
  keepPosition(): void
  /** The next media may start without a question about mobile data. */
  allowMobileData(): void
  exposed: { getPlayerStatus(): string | undefined }
}

/** Audio only. */
const soundOnly = 4

/** Lets the member choose a resolution. Playback continues at the same position. */
export function useDefinitions(options: () => PlayerOptions, player: Player) {
  const chosen = ref(0)
  const isMenuOpen = ref(false)
  const sources = computed(() => (options().sourcesList ?? []).filter(({ def }) => def !== soundOnly))
  const choices = computed(() =>
    sources.value.map(({ def, name }) => ({ value: def, label: name ?? String(def) })),
  )

  return {
    chosen,
    isMenuOpen,
    choices,
    label: computed(
      () => choices.value.find(({ value }) => value === chosen.value)?.label ?? t('lkh.202412'),
    ),
    /** `undefined` until the member chooses one. */
    address: computed(() =>
      chosen.value ? sources.value.find(({ def }) => def === chosen.value)?.path : undefined,
    ),
    choose(def: number) {
      isMenuOpen.value = false
      if (def === chosen.value) return
      if (player.exposed.getPlayerStatus() === 'playing') player.allowMobileData()
      player.keepPosition()
      player.pause()
      chosen.value = def
    },
  }
}
