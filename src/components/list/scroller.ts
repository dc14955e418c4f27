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
