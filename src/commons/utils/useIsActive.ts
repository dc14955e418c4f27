import { getCurrentInstance, onActivated, onDeactivated, ref } from 'vue'

/** Whether the current component is created inside a kept page (`KeepAlive`) that is not shown. */
export function isMadeBeneath() {
  for (let at = getCurrentInstance(); at; at = at.parent) if (at.isDeactivated) return true
  return false
}

/** Whether a component is on the screen, and not in a kept page (`KeepAlive`) that was left. */
export function useIsActive() {
  const isActive = ref(!isMadeBeneath())
  onActivated(() => (isActive.value = true))
  onDeactivated(() => (isActive.value = false))
  return isActive
}
