/*
 * Shows what waits in the shop for somebody of the company, and carries out the deed that is
 * chosen. `waiting` derives the deeds from the orders and wins; the page makes a form of each, and
 * the post looks its key up in a newly built list. A deed ends by changing the state that made it
 * appear, so no separate list of finished work is needed.
 */
import type { Platform } from '../../types'
import { orderStates } from '../../../src/api/payments'
import { redirect } from '../../core/exchange'
import { demoPage, escapeHtml } from '../../core/page'

type Deed = { text: string; does: string; run: () => void }

/** `/demo/shop` plays those who confirm payments, approve refunds and send things. */
export function demoShop({ get, post, data, now }: Platform) {
  const { shop } = data
  const nameOf = (memberId: string) => data.members.require(memberId).fullName

  /** What waits for somebody of the company. */
  function waiting(): Record<string, Deed> {
    // The first word of a key separates deeds on the same id: `refund 7` and `keep 7` stand side
    // by side for one order.
    const deeds: Record<string, Deed> = {}
    for (const order of shop.payOrders.all()) {
      const text = `${nameOf(order.memberId)}: ${order.goodsName}`
      if (order.isUnconfirmed)
        deeds[`pay ${order.id}`] = { text, does: 'Confirm the payment', run: () => shop.confirm(order) }
      // Only orders under examination get the two refund deeds. Either one changes the status, and
      // with it both disappear.
      if (order.status !== orderStates.examining) continue
      deeds[`refund ${order.id}`] = {
        text: `${text}, ${order.refund?.reason ?? ''}`,
        does: 'Refund',
        run() {
          order.status = orderStates.refunded
          // For `unitType` 1 the amount is also booked through `shop.trade`; for other units the
          // new status is all that happens.
          if (order.unitType !== 1) return
          const member = data.members.require(order.memberId)
          shop.trade(member, { type: 1, tradeType: 5, tradeAmount: order.amount, txt: order.goodsName })
        },
      }
      deeds[`keep ${order.id}`] = {
        text,
        does: 'Refuse the refund',
        run: () => void (order.status = orderStates.refused),
      }
    }
    for (const order of shop.mallOrders.where({ status: 1 }))
      deeds[`send ${order.id}`] = {
        text: `${nameOf(order.memberId)}: ${shop.goods.require(order.goodsId).name} × ${order.goodsCount}`,
        does: 'Send',
        // The new status takes the order out of the query above, and the clock supplies the digits
        // of the shipping number.
        run: () => void Object.assign(order, { status: 2, expressNumber: `BL${now()}` }),
      }
    for (const win of shop.wins.where({ status: 1 }))
      deeds[`prize ${win.id}`] = {
        text: `${nameOf(win.memberId)}: ${win.lotteryPrizeName}`,
        does: 'Send the prize',
        run: () => void Object.assign(win, { status: 2, expressNumber: `BL${now()}` }),
      }
    return deeds
  }

  get('demo/shop', () => {
    const forms = Object.entries(waiting()).map(
      ([key, { text, does }]) =>
        `<form method="post"><p>${escapeHtml(text)}</p><input type="hidden" name="key" value="${key}"><button>${does}</button></form>`,
    )
    // Coins are stored in hundredths, so 500 is shown as 5.
    const codes = [...shop.coinCodes].map(
      ([code, { coins, usedBy }]) => `<article>${code}: ${coins / 100}${usedBy ? ', used' : ''}</article>`,
    )
    const lotteryCodes = shop.lotteries
      .all()
      .map(
        ({ id, name }) => `<article>${name}: <code>qrScan?businessType=7&businessId=${id}</code></article>`,
      )
    return demoPage(
      'Shop',
      `${forms.join('') || '<p>Nothing waits.</p>'}<h2>Codes for coins</h2>${codes.join('')}<h2>Codes for a draw</h2>${lotteryCodes.join('')}`,
    )
  })
  post('demo/shop', ({ form }) => {
    // A form sent twice, or from an outdated page, finds no deed under its key any more, and
    // nothing happens.
    waiting()[form.key]?.run()
    return redirect('/demo/shop')
  })
}
