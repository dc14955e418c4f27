import { isRef, toValue, watch, type Ref } from 'vue'
import { useIsActive } from '../utils/useIsActive'

/** How to close what lies above the page, the last one on top. */
const layers = new Set<() => void>()

/** Puts something above the page that the way back closes. The answer takes note that it is gone. */
export function addLayer(close: () => void): () => void {
  layers.add(close)
  return () => void layers.delete(close)
}

export const hasLayers = () => layers.size > 0

/** Answers whether there was one. */
export function closeTopLayer(): boolean {
  const top = [...layers].at(-1)
  top?.()
  return Boolean(top)
}

/** Before the client itself leaves the page. */
export function closeLayers() {
  for (const close of layers) close()
  layers.clear()
}

/** The way back closes a sheet or a full screen, and only then leads to another page. */
export function useWayBack(isOpen: Ref<boolean>): void
export function useWayBack(isOpen: () => unknown, close: () => void): void
export function useWayBack(isOpen: Ref<boolean> | (() => unknown), close?: () => void) {
  const isActive = useIsActive()
  watch(
    () => Boolean(isActive.value && toValue(isOpen)),
    (isShown, _, onCleanup) => {
      if (isShown) onCleanup(addLayer(() => (isRef(isOpen) ? void (isOpen.value = false) : close?.())))
    },
    { immediate: true },
  )
}
