import { inject, provide, reactive, type CSSProperties, type InjectionKey, type Ref } from 'vue'

interface PageEdges {
  /** Lies over the page and does not scroll with it. */
  layer: Readonly<Ref<HTMLElement | null>>
  /** Room that the content leaves free for what stands there. */
  reserved: CSSProperties
}
const edgesKey: InjectionKey<PageEdges> = Symbol('pageEdges')

/** Components that keep to an edge of the page ask for their room by this name. */
const styleService = 'changeContianerStyle'
type Reserve = (style: CSSProperties) => void

/** Gives a page a layer for what does not scroll; the page draws it as its last element. */
export function providePageEdges(layer: PageEdges['layer']) {
  const reserved = reactive<CSSProperties>({})
  provide(edgesKey, { layer, reserved })
  provide<Reserve>(styleService, style => void Object.assign(reserved, style))
  return reserved
}

export const usePageEdges = () => inject(edgesKey, undefined)
export const useReserve = () => inject<Reserve>(styleService, () => undefined)
