import { ref } from 'vue'
import { myMall, type MallOrderRow } from '@/api/integral-mall'
import { attempt } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { putForm, request } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { usePagedList } from '@/components/list/usePagedList'

/** The state of an order: its text and look. */
export const orderLooks = {
  1: { text: 'lkh.203086', look: 'success' },
  2: { text: 'lkh.203087', look: 'warning' },
  3: { text: 'lkh.203088', look: 'quiet' },
  4: { text: 'lkh.105094', look: 'quiet' },
} as const

export const expressTexts = { 1: 'lkh.203089', 2: 'lkh.203090' } as const

/** What a row's order is received and completed by. */
export const orderIdOf = ({ id, mallOrder }: MallOrderRow) => mallOrder.id ?? id

/** The member's own orders in the mall, of one state or with a name. */
export function useMallOrders(searched = '') {
  /** 0: all. */
  const status = ref(0)
  const name = ref(searched)
  const list = usePagedList(
    (page, pageSize) =>
      request(myMall.myOrderList, {
        params: { page, pageSize, status: status.value || undefined, name: name.value || undefined },
      }),
    { key: status },
  )

  async function receive(order: MallOrderRow) {
    if (!(await ask({ message: t('lkh.client.shop.received') }))) return
    if (await attempt(() => putForm(myMall.sureOrder, { orderId: orderIdOf(order) }))) await list.reload()
  }

  return {
    list,
    status,
    receive,
    search(text: string) {
      name.value = text
      return list.reload()
    },
  }
}
