/*
 * Reads and saves the one open order that a member has. Both lists are checked before the store is
 * touched, so a refused form leaves an earlier order as it was. A save replaces the two lists
 * whole instead of merging rows.
 */
import type { Platform } from '../../types'
import type { OrderRow } from '../../data/lowcode/orders'
import { answer, No } from './replies'

const rowsOf = (value: unknown) => (Array.isArray(value) ? (value as OrderRow[]) : [])
/**
 * Accepts numbers sent as text, such as '3'; an empty text, 0, -1 and 2.5 all fail.
 */
const isWhole = (value: unknown) => Number.isInteger(Number(value)) && Number(value) > 0

/** What members want the book corner to buy. Each has one open order. */
export function bookOrders({ get, post, data: { library } }: Platform) {
  get(
    'api/v1/saas/order/open',
    answer(({ member }) => {
      const { wishes = [], titles = [] } = library.orders.where({ memberId: member.id })[0] ?? {}
      return { wishes, titles }
    }),
  )
  post(
    'api/v1/saas/order/save',
    answer(({ member, form }) => {
      const [wishes, titles] = [rowsOf(form.wishes), rowsOf(form.titles)]
      if (!wishes.length && !titles.length) throw new No(51065, '请先填写要购买的书')
      if (wishes.some(({ title, copies }) => !String(title ?? '').trim() || !isWhole(copies)))
        throw new No(51066, '请填写每一行的书名和册数')
      // Written as a negation so that an amount that is no number is refused too: NaN > 0 is
      // false.
      if (wishes.some(({ amount }) => !(Number(amount) > 0))) throw new No(51067, '请填写大于 0 的金额')
      if (titles.some(({ book, number }) => !library.find(book) || !isWhole(number)))
        throw new No(51068, '请填写每本书的册数')
      // Sent again after a lost answer, it is still the same order.
      Object.assign(library.orders.once({ memberId: member.id }, { memberId: member.id, wishes, titles }), {
        wishes,
        titles,
      })
    }),
  )
}
