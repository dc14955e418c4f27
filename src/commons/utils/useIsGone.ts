import { tryOnScopeDispose } from '@vueuse/shared'

/**
 * Whether a component was unmounted, for work that it owns, such as a room or a camera. To navigate after a response, use
 * `thisPage`.
 */
export function useIsGone() {
  let isGone = false
  tryOnScopeDispose(() => void (isGone = true))
  return () => isGone
}
