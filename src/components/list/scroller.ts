import type { InjectionKey, Ref } from 'vue'

/** What the parts inside a scroll list know of it. */
export interface Scroller {
  /** How far it is scrolled. */
  offset: Readonly<Ref<number>>
  viewHeight: Readonly<Ref<number>>
  wrapper: Readonly<Ref<HTMLElement | null>>
  content: Readonly<Ref<HTMLElement | null>>
}

export const scrollerKey: InjectionKey<Scroller> = Symbol.for('scroller')

/** The height of a horizontal row may differ by a pixel, as browsers round it. */
const isLowerThanItsContent = (box: Element) =>
  /auto|scroll/.test(getComputedStyle(box).overflowY) && box.scrollHeight > box.clientHeight + 1

/** Whether a box between an element and the scroll list around it scrolls by itself. */
export function scrollsBetween(element: HTMLElement, wrapper?: HTMLElement | null): boolean {
  const box = element.parentElement
  if (!box || box === wrapper) return false
  return isLowerThanItsContent(box) || scrollsBetween(box, wrapper)
}
