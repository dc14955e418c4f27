import { onBeforeUnmount } from 'vue'
import { onePer } from '@/commons/utils/onePer'
import { usePage, type PageInterface } from '../../page/pageInterface'
import type { NodeProps } from '../nodeProps'
import type { ChangedRow } from './useChangedRows'
import type { ListRecord } from './useInterfaceBinding'

/** How the member has left a list. */
export interface LeftList {
  /** The last visible page. */
  current: number
  next?: number
  /** The edited rows of other pages. */
  changed: [key: string, ChangedRow][]
  /** The rows that were shown, and how the platform had them. */
  rows?: readonly ListRecord[]
  told?: readonly ListRecord[]
  /** The index of the first of them. */
  start?: number
  /** What was searched for. */
  search?: string
  /** It loads anew when its tab is opened. */
  isClosed?: boolean
}

/**
 * The lists of a page by uid, or in a card by a key that also names the card. After a reload they begin as they were left, so
 * that the same rows are sent.
 */
export const leftLists = onePer((_: PageInterface): Record<string, (() => LeftList) | undefined> => ({}))

/** From now on the list loads anew when its tab is opened. Until then a tap can still send it. */
export function closeList(page: PageInterface, key: string) {
  const last = leftLists(page)[key]?.()
  leftLists(page)[key] = last && (() => ({ ...last, isClosed: true }))
}

/** How the list of a component was left before a reload. Call `keep` with how it is from now on. */
export function useLeftList({ compData, isCardList, itemKey, value }: Readonly<NodeProps>) {
  const page = usePage()
  const { uid } = compData.compAttr
  const key = isCardList ? `${itemKey}${uid}` : uid
  const left = leftLists(page)[key]?.()
  onBeforeUnmount(() => closeList(page, key))
  // The card that it is in still has what was entered, such as after another page of cards.
  const isInCard = isCardList && value?.[uid]?.data
  return {
    left: left?.isClosed && !isInCard ? undefined : left,
    keep: (now: () => LeftList) => void (leftLists(page)[key] = now),
  }
}
