import { getCurrentInstance, onActivated, onDeactivated, ref } from 'vue'

/** Whether the component that is being made belongs to a page that is kept, but not the one shown. */
export function isMadeBeneath() {
  for (let at = getCurrentInstance(); at; at = at.parent) if (at.isDeactivated) return true
  return false
}

/** Whether a component is on the screen. One of a kept page lives on while the page is left. */
export function useIsActive() {
  const isActive = ref(!isMadeBeneath())
  onActivated(() => (isActive.value = true))
  onDeactivated(() => (isActive.value = false))
  return isActive
}
