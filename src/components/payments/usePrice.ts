import { useEventListener } from '@vueuse/core'
import { onActivated, ref } from 'vue'
import type { PriceInfo } from '@/api/payments'
import { followApp } from '@/commons/shell/followApp'
import { useStore } from '@/store/useStore'

export interface PricedItem {
  /** The id of what is sold. */
  id: () => string
  /** The price as the page knows it. */
  price: () => PriceInfo
  changed: (price: PriceInfo) => void
  /** Called when the member has paid in the meantime. */
  unlocked: () => void
}

/**
 * Keeps the price of the page's item up to date, and offers to buy it: `<FeeModal v-if="fee.isOffered.value">`. It is
 * loaded again each time the page is shown, as only the service knows what is paid.
 */
export function usePrice({ id, price, changed, unlocked }: PricedItem) {
  const { dispatch } = useStore()
  const isOffered = ref(false)
  const isLocked = () => price().tipStatus !== 1

  async function refresh() {
    const asked = id()
    if (!asked || !isLocked()) return
    const now = await dispatch('getGoodsPriceInfo', { id: asked }).catch(() => undefined)
    if (!now || asked !== id()) return
    changed(now)
    if (now.tipStatus !== 1) return
    isOffered.value = false
    unlocked()
  }

  onActivated(refresh)
  followApp({ resume: refresh })
  // After going back from the payment page, the browser may restore this page from its cache.
  useEventListener(window, 'pageshow', ({ persisted }) => void (persisted && refresh()))

  return {
    isOffered,
    refresh,
    /** The member may have paid elsewhere in the meantime. */
    giveUp() {
      isOffered.value = false
      return refresh()
    },
  }
}
