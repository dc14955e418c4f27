import { isRef, toValue, watch, type Ref } from 'vue'
import { useIsActive } from '../utils/useIsActive'

/** The close functions of the open sheets, dialogs and full screens, the top one last. */
const layers = new Set<() => void>()

/** Registers something that going back closes. Call the returned function when it is closed otherwise. */
export function addLayer(close: () => void): () => void {
  layers.add(close)
  return () => void layers.delete(close)
}

export const hasLayers = () => layers.size > 0

/** Returns whether there was one. */
export function closeTopLayer(): boolean {
  const top = [...layers].at(-1)
  top?.()
  return Boolean(top)
}

/** Used when the client itself changes the page. */
export function closeLayers() {
  for (const close of layers) close()
  layers.clear()
}

/** Going back closes an open sheet or full screen first, before it leads to another page. */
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
