import type { MallAddress } from '../../../src/api/integral-mall'
import type { LotteryWinRecord } from '../../../src/api/lottery'
import {
  goodsTypes,
  orderStates,
  type CoinTrade,
  type PriceInfo,
  type StudyOrder,
} from '../../../src/api/payments'
import { refuse } from '../../core/exchange'
import { Table } from '../../core/table'
import type { Member } from '../members'
import { calendarFrom } from '../training/moments'
import { announcements, goodsAt, type GoodsRecord } from './goods'
import { earlierWins, lotteries, type LotteryRecord } from './lottery'
import { earlierMallOrders, earlierOrders } from './orders'

export const shopCodes = {
  tooFewCoins: 60102,
  soldOut: 60103,
  usedCode: 60104,
  boughtAlready: 60105,
  noChance: 60106,
  paymentOver: 60107,
  wrongCode: 60108,
} as const

/** An order of paid knowledge. */
export interface PayOrder extends StudyOrder {
  memberId: string
  goodsNum: number
  createTime: number
  payTime?: number
  /** Paid, but the payment service has not confirmed it yet. */
  isUnconfirmed?: boolean
  refund?: { reason: string; proofPicsUrl: string }
}

/** Money and coins change hands by these trades alone. */
interface Trade extends CoinTrade {
  id: string
  memberId: string
}

export interface MallOrder {
  id: string
  memberId: string
  goodsId: string
  goodsCount: number
  goodsIntegral: number
  expressType: 1 | 2
  status: 1 | 2 | 3 | 4
  orderTime: number
  notes: string
  recipient?: string
  recipientNumber?: string
  recipientAddress?: string
  stationId?: string
  expressNumber?: string
}

export type Win = LotteryWinRecord & {
  memberId: string
  activityId: string
  prizeId?: string
  integral?: number
  /** The draw won nothing. */
  isBlank: boolean
}

/** What is paid stays with the member until it is paid back. */
const owned: readonly number[] = [orderStates.complete, orderStates.examining, orderStates.refused]

/** 1 comes in, 2 goes out. */
const isIncome = (type: number) => type === 1

/** What is sold, for coins and for points, and who has bought it. */
export function createShop(now: () => number, members: Table<Member>) {
  const trades = new Table<Trade>('trade')
  const totals = new Map<string, number>()
  const started = Date.now()
  const at = calendarFrom(started)
  const goods = goodsAt(started)
  const draws = lotteries(at)

  const shop = {
    payOrders: new Table<PayOrder>('order', earlierOrders(started)),
    trades,
    /** Exchange codes: what they are worth, and who has used them. */
    coinCodes: new Map<string, { coins: number; usedBy?: string }>(
      ['BL-HUANYING-XUEBI', 'BL-XUEXI-XUEBI', 'BL-GANXIE-XUEBI'].map((code, index) => [
        code,
        { coins: (index + 1) * 1000 },
      ]),
    ),
    /** Tokens of the payment page, each good for one payment. */
    payTokens: new Map<string, { memberId: string; until: number }>(),

    goods: new Table<GoodsRecord>('goods', goods),
    announcements: announcements(at),
    readAnnouncements: new Set<string>(),
    mallOrders: new Table<MallOrder>('mall-order', earlierMallOrders(at, goods)),
    addresses: new Table<MallAddress & { memberId: string }>('address'),

    lotteries: new Table<LotteryRecord>('lottery', draws),
    wins: new Table<Win>('win', earlierWins(at, draws)),
    /** Chances that codes gave, as "lottery member". */
    extraChances: new Set<string>(),

    /** Paid courses that the company gave to everybody. */
    given: ['course-26', 'course-37'],
    began: started,

    hasBought: (member: Member, goodsId: string) =>
      shop.given.includes(goodsId) ||
      shop.payOrders.where({ memberId: member.id, goodsId }).some(({ status }) => owned.includes(status)),
    /** The payment service says that the money is there: the item opens, or the coins arrive. */
    confirm(order: PayOrder) {
      order.isUnconfirmed = false
      order.status = orderStates.complete
      if (order.goodsType !== goodsTypes.coins) return
      shop.trade(members.require(order.memberId), {
        type: 1,
        tradeType: 13,
        tradeAmount: order.goodsNum * 100,
        txt: order.goodsName,
      })
    },
    /** What an item costs this member. */
    priceFor(member: Member, id: string, price?: PriceInfo): PriceInfo {
      const goodsId = price?.goodsId ?? id
      if (!price || shop.hasBought(member, id) || shop.hasBought(member, goodsId)) return { tipStatus: 1 }
      return { goodsType: goodsTypes.course, ...price, goodsId }
    },
    /** A member's coins, times 100. */
    coinsOf: (member: Member) => totals.get(member.id) ?? 0,
    /** Coins come in or go out; with too few of them nothing happens. */
    trade(
      member: Member,
      trade: Pick<CoinTrade, 'tradeType' | 'tradeAmount' | 'txt'> & { type: number },
      createTime = now(),
    ) {
      const change = isIncome(trade.type) ? trade.tradeAmount : -trade.tradeAmount
      const total = shop.coinsOf(member) + change
      if (total < 0) refuse(shopCodes.tooFewCoins, 'Too few coins')
      totals.set(member.id, total)
      trades.insert({
        ...trade,
        memberId: member.id,
        createMemberFullName: member.fullName,
        createMemberName: member.name,
        createTime,
        detail: trade.txt,
      })
    },
  }
  return shop
}
