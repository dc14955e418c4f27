import { computed } from 'vue'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { useRecord } from './record/useRecord'

/** Subscriptions to something whose record does not tell of them. */
export interface Subscriptions {
  /** By id, what was found out or paid for in this visit. */
  known: Record<string, boolean>
  /** Looks into the member's list. */
  isListed: (id: string) => Promise<boolean>
}

/** What was paid for stays so, though an earlier question is answered late. */
const find = async ({ known, isListed }: Subscriptions, id: string) => {
  const found = await isListed(id)
  return (known[id] ||= found)
}

export function useSubscribed(subscriptions: Subscriptions, id: () => string) {
  const found = useRecord(() => find(subscriptions, id()), { key: id })
  const isSubscribed = computed(() => subscriptions.known[id()])
  /** After a failure nobody knows: `subscribeOnce` looks again before it asks for money. */
  const isOffered = computed(() => !isSubscribed.value && !found.loading)
  return { isSubscribed, isOffered }
}

/**
 * Pays for a subscription, unless there is one: `pay` asks for the price, and answers whether it was paid. Of a payment
 * whose answer was lost only the list knows. True once the member subscribes.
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
