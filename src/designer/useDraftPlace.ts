import { tryOnScopeDispose } from '@vueuse/core'
import { ref, watch } from 'vue'
import { keepInTab, readInTab } from '@/commons/device/keepCopy'
import { onDevice } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'

/** Maximum number of tabs with the same page. */
const most = 20

/** After a reload, the old page may hold its lock for this many milliseconds. */
const longestUnload = 2000

/**
 * Acquires a lock (Web Locks API) and returns a function that releases it. Undefined if another tab still holds the
 * lock after `patience` milliseconds.
 */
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
 * The storage key of this tab's draft. Each tab with the same page has its own key, and a new tab takes over the draft
 * of a closed one. Without HTTPS there are no locks, so all tabs share one key.
 */
export function useDraftPlace(page: () => string) {
  const place = ref(page())
  let release: (() => void) | undefined
  let isOver = false
  const leave = () => {
    release?.()
    release = undefined
  }

  /**
   * After a reload it is the same key as before. Otherwise it is that of a draft left by a closed tab, or a free one.
   */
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
  // The first save of a new component changes its id and so the key. No other tab can have that component open yet.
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
