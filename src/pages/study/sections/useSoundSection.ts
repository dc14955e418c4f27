import type { Ref } from 'vue'
import { handedOver, openWith } from '@/commons/items/handOver'
import { useStore } from '@/store/useStore'
import { useMediaSection, type MediaPlayer } from '../course/detail/media/useMediaSection'
import type { SectionOptions } from '../course/detail/sectionOptions'
import { useIdleTimer } from '../course/progress/useIdleTimer'
import { studyCounts } from '../course/studyMode'
import type { SectionHandOver } from './useOpenedSection'

type SoundHandOver = SectionHandOver & { options: SectionOptions }

/** Goes on with a section's sound on a page of its own, from the second at which it stands. */
export const openSound = (name: 'study-audio-pdf' | 'AudioSceen', sound: Omit<SoundHandOver, 'title'>) =>
  openWith({ name }, { title: sound.section.name, ...sound } satisfies SoundHandOver)

/** A section's sound that plays on outside the course's page, and counts as it does there. Nothing without a section. */
export function useSoundSection(player: Readonly<Ref<MediaPlayer | null>>) {
  const { section, mode, options } = handedOver<SoundHandOver>()
  if (!section || !mode || !options) return undefined
  const { state, commit } = useStore()
  // A reload has left the section behind.
  if (state.study.activeSectionData.id !== section.id) commit('SET_ACTIVE_SECTION_DATA', section)

  const idle = useIdleTimer(() => player.value?.timeout())
  const watchMember = () => studyCounts(mode) && idle.start('audio')
  const media = useMediaSection(
    { options, mode },
    (event, ..._payload) => {
      if (event === 'playerPlay' || event === 'timeoutCallback') watchMember()
      if (event === 'timeoutReset') idle.reset()
    },
    player,
  )
  return {
    ...media,
    section,
    mode,
    playerOptions: {
      ...media.playerOptions,
      src: options.url,
      name: options.name,
      title: options.name,
      attachmentId: section.resourceId,
      /** The course's own player goes on from there. */
      keepsPosition: true,
    },
  }
}
