import { inject, provide, reactive, type CSSProperties, type InjectionKey, type Ref } from 'vue'

interface PageEdges {
  /** An element above the page that doesn't scroll. */
  layer: Readonly<Ref<HTMLElement | null>>
  /** The padding of the content, so that the layer covers nothing. */
  reserved: CSSProperties
}
const edgesKey: InjectionKey<PageEdges> = Symbol('pageEdges')

/** Components at an edge of the page inject this function to reserve space. */
const styleService = 'changeContianerStyle'
type Reserve = (style: CSSProperties) => void

/** Provides the layer for fixed components. The page renders it as its last element. */
export function providePageEdges(layer: PageEdges['layer']) {
  const reserved = reactive<CSSProperties>({})
  provide(edgesKey, { layer, reserved })
  provide<Reserve>(styleService, style => void Object.assign(reserved, style))
  return reserved
}

export const usePageEdges = () => inject(edgesKey, undefined)
export const useReserve = () => inject<Reserve>(styleService, () => undefined)
