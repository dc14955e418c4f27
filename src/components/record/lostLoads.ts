import { tryOnScopeDispose } from '@vueuse/core'
import { isRefusal } from '@/commons/keeping/sendOnce'

/** What got lost on the way and is still to be shown. */
const lost = new Set<() => unknown>()

/** Once the line is back: the network tells, or a load that arrives again, as by a tap on "retry". */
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
