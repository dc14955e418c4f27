import { startAnew } from '@/commons/settings/startAnew'

/** Whether the member has touched anything since the client was loaded. */
let isInUse = false
export const noteUse = () => void (isInUse = true)
for (const event of ['pointerdown', 'keydown', 'visibilitychange', 'resume'])
  document.addEventListener(event, noteUse, { capture: true, passive: true })

let isBegunAnew = false
/** A configured page has reloaded the client. */
export const hasBegunAnew = () => isBegunAnew

/**
 * Reloads the client. A page that reloads itself as it opens would loop forever, so the member must have done
 * something first.
 */
export default () => {
  if (!isInUse) return
  isBegunAnew = true
  void startAnew()
}
