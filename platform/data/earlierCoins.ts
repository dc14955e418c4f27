/*
 * Rebuilds every member's coin history from orders and column subscriptions, and books it through
 * `shop.trade`. For each member the moves are gathered, sorted by time and preceded by one grant,
 * sized so that everything together comes to the fixed balance. Orders and subscriptions have to
 * be in their tables before this runs, because it only reads them.
 */
import { goodsTypes, orderStates, type CoinTrade } from '../../src/api/payments'
import type { Table } from '../core/table'
import type { createKnowledge } from './knowledge'
import type { Member } from './members'
import type { createShop } from './shop'

const day = 24 * 3_600_000
const yearlong = 365 * day

interface Books {
  members: Table<Member>
  shop: ReturnType<typeof createShop>
  knowledge: ReturnType<typeof createKnowledge>
}
/**
 * `tradeAmount` carries no sign: `type` 1 brings coins in, 2 takes them out.
 */
type EarlierTrade = Pick<CoinTrade, 'tradeType' | 'tradeAmount' | 'txt'> & { type: number; time: number }

/** What every member has at the start, times 100. */
const balance = 5000

/** Writes the coin accounts up to the start of the platform: what members bought, read and thanked for. */
export function recallCoins({ members, shop, knowledge }: Books) {
  const started = Date.now()
  const { complete, examining, refused, refunded } = orderStates
  for (const member of members.all()) {
    const bought = shop.payOrders
      .where({ memberId: member.id })
      .flatMap(
        ({ goodsType, goodsNum, goodsName: txt, unitType, amount, status, createTime }): EarlierTrade[] => {
          const time = createTime + 60_000
          if (![complete, examining, refused, refunded].some(state => state === status)) return []
          // Tested before `unitType`, so bought coins count whatever they were paid with. An order
          // of 30 coins brings in 3000.
          if (goodsType === goodsTypes.coins)
            return [{ type: 1, tradeType: 13, tradeAmount: goodsNum * 100, txt, time }]
          if (unitType !== 1) return []
          const payment = { type: 2, tradeType: 7, tradeAmount: amount, txt, time }
          // A refund keeps the payment and adds its mirror image a day later, so the two cancel
          // out.
          return status === refunded
            ? [payment, { ...payment, type: 1, tradeType: 5, time: time + day }]
            : [payment]
        },
      )
    const subscribed = knowledge.subscriptions
      .where({ memberId: member.id })
      .flatMap(({ businessId, until }) => {
        // A column without a price leaves no trade. The purchase is dated 365 days before the
        // subscription runs out.
        const { title: txt, subscriptionPrice: tradeAmount } = knowledge.columns.require(businessId)
        return tradeAmount ? [{ type: 2, tradeType: 3, tradeAmount, txt, time: until - yearlong }] : []
      })
    const trades = [...bought, ...subscribed].sort((one, other) => one.time - other.time)
    // Works back from the final balance: with 3000 bought and 1200 spent, the grant is 5000 - 3000
    // + 1200 = 3200.
    const before = trades.reduce(
      (rest, { type, tradeAmount }) => rest + (type === 1 ? -tradeAmount : tradeAmount),
      balance,
    )
    // Relies on the sort above for the earliest trade. The grant lies at least 91 days back and a
    // day before that trade: a first trade 120 days ago puts it at 121.
    const began = Math.min(trades[0]?.time ?? started, started - 90 * day) - day
    shop.trade(member, { type: 1, tradeType: 1, tradeAmount: before, txt: '公司发放' }, began)
    for (const { time, ...trade } of trades) shop.trade(member, trade, time)
  }
}
