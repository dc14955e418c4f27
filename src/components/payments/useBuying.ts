import { ref } from 'vue'
import type { GoodsType, PriceInfo } from '@/api/payments'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'
import { payOrder } from '@/store/payments/cloudPay'

declare module '@/commons/rootView' {
  interface AppEvents {
    /** Whether the member accepts the payment agreement. */
    isAgreePayment: boolean
  }
}

/** The minimum time between two purchases, in milliseconds. */
const pause = 2000

/** Runs a purchase, ignores further taps, and shows errors. */
export function useBuying(isAgreed: () => boolean = () => true) {
  const isBuying = ref(false)

  async function buy(purchase: () => Promise<unknown>) {
    if (isBuying.value) return
    if (!isAgreed())
      return void toast({ message: t('lkh.230910919117508608'), position: 'middle', duration: 2000 })
    isBuying.value = true
    const rest = new Promise(resolve => setTimeout(resolve, pause))
    try {
      await purchase()
    } catch (failure) {
      showFailure(failure)
    }
    await rest
    isBuying.value = false
  }

  return {
    /** A purchase is on its way. */
    isBuying,
    buy,
    buyItem: ({ goodsId, goodsType }: PriceInfo, nativeCallback?: () => unknown) =>
      buy(async () => {
        try {
          await payOrder({ goodsId, goodsType: goodsType as GoodsType, nativeCallback })
        } catch (failure) {
          // The member may have paid on another device.
          void nativeCallback?.()
          throw failure
        }
      }),
  }
}
