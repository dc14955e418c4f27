import { createSharedComposable, until, useMousePressed } from '@vueuse/core'

const usePressed = createSharedComposable(useMousePressed)

/** Whoever leaves an input by a press must hit what lies below: nothing may move before the button is up. */
export function useRelease() {
  const { pressed } = usePressed()
  return () => until(pressed).toBe(false)
}
