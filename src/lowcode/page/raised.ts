import { onUnmounted, watch } from 'vue'
import { rootVm } from '@/commons/rootView'
import { useIsActive } from '@/commons/utils/useIsActive'
import { usePage, type PageInterface } from './pageInterface'

/** The page that each record came from; those of scripts come from none. */
const senders = new WeakMap<object, PageInterface>()

/** Tells the parts of a page something. Scripts hear it too, and can say the same. */
export function tellParts<T extends object>(page: PageInterface, event: string, record: T) {
  const own = { ...record }
  senders.set(own, page)
  rootVm.$emit(event, own)
}
/** Two pages that are open may have the same parts. What a script says is for both. */
export const isFor = (page: PageInterface, record: unknown) =>
  (senders.get(record as object) ?? page) === page

/** Asks the parts of a page for something, by the page's id. */
export const raise = <T extends object>(page: PageInterface, name: string, record: T) =>
  tellParts(page, `${name}-${page.pageId}`, record)

/** Who would answer on the screen, the uppermost last. */
const answering = new Map<string, object[]>()

/** Answers what the page itself asks for, and scripts: to these, of two pages with one id, the uppermost. */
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
