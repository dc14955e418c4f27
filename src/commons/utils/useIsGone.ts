import { tryOnScopeDispose } from '@vueuse/shared'

/** Whether a page is gone for good: an answer that comes late leads nobody away from another one. */
export function useIsGone() {
  let isGone = false
  tryOnScopeDispose(() => void (isGone = true))
  return () => isGone
}
