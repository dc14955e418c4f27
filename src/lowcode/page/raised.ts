import { onUnmounted, watch } from 'vue'
import { rootVm } from '@/commons/rootView'
import { useIsActive } from '@/commons/utils/useIsActive'
import type { BelongInfo } from '../records/nodes'
import { usePage, type PageInterface } from './pageInterface'

/** The page that sent each event. Events of scripts have none. */
const senders = new WeakMap<object, PageInterface>()

/** Sends an event to the components of a page. Scripts can receive and send these events too. */
export function tellParts<T extends object>(page: PageInterface, event: string, record: T) {
  const own = { ...record }
  senders.set(own, page)
  rootVm.$emit(event, own)
}
/** Sends an event to the list that a card belongs to. */
export const tellCard = <T extends object>(
  page: PageInterface,
  name: string,
  { uid, index, fatherBelongInfo }: BelongInfo,
  record: T,
) =>
  tellParts(page, `${name}-${uid}${fatherBelongInfo ? `-${fatherBelongInfo.index}` : ''}`, {
    index,
    ...record,
  })
/**
 * Whether an event is meant for this page: two open pages can have the same components. Events of scripts are for
 * all.
 */
export const isFor = (page: PageInterface, record: unknown) =>
  (senders.get(record as object) ?? page) === page

/** Sends an event whose name contains the page's id. */
export const raise = <T extends object>(page: PageInterface, name: string, record: T) =>
  tellParts(page, `${name}-${page.pageId}`, record)

/** The visible pages that handle each event. The last one is on top. */
const answering = new Map<string, object[]>()

/**
 * Handles events of this page, and of scripts. If two open pages have the same id, the topmost one handles those of
 * scripts.
 */
export function useRaised<T extends object>(name: string, answer: (record: T) => void) {
  const page = usePage()
  const event = `${name}-${page.pageId}`
  const others = () => (answering.get(event) ?? []).filter(one => one !== page)
  watch(useIsActive(), isActive => void answering.set(event, isActive ? [...others(), page] : others()), {
    immediate: true,
    flush: 'sync',
  })
  const hear = (record: unknown) => {
    const sender = senders.get(record as object)
    if (sender ? sender === page : answering.get(event)?.at(-1) === page) answer(record as T)
  }
  rootVm.$on(event, hear)
  onUnmounted(() => {
    rootVm.$off(event, hear)
    answering.set(event, others())
  })
}
