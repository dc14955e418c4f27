import { onActivated, onDeactivated } from 'vue'
import { cameBack } from '../feedback/thisPage'

/**
 * Calls back each time a kept page is shown again, for what may have changed meanwhile. "anew", in tabs of the home:
 * only when the tab is entered anew; the way back from what was opened there finds it as it was.
 */
export function useShownAgain(callback: () => unknown, when: 'always' | 'anew' = 'always') {
  let wasLeft = false
  onDeactivated(() => (wasLeft = true))
  onActivated(() => {
    if (wasLeft && (when === 'always' || !cameBack())) callback()
    wasLeft = false
  })
}
