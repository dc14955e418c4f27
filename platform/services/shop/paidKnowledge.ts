/*
 * Prices what members study, opens orders for it and keeps track of coins. A purchase starts with
 * an order number and a token, both made here; the payment page then takes the two together and
 * settles the order. Unpaid orders expire without a timer: their state is brought up to date when
 * they are read, so code that reads a state has to go through that step. Refund requests and coin
 * codes change shared shop data directly.
 */
import { randomBytes } from 'node:crypto'
import type { Platform } from '../../types'
import {
  goodsTypes,
  orderStates,
  goodsOrderAPI,
  paymentAPI,
  type GoodsType,
  type StudyOrder,
  type StudyOrderDetail,
} from '../../../src/api/payments'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { shopCodes, type PayOrder } from '../../data/shop'
import { membershipCard } from '../../data/shop/prices'

const minute = 60_000
/**
 * 15 minutes, or 900,000 ms. Orders and tokens both last this long, and the payment page measures
 * orders by the same value.
 */
export const timeToPay = 15 * minute

interface Goods {
  name: string
  pcUrl?: string
  /** 1 coins, 2 money. */
  unitType: number
  /**
   * In hundredths of the unit: the payment page shows 250 as 2.50 in money or 2.5 in coins.
   */
  amount: number
}

