import { onActivated, onDeactivated, ref } from 'vue'

/** Whether a component is on the screen. One of a kept page lives on while the page is left. */
export function useIsActive() {
  const isActive = ref(true)
  onActivated(() => (isActive.value = true))
  onDeactivated(() => (isActive.value = false))
  return isActive
}
