import { until } from '@vueuse/core'
import { onActivated, onDeactivated } from 'vue'
import { isBusy } from '../feedback/busy'
import { cameBack } from '../feedback/thisPage'

/**
 * Calls `callback` each time a kept page is shown again, to refresh stale data. "anew" leaves out the return from a page
 * that was opened here; tabs of the home use it. If something is still being saved, `callback` is called again after
 * that.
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
