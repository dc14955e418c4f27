import { onActivated, onDeactivated } from 'vue'

/**
 * Calls back each time a kept page is shown again, for what may have changed meanwhile. "anew": only when it is entered
 * anew; the way back from what was opened there finds it as it was.
 */
export function useShownAgain(callback: () => unknown, when: 'always' | 'anew' = 'always') {
  let wasLeft = false
  onDeactivated(() => (wasLeft = true))
  onActivated(() => {
    if (wasLeft && (when === 'always' || !history.state?.forward)) callback()
    wasLeft = false
  })
}
