let openWanted = () => {}
/** The router's own: it puts the page that is on its way into the address. */
export const beforeStartingAnew = (work: () => void) => void (openWanted = work)

/**
 * Loads the client anew, whatever the reason, on the page that is wanted. Pages keep what they hold on `pagehide`, as at
 * each reload. Nobody has left them, though: they hear of no hidden page, which browsers tell after that. What waits for it
 * never ends.
 */
export function startAnew(): Promise<never> {
  openWanted()
  addEventListener('pagehide', () =>
    addEventListener('visibilitychange', event => event.stopImmediatePropagation(), true),
  )
  location.reload()
  return new Promise(() => {})
}
