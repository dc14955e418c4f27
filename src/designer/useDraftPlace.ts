import { tryOnScopeDispose } from '@vueuse/core'
import { ref, watch } from 'vue'
import { keepInTab, readInTab } from '@/commons/device/keepCopy'
import { onDevice } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'

/** More tabs with one page than anybody has open. */
const most = 20

/** Milliseconds for which a page that was loaded anew may still hold its place. */
const longestUnload = 2000

/** Holds a name until it is released or the tab is gone; nothing when another tab has it, also after `patience`. */
const hold = (name: string, patience = 0) =>
  new Promise<(() => void) | undefined>((resolve, reject) => {
    const options = patience ? { signal: AbortSignal.timeout(patience) } : { ifAvailable: true }
    navigator.locks
      .request(name, options, lock =>
        lock ? new Promise<void>(release => resolve(release)) : resolve(undefined),
      )
      .catch(error => (patience ? resolve(undefined) : reject(error)))
  })

/**
 * Where this tab keeps its unsaved work. Each tab with the same page has a place of its own, and what a closed one left
 * behind is taken up by the next. Without a secure connection browsers tell nothing of other tabs, and all share one place.
 */
export function useDraftPlace(page: () => string) {
  const place = ref(page())
  let release: (() => void) | undefined
  let isOver = false
  const leave = () => {
    release?.()
    release = undefined
  }

  /** After a reload the tab's own one; else what a closed tab left behind, or a free one. */
  async function free(own: string | null) {
    if (own) release = await hold(own, longestUnload)
    if (own && release) return own
    const all = Array.from({ length: most }, (_, index) => (index ? `${page()}/tab-${index + 1}` : page()))
    const hasWork = (one: string) => onDevice.read(memberId(), one) !== undefined
    for (const one of [...all.filter(hasWork), ...all]) {
      release = await hold(one)
      if (release) return one
    }
    return page()
  }

  async function take() {
    if (release || !navigator.locks) return
    const ownKey = `designer-place:${page()}`
    place.value = await free(readInTab(ownKey))
    keepInTab(ownKey, place.value)
    if (isOver) leave()
  }
  // A new component has its address from its first save on, and nobody else has opened that yet.
  watch(
    page,
    next => {
      place.value = next
      leave()
      void take()
    },
    { flush: 'sync' },
  )
  tryOnScopeDispose(() => {
    isOver = true
    leave()
  })
  return { place: () => place.value, take }
}
