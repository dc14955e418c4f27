import type { Platform } from '../../types'
import { demoShop } from './demoShop'
import { lotteryService } from './lottery'
import { mallGoods } from './mallGoods'
import { mallOrders } from './mallOrders'
import { paidKnowledge } from './paidKnowledge'
import { paymentPage } from './paymentPage'

/** What members buy with coins, money and points, and what they win. */
export function shop(platform: Platform) {
  paidKnowledge(platform)
  paymentPage(platform)
  mallGoods(platform)
  mallOrders(platform)
  lotteryService(platform)
  demoShop(platform)
}
