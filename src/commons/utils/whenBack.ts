import { onActivated } from 'vue'

/** Runs when the member comes back to a page that was kept, not when it first opens. */
export function whenBack(renew: () => unknown) {
  let isOpening = true
  onActivated(() => {
    if (!isOpening) void renew()
    isOpening = false
  })
}
