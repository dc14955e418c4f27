import { orderStates } from '@/api/payments'
import { getLocalBackendUrl } from '@/commons/addresses/addresses'
import { getModuleCoverUrl } from '@/commons/addresses/files'

interface OrderState {
  text: string
  /** The state's name in the banner. The list opens no details of orders without one. */
  word?: 'paying' | 'complete' | 'examining' | 'expired' | 'refunded'
}

export const states: Record<number, OrderState> = {
  [orderStates.paying]: { text: 'lkh.103539', word: 'paying' },
  [orderStates.complete]: { text: 'lkh.103540', word: 'complete' },
  [orderStates.examining]: { text: 'lkh.103541', word: 'examining' },
  [orderStates.refused]: { text: 'lkh.103542' },
  [orderStates.expired]: { text: 'lkh.105146', word: 'expired' },
  [orderStates.closed]: { text: 'lkh.105246' },
  [orderStates.refunded]: { text: 'lkh.103543', word: 'refunded' },
}

/** So long an order waits for its payment, unless the service says otherwise. */
export const timeToPay = 15 * 60_000

const { complete, examining, refused, refunded } = orderStates
const paid: readonly number[] = [complete, examining, refused, refunded]
/** Names the amount: only what was paid is called so. */
export const amountWord = (status: number) =>
  paid.includes(status) ? 'lkh.103549' : 'lkh.client.shop.amount'

const cardPictures: Record<string, string> = {
  default_1: 'vip-card-yellow.png',
  default_2: 'vip-crown.png',
  default_3: 'vip-icon.png',
}
const defaultPictures = [
  'coin.png',
  'vip-card.png',
  'default_course.jpg',
  'default_spceial.jpg',
  'default_train.jpg',
]

/** The cover of paid goods. Cards may have one of three that lie on the site. */
export function getDefaultCover(goodsType = 2, coverPath = ''): string {
  const folder = `${getLocalBackendUrl()}/engine/images/pc-knowledge-payment`
  if (goodsType === 1 && cardPictures[coverPath]) return `${folder}/card-default/${cardPictures[coverPath]}`
  if (coverPath) return getModuleCoverUrl(coverPath, 'knowledge-pay')
  return defaultPictures[goodsType] ? `${folder}/default/${defaultPictures[goodsType]}` : ''
}
