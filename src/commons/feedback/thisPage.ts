import { unwanted } from '../http/response'
import { openWith } from '../items/handOver'
import { rootVm } from '../rootView'
import { closeLayers } from './wayBack'

/** Whether the member came to this page by going back, from any page or from one whose path starts with `from`. */
export const cameBack = (from = '') => Boolean(history.state?.forward?.startsWith(from))

/** Identifies a visit of a page. The history position changes at once when the member goes back, the route only later. */
const currentVisit = () => `${history.state?.position} ${rootVm?.$router?.currentRoute?.value.path}`

/** Set while an action runs whose code had to be loaded: where the member started it. */
let begunAt: string | undefined

/**
 * Call this before loading the code of an action, and run the action by the returned function: `thisPage()` then means
 * the page where the member started it.
 */
export function fromThisPage() {
  const start = begunAt ?? currentVisit()
  return <T>(work: () => T): T => {
    begunAt = start
    try {
      return work()
    } finally {
      begunAt = undefined
    }
  }
}

/** The visit that is being left. The browser takes a moment to go back, and two responses must not go back twice. */
let leaving = ''
function leave(from: string, goBack: () => void) {
  if (currentVisit() !== from || leaving === from) return
  leaving = from
  const left = () => (leaving = '')
  window.addEventListener('popstate', left, { once: true })
  // There is no `popstate` if this is the first entry of the history.
  setTimeout(left, 300)
  goBack()
}

/**
 * Remembers the current page, for a response that may arrive after the member has left it. The functions only navigate if
 * that page is still open:
 *
 *     const here = thisPage()
 *     if (await attempt(() => postForm(path, form))) here.back()
 */
export function thisPage() {
  const start = begunAt ?? currentVisit()
  const isOpen = () => currentVisit() === start
  const { $router } = rootVm
  return {
    isOpen,
    /** Throws if the member has left, so that the rest of the action is skipped. */
    mustBeOpen() {
      if (!isOpen()) throw unwanted
    },
    /**
     * For an urgent message of this page: if a dialog asks the member whether to leave, closes it, so that they stay.
     * Returns false if they have left. `isGone` is the page's own `useIsGone()`.
     */
    async stay(isGone: () => boolean) {
      if (isGone()) return false
      closeLayers()
      while (!isOpen() && !isGone())
        await new Promise(resolve => window.addEventListener('popstate', resolve, { once: true }))
      return !isGone()
    },
    back: () => leave(start, () => $router.back()),
    go: (delta: number) => leave(start, () => $router.go(delta)),
    push: async (to: Parameters<typeof $router.push>[0]) => void (isOpen() && (await $router.push(to))),
    replace: async (to: Parameters<typeof $router.replace>[0]) =>
      void (isOpen() && (await $router.replace(to))),
    openWith: async (...target: Parameters<typeof openWith>) =>
      void (isOpen() && (await openWith(...target))),
  }
}
