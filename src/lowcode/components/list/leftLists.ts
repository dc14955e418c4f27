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

/** How the list of a component was left before a reload. Call `keep` with how it is from now on. */
export function useLeftList({ compData, isCardList, itemKey }: Readonly<NodeProps>) {
  const { uid } = compData.compAttr
  const key = isCardList ? `${itemKey}${uid}` : uid
  const lists = leftLists(usePage())
  const left = lists[key]?.()
  // A tap can still send the list of a closed tab.
  onBeforeUnmount(() => {
    const last = lists[key]?.()
    lists[key] = last && (() => ({ ...last, isClosed: true }))
  })
  return { left: left?.isClosed ? undefined : left, keep: (now: () => LeftList) => void (lists[key] = now) }
}
