import { tryOnScopeDispose } from '@vueuse/core'
import { isRefusal } from '@/commons/keeping/sendOnce'

/** What got lost on the way and is still to be shown. */
const lost = new Set<() => unknown>()

/** A cut line loses several loads at once. The first one that arrives again, as by a tap on "retry", takes the others along. */
export function followLostLoads(loadAgain: () => unknown) {
  tryOnScopeDispose(() => lost.delete(loadAgain))
  return {
    failed(failure: unknown) {
      if (!isRefusal(failure)) lost.add(loadAgain)
    },
    arrived() {
      if (!lost.delete(loadAgain)) return
      const others = [...lost]
      lost.clear()
      for (const load of others) void load()
    },
  }
}
