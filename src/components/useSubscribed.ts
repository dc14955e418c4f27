import { computed } from 'vue'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { useRecord } from './record/useRecord'

/** Subscriptions to something whose record does not say whether the member subscribes. */
export interface Subscriptions {
  /** By id: what was loaded or paid for in this visit. */
  known: Record<string, boolean>
  /** Searches the member's list. */
  isListed: (id: string) => Promise<boolean>
}

/** A payment has priority over an earlier request with a late response. */
const find = async ({ known, isListed }: Subscriptions, id: string) => {
  const found = await isListed(id)
  return (known[id] ||= found)
}

export function useSubscribed(subscriptions: Subscriptions, id: () => string) {
  const found = useRecord(() => find(subscriptions, id()), { key: id })
  const isSubscribed = computed(() => subscriptions.known[id()])
  /** Also offered if the state is unknown after an error: `subscribeOnce` checks again before the payment. */
  const isOffered = computed(() => !isSubscribed.value && !found.loading)
  return { isSubscribed, isOffered }
}

/**
 * Pays for a subscription, unless there already is one. `pay` returns whether the member has paid. If the response to a
 * payment was lost, the list shows it. Returns true if the member now subscribes.
 */
export async function subscribeOnce(subscriptions: Subscriptions, id: string, pay: () => Promise<boolean>) {
  const look = () => whileBusy(() => find(subscriptions, id))
  try {
    return (await look()) || (subscriptions.known[id] = await pay())
  } catch (failure) {
    if (await look().catch(() => false)) return true
    showFailure(failure)
    return false
  }
}
