import { onActivated, onDeactivated } from 'vue'

/** Calls back each time a kept page is shown again, for what may have changed meanwhile. */
export function useShownAgain(callback: () => unknown) {
  let wasLeft = false
  onDeactivated(() => (wasLeft = true))
  onActivated(() => {
    if (wasLeft) callback()
    wasLeft = false
  })
}
