import { tryOnScopeDispose } from '@vueuse/shared'

/** Whether a component is gone for good, for work that it owns, such as a room or a camera. What leads on asks `thisPage`. */
export function useIsGone() {
  let isGone = false
  tryOnScopeDispose(() => void (isGone = true))
  return () => isGone
}
