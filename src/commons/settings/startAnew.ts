let openWanted = () => {}
/** Set by the router: puts the page of a running navigation into the address. */
export const beforeStartingAnew = (work: () => void) => void (openWanted = work)

/**
 * Reloads the client and opens the page that the member wanted. Pages save their state on `pagehide`, as at each reload.
 * The later `visibilitychange` is hidden from them, as the member has not left. The promise never resolves, so that
 * nothing runs after it.
 */
export function startAnew(): Promise<never> {
  openWanted()
  addEventListener('pagehide', () =>
    addEventListener('visibilitychange', event => event.stopImmediatePropagation(), true),
  )
  location.reload()
  return new Promise(() => {})
}
