import { computed, watch } from 'vue'

/**
 * Whether the member subscribes to something whose record does not tell. `known` holds by id what was found out or paid for
 * in this visit; `isListed` looks into the member's subscriptions.
 */
export function useSubscribed(
  known: Record<string, boolean>,
  id: () => string,
  isListed: (id: string) => Promise<boolean>,
) {
  /** What was paid for stays so, though an earlier question is answered late. */
  async function find() {
    const asked = id()
    const found = await isListed(asked).catch(() => false)
    known[asked] ||= found
  }
  watch(id, find, { immediate: true })
  return { isSubscribed: computed(() => known[id()]), find }
}
