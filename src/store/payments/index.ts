import { paymentAPI, type PriceInfo } from '@/api/payments'
import { postForm, request } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

/** What paid items cost the member. */
const payments = defineModule({
  state: () => ({}),
  actions: {
    async getGoodsPriceInfo(_, { id }: { id: string }): Promise<PriceInfo> {
      return (await request<PriceInfo>(paymentAPI.goodsPrice, { params: { id } })).body
    },
    /** Turns a scanned exchange code into coins. */
    async exchangeCoin(_, accessSecret: string): Promise<void> {
      await postForm(paymentAPI.exchangeCoin, { accessSecret })
    },
  },
})
export default payments

declare module '../types' {
  interface Actions extends Callable<typeof payments.actions> {}
}
