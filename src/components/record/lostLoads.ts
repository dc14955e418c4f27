import { tryOnScopeDispose } from '@vueuse/core'
import { isRefusal } from '@/commons/keeping/sendOnce'

/** Loads that have failed because of the network, to try again. */
const lost = new Set<() => unknown>()

/** Called when the network is back. The browser reports that, or another request has succeeded. */
export function loadLost() {
  const loads = [...lost]
  lost.clear()
  for (const load of loads) void load()
}

export function followLostLoads(loadAgain: () => unknown) {
  tryOnScopeDispose(() => lost.delete(loadAgain))
  return {
    failed(failure: unknown) {
      if (!isRefusal(failure)) lost.add(loadAgain)
    },
    arrived() {
      if (lost.delete(loadAgain)) loadLost()
    },
  }
}
