/*
 * Keeps two records for the pages about paid content: a coin transaction to show and an order item
 * to refund. A page commits a record and another page reads it from the state. Both start with
 * neutral values, so their fields can be read before the first commit.
 */
import type { CoinTrade } from '@/api/payments'
import { defineNamespacedModule, type Callable } from '../types'

/** An item of an order, to be refunded. */
export interface RefundItem {
  amount: number
  proofPicsUrl: string
  goodsNum: number
  /**
   * The empty string is the initial value, before an item has been committed; afterwards a number
   * is expected.
   */
  goodsType: number | ''
  goodsName: string
  /** 1 coins, 2 money. */
  unitType: number
  orderItemsId: string
  coverUrl?: string
}

export type CoinDetail = Partial<CoinTrade>

/** State that the pages for paid content share. */
const knowledgePay = defineNamespacedModule('knowledgePay', {
  state: () => ({
    coinDetailInfo: {
      tradeAmount: 0,
      type: 1,
      tradeType: 1,
      createMemberFullName: '',
      createMemberName: '',
      createTime: 0,
      detail: '',
    } as CoinDetail,
    refundShopItemInfo: {
      amount: 0,
      proofPicsUrl: '',
      goodsNum: 1,
      goodsType: '',
      goodsName: '',
      unitType: 1,
      orderItemsId: '',
    } as RefundItem,
  }),
  mutations: {
    // Replaces the whole record without merging the initial values, so a field that a partial
    // `trade` leaves out reads as `undefined` afterwards.
    setCoinDetailInfo: (state, trade: CoinDetail) => void (state.coinDetailInfo = trade),
    setRefundShopItemInfo: (state, item: RefundItem) => void (state.refundShopItemInfo = item),
  },
})
export default knowledgePay

declare module '../types' {
  interface RootState {
    knowledgePay: ReturnType<typeof knowledgePay.state>
  }
  interface Mutations extends Callable<typeof knowledgePay.mutations> {}
}
