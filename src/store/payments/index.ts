import { paymentAPI, type PriceInfo } from '@/api/payments'
import { systemAPI } from '@/api/system'
import { http, postForm, request } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

/** What paid items cost the member. */
const payments = defineModule({
  state: () => ({}),
  actions: {
    async getGoodsPriceInfo(_, { id }: { id: string }): Promise<PriceInfo> {
      return (await request<PriceInfo>(paymentAPI.goodsPrice, { params: { id } })).body
    },
    /** True while the member need not prove again who pays. */
    async getIdentityNeedCheck(): Promise<boolean> {
      return (await request<boolean>(systemAPI.identityNeedCheck)).body
    },
    /** Checks the member's enciphered password. */
    async postPswCheck(_, form: { accessSecret: string; type: 1 }): Promise<{ status: boolean }> {
      return (await http.put(systemAPI.pswCheck, form, { emulateJSON: true })).body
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
