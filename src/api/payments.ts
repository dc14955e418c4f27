import { service } from './service'

/** Prices of what members may have to buy. */
export const paymentAPI = service({
  exchangeCoin: 'knowledge-pay/coin/exchange',
  goodsPrice: 'knowledge-operation/goods/price',
})

/** May the member study the item, and what does it cost otherwise. Amounts are whole numbers times 100. */
export interface PriceInfo {
  /** 1: may study. Other numbers say how it is to be bought. */
  tipStatus: number
  coin?: number
  discountCoin?: number
  cardName?: string
  [field: string]: unknown
}
