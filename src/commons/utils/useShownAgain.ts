import { until } from '@vueuse/core'
import { onActivated, onDeactivated } from 'vue'
import { isBusy } from '../feedback/busy'
import { cameBack } from '../feedback/thisPage'

/**
 * Calls back each time a kept page is shown again, for what may have changed meanwhile. "anew", in tabs of the home:
 * only when the tab is entered anew; the way back from what was opened there finds it as it was. Who took the way back
 * while something was being saved sees that, too: it calls back once more when it is.
 */
export function useShownAgain(callback: () => unknown, when: 'always' | 'anew' = 'always') {
  let wasLeft = false
  onDeactivated(() => (wasLeft = true))
  onActivated(async () => {
    const isWanted = wasLeft && (when === 'always' || !cameBack())
    wasLeft = false
    if (!isWanted) return
    const isSaving = isBusy()
    callback()
    if (!isSaving) return
    await until(isBusy).toBe(false)
    if (!wasLeft) callback()
  })
}
