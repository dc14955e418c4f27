import { isRef, onActivated, onDeactivated, ref, toValue, watch, type Ref } from 'vue'

interface Layer {
  /** The place in the browser's history above which it was opened. */
  position: unknown
  close: () => void
}
const layers: Layer[] = []

/** On the way back: closes what was opened last above the page. Without such a thing the way is free. */
export function closeTopLayer(): boolean {
  const top = layers.at(-1)
  if (!top || history.state?.position === top.position) return false
  top.close()
  return true
}

/** The way back closes a sheet or a full screen, and only then leads to another page. */
export function useWayBack(isOpen: Ref<boolean>): void
export function useWayBack(isOpen: () => unknown, close: () => void): void
export function useWayBack(isOpen: Ref<boolean> | (() => unknown), close?: () => void) {
  const isActive = ref(true)
  onActivated(() => (isActive.value = true))
  onDeactivated(() => (isActive.value = false))
  watch(
    () => Boolean(isActive.value && toValue(isOpen)),
    (isShown, _, onCleanup) => {
      if (!isShown) return
      const layer = {
        position: history.state?.position,
        close: () => (isRef(isOpen) ? void (isOpen.value = false) : close?.()),
      }
      layers.push(layer)
      onCleanup(() => layers.splice(layers.indexOf(layer), 1))
    },
    { immediate: true },
  )
}
