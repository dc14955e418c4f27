import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** Prices of what members may have to buy, their orders and their coins. */
export const paymentAPI = service({
  goodsPrice: 'knowledge-operation/goods/price' as Path<PriceInfo>,
  exchangeCoin: 'knowledge-pay/coin/exchange' as Path<never, void>,
  cloudToken: 'knowledge-pay/cloud-token' as Path<{ token: string }>,
  preOrderNo: 'knowledge-pay/pre-order' as Path<{ orderNo: string }>,
  studentOrders: 'knowledge-pay/order/student' as Path<Page<StudyOrder>>,
  distributedOrders: 'knowledge-pay/order/distribution' as Path<Page<StudyOrder>>,
  orderDetail: 'knowledge-pay/order/detail/:id' as Path<StudyOrderDetail>,
  refund: 'knowledge-pay/refund' as Path<never, void>,
  accountTotal: 'knowledge-pay/account/total-amount' as Path<{ totalAmount: number }>,
  coinTrades: 'knowledge-pay/account/trades' as Path<Page<CoinTrade>>,
})

/** Membership cards, and orders that are paid without the payment page. */
export const goodsOrderAPI = service({
  vipCard: 'knowledge-operation/vip/front' as Path<{ shortName?: string } | undefined>,
  ownership: 'knowledge-operation/goods/ownership-judgement',
  newestCard: 'knowledge-operation/vip/business-items/business-ids',
  submitOrder: 'knowledge-operation/goods-order/submit-order' as Path<never, void>,
  payment: 'knowledge-operation/goods-order/payment' as Path<never, void>,
})

/** What can be bought: also the kind of an order. */
export const goodsTypes = { coins: 0, card: 1, course: 2, subject: 3, class: 4 } as const
export type GoodsType = (typeof goodsTypes)[keyof typeof goodsTypes]

/** May the member study the item, and what does it cost otherwise. Amounts are whole numbers times 100. */
export interface PriceInfo {
  /**
   * 1: may study; 2 and 3: for members with a card; 4: for coins; 5: for money; 6: not for sale.
   */
  tipStatus: number
  coin?: number
  /** The price to pay. */
  discountCoin?: number
  cardName?: string
  /** What the buy button buys: the item, or the card that opens it. */
  goodsId?: string
  goodsType?: GoodsType
  [field: string]: unknown
}

export const orderStates = {
  paying: 1,
  complete: 2,
  examining: 3,
  refused: 4,
  expired: 5,
  closed: 6,
  refunded: 7,
} as const

/** A row of either order list. */
export interface StudyOrder {
  id: string
  createTime: number | string
  status: number
  pcUrl?: string
  goodsName: string
  goodsType: GoodsType
  /** 1 coins, 2 money. */
  unitType: number
  amount: number
  goodsId: string
}

export interface StudyOrderDetail
  extends
    StudyOrder,
    Ours<{
      goodsNum: number
      /** Milliseconds that are left to pay. */
      remainingTime: number
      payTime: number
      refundReason: string
    }> {}

export interface CoinTrade {
  tradeAmount: number
  /** 1 income, 2 expense. */
  type?: number
  tradeType: number
  txt: string
  createMemberFullName?: string
  createMemberName?: string
  createTime?: number
  detail?: string
}
