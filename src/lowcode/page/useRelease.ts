import { createSharedComposable, until, useMousePressed } from '@vueuse/core'

const usePressed = createSharedComposable(useMousePressed)

/** Leaving an input can move the page. Wait for the end of the press, otherwise the tap misses its button. */
export function useRelease() {
  const { pressed } = usePressed()
  return () => until(pressed).toBe(false)
}
