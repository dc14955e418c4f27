import { useEventListener, useThrottleFn } from '@vueuse/core'
import { inject, onActivated, onDeactivated, provide, ref, type InjectionKey, type Ref } from 'vue'

const playingKey: InjectionKey<Ref<string>> = Symbol('the article whose film plays')

/** The header and the tabs cover what lies above, in pixels of the window. */
const coveredTop = 150

/**
 * While somebody scrolls a feed, the first film that can be seen whole plays, and no other. Media say where they are by
 * `data-media`, with the id of their article.
 */
export function provideAutoPlay(feed: Ref<HTMLElement | null>) {
  const playing = ref('')
  provide(playingKey, playing)

  function pick() {
    const media = [...(feed.value?.querySelectorAll<HTMLElement>('[data-media]') ?? [])]
    const seen = media.find(element => {
      const { top, bottom } = element.getBoundingClientRect()
      return top >= coveredTop && bottom <= innerHeight
    })
    playing.value = seen?.dataset.media ?? ''
  }
  useEventListener(feed, 'scroll', useThrottleFn(pick, 200, true), { capture: true, passive: true })
  let wasPlaying = ''
  onDeactivated(() => {
    wasPlaying = playing.value
    playing.value = ''
  })
  onActivated(() => (playing.value = wasPlaying))
  return playing
}

/** The article whose film plays in this feed. */
export const usePlaying = () => inject(playingKey, ref(''))
