import { useEventListener } from '@vueuse/core'
import { onActivated, onMounted, shallowRef, type Ref } from 'vue'

function scrollParentOf(element: HTMLElement | null): HTMLElement | null {
  const parent = element?.parentElement ?? null
  if (!parent || /auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent
  return scrollParentOf(parent)
}

/**
 * Restores the scroll position around `inner` when a kept page is shown again: the browser resets it when the page is
 * taken out of the document.
 */
export function useKeptScroll(inner: Readonly<Ref<HTMLElement | null>>) {
  const box = shallowRef<HTMLElement | null>(null)
  let top = 0
  onMounted(() => (box.value = scrollParentOf(inner.value)))
  useEventListener(box, 'scroll', () => void (top = box.value!.scrollTop), { passive: true })
  onActivated(() => box.value?.scrollTo({ top, behavior: 'instant' }))
}
