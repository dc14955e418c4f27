/*
 * Lays out the orders that exist before anybody buys: paid knowledge in its payment states, and
 * goods exchanged for points. course, coins and card supply what depends on the thing bought, and
 * earlierOrders adds the member, the state and the times. Prices of courses, the card and goods
 * are read from their own records, so a change there shows here as well. The purchases are put
 * together on import and need the courses to be loaded by then.
 */
import { goodsTypes, orderStates } from '../../../src/api/payments'
import type { Calendar } from '../training/moments'
import { courses } from '../study/courses'
import { membershipCard } from './prices'
import type { MallOrder, PayOrder } from '.'

const minute = 60_000

type Bought = Pick<PayOrder, 'goodsId' | 'goodsName' | 'goodsType' | 'goodsNum' | 'unitType' | 'amount'> &
  Partial<PayOrder>

/** A course at its price. */
function course(id: string): Bought {
  // Takes only a course that exists and has a price; another id fails on import. course-54 is sold
  // for coins, so it gets unitType 1 and the discounted 2900, while a price in money (tipStatus 5)
  // gives 2.
  const { name: goodsName, coverPath: pcUrl, price } = courses.find(one => one.id === id)!
  return {
    goodsId: id,
    goodsName,
    pcUrl,
    goodsType: goodsTypes.course,
    goodsNum: 1,
    unitType: price!.tipStatus === 5 ? 2 : 1,
    amount: price!.discountCoin!,
  }
}
/**
 * Ten coins cost one unit of money, and amounts are times 100: 50 coins come to 500.
 */
const coins = (goodsNum: number): Bought => ({
  goodsId: 'no_id',
  goodsName: `${goodsNum} 学币`,
  goodsType: goodsTypes.coins,
  goodsNum,
  unitType: 2,
  amount: goodsNum * 10,
})
const card: Bought = {
  goodsId: membershipCard.id,
  goodsName: membershipCard.name,
  pcUrl: membershipCard.coverPath,
  goodsType: goodsTypes.card,
  goodsNum: 1,
  unitType: 2,
  amount: membershipCard.coin,
}

const { paying, complete, examining, refused, expired, closed, refunded } = orderStates

/** What two members bought earlier, the newest last: one of them has an order in each state. */
const bought: [memberId: string, daysAgo: number, status: number, goods: Bought][] = [
  ['member-01', 40, complete, coins(50)],
  ['member-01', 26, complete, course('course-54')],
  ['member-03', 54, refunded, course('course-49')],
  ['member-03', 45, closed, coins(200)],
  ['member-03', 36, expired, card],
  ['member-03', 27, refused, course('course-05')],
  ['member-03', 18, examining, course('course-54')],
  ['member-03', 9, complete, course('course-49')],
  ['member-03', 0, paying, coins(100)],
]
const refunds: Record<number, string> = {
  [refunded]: '买错了课程。',
  [refused]: '想换一门课程。',
  [examining]: '部门已经统一购买了这门课程。',
}

export const earlierOrders = (now: number): PayOrder[] =>
  bought.map(([memberId, daysAgo, status, goods]) => {
    const createTime = now - daysAgo * 24 * 60 * minute
    // Orders with a refund asked for, refused or made count as paid, because the payment came
    // first.
    const isPaid = ![paying, expired, closed].some(state => state === status)
    const reason = refunds[status]
    // Member, state and type of goods make up the id, so a second row with the same three would
    // repeat it.
    return {
      ...goods,
      id: `BL${memberId.slice(-2)}-${status}${goods.goodsType}`,
      memberId,
      status,
      createTime,
      ...(isPaid && { payTime: createTime + minute }),
      ...(reason && { refund: { reason, proofPicsUrl: '' } }),
    }
  })

/** What the first member exchanged points for: to be sent, on its way, and reviewed. All are picked up. */
export const earlierMallOrders = (at: Calendar, goods: { id: string; integral: number }[]): MallOrder[] =>
  (
    [
      ['goods-31', 62, 4],
      ['goods-11', 12, 2],
      ['goods-36', 1, 1],
    ] as const
  ).map(([goodsId, daysAgo, status]) => ({
    id: `BL-${goodsId}`,
    memberId: 'member-01',
    goodsId,
    goodsCount: 1,
    goodsIntegral: goods.find(({ id }) => id === goodsId)!.integral,
    expressType: 2,
    stationId: 'station-1',
    status,
    orderTime: at([-daysAgo, 12.5]),
    notes: '',
  }))
