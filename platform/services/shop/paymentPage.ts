/*
 * Serves a small payment page and the requests that its script makes. The page passes on the
 * enciphered text from its own address; the server deciphers it, finds token and order, and checks
 * both anew at every request, showing the price as well as paying. Paying books coins if the order
 * is priced in them, uses up the token, and then either confirms the order or leaves it waiting
 * for confirmation.
 */
import type { Platform } from '../../types'
import { goodsTypes, orderStates } from '../../../src/api/payments'
import { decipher } from '../../core/cipher'
import { refuse } from '../../core/exchange'
import { demoPage } from '../../core/page'
import { shopCodes, type PayOrder } from '../../data/shop'
import { timeToPay } from './paidKnowledge'

/** What the client hands over stands behind the "#", where no server sees it: the page itself posts it. */
const script = `
const box = document.querySelector('main')
const q = new URLSearchParams(location.hash.split('?')[1] ?? '').get('q') ?? ''
const send = path => fetch('/lkh-cloud-pay/' + path, { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify({ q }) }).then(reply => reply.json())
const say = text => { box.textContent = text }
function leave({ referer, isApp }) {
  if (isApp) return say('可以关闭此页面，回到学习客户端。')
  location.replace(referer)
}
send('order').then(order => {
  if (order.errorCode) return say('这笔支付已失效，请返回后重新购买。')
  document.querySelector('#goods').textContent = order.goodsName
  document.querySelector('#price').textContent = order.price
  for (const button of document.querySelectorAll('button'))
    button.onclick = async () => {
      for (const one of document.querySelectorAll('button')) one.disabled = true
      const reply = button.name ? await send(button.name) : order
      if (reply.errorCode) return say(reply.message)
      leave(order)
    }
  box.hidden = false
}).finally(() => { box.hidden = false })`

/**
 * The name of a button is the last part of the path that the script posts to. The third has no
 * name, so it only leads back and the order stays unpaid. The main element starts hidden and is
 * shown once the first request has ended, whether with an order or a message.
 */
const page = `<main hidden><article><b id="goods"></b><br>应付 <b id="price"></b></article>
<button name="pay">确认支付</button> <button name="pay-later">支付，稍后确认</button> <button>放弃支付</button></main><script>${script}</script>`

/** The company's payment page: a site of its own, which trusts nothing but a token that pays once. */
export function paymentPage({ get, post, data, now }: Platform) {
  const { shop } = data
  get('lkh-cloud-pay', () => demoPage('柏岭收银台', page, 'zh'))

  /** What the client handed over: token and order count only together, and only for a while. */
  function handedOver(q: string) {
    let query: Record<string, string>
    try {
      // Text that cannot be deciphered ends in the same code as a payment that is over, so the
      // client has one case to handle.
      query = Object.fromEntries(new URLSearchParams(decipher(q)))
    } catch {
      return refuse(shopCodes.paymentOver, 'The address was changed')
    }
    const token = shop.payTokens.get(query.token!)
    const order = shop.payOrders.find(query.orderId)
    // The order has to belong to the member for whom the token was made. A missing order gives
    // undefined here and fails the comparison.
    const isOpen = token && now() < token.until && order?.memberId === token.memberId
    // The age is tested beside the status because an order turns expired only when it is read
    // through current, so an old one may still be marked as paying. An unconfirmed order also
    // keeps that status, hence the separate test for it.
    if (
      !isOpen ||
      order.status !== orderStates.paying ||
      order.isUnconfirmed ||
      now() >= order.createTime + timeToPay
    )
      refuse(shopCodes.paymentOver, 'This payment is over')
    return { query, order: order! }
  }

  // Amounts are hundredths: 1999 in money reads ￥19.99, and 500 in coins reads 5 with the
  // currency's name.
  const price = ({ unitType, amount }: PayOrder) => {
    const { currencyName } = data.rules.CURRENCY_RULE_CONFIG as { currencyName: string }
    return unitType === 2 ? `￥${(amount / 100).toFixed(2)}` : `${amount / 100} ${currencyName}`
  }

  post('lkh-cloud-pay/order', ({ form, headers }) => {
    const { query, order } = handedOver(form.q)
    // The page leads back only to an address on the host that was asked. The slash at the end
    // matters: without it, a longer host name that merely begins the same would match.
    const site = `http://${headers.host}/`
    return {
      goodsName: order.goodsName,
      price: price(order),
      referer: query.referer?.startsWith(site) ? query.referer : site,
      isApp: query.isApp === '1',
    }
  })
  for (const isLater of [false, true])
    post(isLater ? 'lkh-cloud-pay/pay-later' : 'lkh-cloud-pay/pay', ({ form }) => {
      const { query, order } = handedOver(form.q)
      const member = data.members.require(order.memberId)
      // Coins are taken in both variants, also when confirmation comes later. Orders in money book
      // no coin trade.
      if (order.unitType === 1) {
        // Courses book as 7, subjects as 8 and classes as 11; whatever is not in this table gets
        // 12 below.
        const tradeType = { [goodsTypes.course]: 7, [goodsTypes.subject]: 8, [goodsTypes.class]: 11 }[
          order.goodsType as number
        ]
        shop.trade(member, {
          type: 2,
          tradeType: tradeType ?? 12,
          tradeAmount: order.amount,
          txt: order.goodsName,
        })
      }
      // Deleted after the coins are booked: if the booking throws, the token is still there for
      // another try. Once it is gone, a repeated request is refused.
      shop.payTokens.delete(query.token!)
      order.payTime = now()
      // The flag keeps the order in the paying state but stops it from expiring or being paid a
      // second time.
      if (isLater) order.isUnconfirmed = true
      else shop.confirm(order)
      return {}
    })
}
