import { paymentAPI, type PriceInfo } from '@/api/payments'
import { systemAPI } from '@/api/system'
import { http, postForm, request } from '@/commons/http/client'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { defineModule, type Callable } from '../types'

/** What paid items cost the member. */
const payments = defineModule({
  state: () => ({}),
  actions: {
    async getGoodsPriceInfo(_, { id }: { id: string }): Promise<PriceInfo> {
      return (await request(paymentAPI.goodsPrice, { params: { id } })).body
    },
    /** True while the member need not prove again who pays. */
    async getIdentityNeedCheck(): Promise<boolean> {
      return (await request(systemAPI.identityNeedCheck)).body
    },
    /** Checks the member's enciphered password. */
    async postPswCheck(_, form: { accessSecret: string; type: 1 }): Promise<{ status: boolean }> {
      return (await http.put(systemAPI.pswCheck, form, { emulateJSON: true })).body
    },
    /** Turns an exchange code into coins. A code whose answer got lost is not used up: it has that answer still. */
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
