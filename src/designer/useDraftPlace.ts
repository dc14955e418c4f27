import { tryOnScopeDispose } from '@vueuse/core'
import { ref, watch } from 'vue'
import { onDevice } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'

/** More tabs with one page than anybody has open. */
const most = 20

/** Holds a name until it is released or the tab is gone; nothing when another tab has it. */
const hold = (name: string) =>
  new Promise<(() => void) | undefined>((resolve, reject) => {
    navigator.locks
      .request(name, { ifAvailable: true }, lock =>
        lock ? new Promise<void>(release => resolve(release)) : resolve(undefined),
      )
      .catch(reject)
  })

/**
 * Where this tab keeps its unsaved work. Each tab with the same page has a place of its own, and what a closed one left
 * behind is taken up by the next. Without a secure connection browsers tell nothing of other tabs, and all share one place.
 */
export function useDraftPlace(page: () => string) {
  const place = ref(page())
  let release: (() => void) | undefined
  let isOver = false

  async function take() {
    if (release || !navigator.locks) return
    const all = Array.from({ length: most }, (_, index) => (index ? `${page()}/tab-${index + 1}` : page()))
    const hasWork = (one: string) => onDevice.read(memberId(), one) !== undefined
    for (const one of [...all.filter(hasWork), ...all]) {
      release = await hold(one)
      if (!release) continue
      place.value = one
      break
    }
    if (isOver) release?.()
  }
  // A new component has its address from its first save on, and nobody else has opened that yet.
  watch(
    page,
    next => {
      place.value = next
      release?.()
      release = undefined
      void take()
    },
    { flush: 'sync' },
  )
  tryOnScopeDispose(() => {
    isOver = true
    release?.()
  })
  return { place: () => place.value, take }
}
