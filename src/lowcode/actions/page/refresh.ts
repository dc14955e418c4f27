import { startAnew } from '@/commons/settings/startAnew'

/** Whether anybody has asked for something since the client was loaded. */
let isInUse = false
export const noteUse = () => void (isInUse = true)
for (const event of ['pointerdown', 'keydown', 'visibilitychange', 'resume'])
  document.addEventListener(event, noteUse, { capture: true, passive: true })

let isBegunAnew = false
/** A page of the company's has begun itself anew: nothing of before counts any more. */
export const hasBegunAnew = () => isBegunAnew

/** Loads the page anew. What a page does by itself as it opens would do so for ever. */
export default () => {
  if (!isInUse) return
  isBegunAnew = true
  void startAnew()
}
