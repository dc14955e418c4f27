import { paymentAPI, type PriceInfo } from '@/api/payments'
import { systemAPI } from '@/api/system'
import { http, postForm, request } from '@/commons/http/client'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { defineModule, type Callable } from '../types'

/** Payments for paid content. */
const payments = defineModule({
  state: () => ({}),
  actions: {
    async getGoodsPriceInfo(_, { id }: { id: string }): Promise<PriceInfo> {
      return (await request(paymentAPI.goodsPrice, { params: { id } })).body
    },
    /** False if the member has to confirm their identity before paying. */
    async getIdentityNeedCheck(): Promise<boolean> {
      return (await request(systemAPI.identityNeedCheck)).body
    },
    /** Checks the member's encrypted password. */
    async postPswCheck(_, form: { accessSecret: string; type: 1 }): Promise<{ status: boolean }> {
      return (await http.put(systemAPI.pswCheck, form, { emulateJSON: true })).body
    },
    /** Exchanges a code for coins. It is safe to retry after a lost response: the code then gets the same response. */
    async exchangeCoin(_, accessSecret: string): Promise<void> {
      await sendOnce(`coins/${accessSecret}`, { accessSecret }, form =>
        postForm(paymentAPI.exchangeCoin, form),
      )
    },
  },
})
export default payments

declare module '../types' {
  interface Actions extends Callable<typeof payments.actions> {}
}