/** Prices, orders and coins. Money changes hands on the payment page. */
export function paidKnowledge({ get, post, data, now }: Platform) {
  const { shop, study } = data

  /** What members study, with its price. */
  function itemOf(id = '') {
    // The id alone does not tell the kind, so classes, subjects and courses are searched in turn
    // and the first match wins. Classes carry className, which is copied to name so that callers
    // can treat all three alike. An id found nowhere gives undefined.
    const group = data.training.classes.find(id)
    if (group) return { ...group, name: group.className, goodsType: goodsTypes.class }
    const subject = study.subjects.find(id)
    if (subject) return { ...subject, goodsType: goodsTypes.subject }
    const course = study.courses.find(id)
    return course && { ...course, goodsType: goodsTypes.course }
  }

  function goodsOf(member: Member, goodsType: GoodsType, goodsId: string, goodsNum: number): Goods {
    if (goodsType === goodsTypes.coins) {
      const { currencyName, exchangeRate } = data.rules.CURRENCY_RULE_CONFIG as Record<string, any>
      // Written as a negation so that NaN is refused too, which "goodsNum <= 0" would let through.
      if (!(goodsNum > 0)) refuse(3, 'Nothing to buy')
      // 50 coins at an exchangeRate of 10 cost 50 * 100 / 10 = 500 hundredths, which is 5.00. Tiny
      // amounts that round to 0 are raised to 1.
      return {
        name: `${goodsNum} ${currencyName}`,
        unitType: 2,
        // A hundredth of money is the least that can be paid.
        amount: Math.max(1, Math.round((goodsNum * 100) / Number(exchangeRate))),
      }
    }
    if (goodsType === goodsTypes.card)
      return {
        name: membershipCard.name,
        pcUrl: membershipCard.coverPath,
        unitType: 2,
        amount: membershipCard.coin,
      }
    const { name, coverPath, price } = itemOf(goodsId) ?? refuse(errorCodes.gone, 'Gone', 404)
    // The price is worked out for this member. A tipStatus of 1 ends the purchase, 5 is paid in
    // money, and the others in coins.
    const { tipStatus, discountCoin = 0 } = shop.priceFor(member, goodsId, price)
    if (tipStatus === 1) refuse(shopCodes.boughtAlready, 'Bought already')
    return { name, pcUrl: coverPath, unitType: tipStatus === 5 ? 2 : 1, amount: discountCoin }
  }

  /** An order that nobody pays for expires. */
  function current(order: PayOrder) {
    // The last moment is exclusive: at exactly 15 minutes the order is over. An unconfirmed order
    // has been paid already and only waits for confirmation, so it must not expire.
    const isOver = now() >= order.createTime + timeToPay
    if (order.status === orderStates.paying && !order.isUnconfirmed && isOver)
      order.status = orderStates.expired
    return order
  }
  // Leaves out the owner, the refund and the unconfirmed flag, which are kept for the server's own
  // use.
  const shown = ({ memberId: _, refund: __, isUnconfirmed: ___, ...order }: PayOrder): StudyOrder => order

  /** Nobody here has a membership card. */
  get(goodsOrderAPI.vipCard, () => undefined)
  get(paymentAPI.goodsPrice, ({ visitor, query }) => {
    const { price, goodsType } = itemOf(query.id) ?? {}
    if (!visitor || !price) return { tipStatus: 1 }
    return shop.priceFor(visitor, query.id!, { goodsType, ...price })
  })
  get(paymentAPI.cloudToken, ({ member }) => {
    const token = randomBytes(16).toString('hex')
    // The token is tied to the member and to a time. The payment page compares both with the order
    // and deletes the token once it is used.
    shop.payTokens.set(token, { memberId: member.id, until: now() + timeToPay })
    return { token }
  })
  get(paymentAPI.preOrderNo, ({ member, query }) => {
    const goodsType = Number(query.goodsType) as GoodsType
    const goodsNum = Number(query.goodsNum) || 1
    // Coins have no record of their own, so a fixed id takes its place and lets the search below
    // find a waiting coin order again.
    const goodsId = goodsType === goodsTypes.coins ? 'no_id' : query.goodsId!
    if (goodsType === goodsTypes.card && shop.hasBought(member, goodsId))
      refuse(shopCodes.boughtAlready, 'Bought already')
    // Runs before the search, so goods that are gone or already bought are refused even if an
    // order is still waiting.
    const { name: goodsName, ...goods } = goodsOf(member, goodsType, goodsId, goodsNum)
    // Asking again for the same goods and number while an order waits returns its number instead
    // of opening a second one. Going through current matters: an order of 20 minutes ago turns
    // expired here and a new one is made.
    const waiting = shop.payOrders
      .where({ memberId: member.id, goodsId, goodsNum })
      .find(order => current(order).status === orderStates.paying)
    const order =
      waiting ??
      shop.payOrders.insert({
        ...goods,
        memberId: member.id,
        goodsId,
        goodsType,
        goodsName,
        goodsNum,
        status: orderStates.paying,
        createTime: now(),
      })
    return { orderNo: order.id }
  })

  get(paymentAPI.studentOrders, ({ member, query }) =>
    pageOf(
      shop.payOrders
        .where({ memberId: member.id })
        .reverse()
        .map(order => shown(current(order))),
      query,
    ),
  )
  get(paymentAPI.distributedOrders, ({ member, query }) => pageOf(distributedTo(member), query))
  get(paymentAPI.orderDetail, ({ member, params }): StudyOrderDetail => {
    const order = current(own(member, params.id))
    // An order opened 4 minutes ago has 660,000 ms left. The floor of 0 keeps older orders from
    // showing a negative time.
    return {
      ...shown(order),
      goodsNum: order.goodsNum,
      payTime: order.payTime,
      refundReason: order.refund?.reason,
      remainingTime: Math.max(0, order.createTime + timeToPay - now()),
    }
  })
  post(paymentAPI.refund, ({ member, form }) => {
    const order = own(member, form.orderItemsId)
    // Only a completed order passes, and it leaves that state below, so a second request for the
    // same order is refused. Coins cannot be given back.
    if (order.status !== orderStates.complete || order.goodsType === goodsTypes.coins)
      refuse(errorCodes.noRights, 'This order cannot be refunded')
    order.refund = { reason: String(form.reason ?? ''), proofPicsUrl: String(form.proofPicsUrl ?? '') }
    order.status = orderStates.examining
    return {}
  })

  const own = (member: Member, id: string | undefined) => {
    const order = shop.payOrders.require(id)
    return order.memberId === member.id ? order : refuse(errorCodes.noRights, 'Not your order', 403)
  }
  /** What the company gave to the member. */
  const distributedTo = (member: Member): StudyOrder[] =>
    shop.given.map((id, index) => {
      const { name, coverPath, price } = study.courses.require(id)
      // These orders are built on each request and are not in payOrders. The index spaces them
      // out: the first lies 80 days before shop.began, the second 60.
      return {
        id: `given-${member.id}-${index}`,
        createTime: shop.began - (80 - index * 20) * 24 * 60 * minute,
        status: orderStates.complete,
        pcUrl: coverPath,
        goodsName: name,
        goodsType: goodsTypes.course,
        unitType: price?.tipStatus === 5 ? 2 : 1,
        amount: price?.discountCoin ?? 0,
        goodsId: id,
      }
    })

  get(paymentAPI.accountTotal, ({ member }) => ({ totalAmount: shop.coinsOf(member) }))
  get(paymentAPI.coinTrades, ({ member, query }) =>
    pageOf(
      shop.trades
        .where({ memberId: member.id })
        .reverse()
        .map(({ id: _, memberId: __, ...trade }) => trade),
      query,
    ),
  )
  post(paymentAPI.exchangeCoin, ({ member, form }) => {
    const text = String(form.accessSecret ?? '').trim()
    const code = shop.coinCodes.get(text) ?? refuse(shopCodes.wrongCode, 'No such code')
    if (code.usedBy) refuse(shopCodes.usedCode, 'Used already')
    // A code works once for all members together, not once for each, so it is marked as used
    // before the coins are booked.
    code.usedBy = member.id
    shop.trade(member, { type: 1, tradeType: 14, tradeAmount: code.coins, txt: text })
    return {}
  })
}
