import { unwanted } from '../http/response'
import { openWith } from '../items/handOver'
import { rootVm } from '../rootView'
import { closeLayers } from './wayBack'

/** The page is the end of a way back: from any page that was opened there, or one whose address begins so. */
export const cameBack = (from = '') => Boolean(history.state?.forward?.startsWith(from))

/** The way back counts as soon as it is taken: the page behind may still be on its way. */
const place = () => `${history.state?.position} ${rootVm?.$router?.currentRoute?.value.path}`

/** Where work was begun whose code had to come first. */
let begunAt: string | undefined

/** Taken before the code of some work is loaded. What it answers runs that work as if the code had been there. */
export function fromThisPage() {
  const start = begunAt ?? place()
  return <T>(work: () => T): T => {
    begunAt = start
    try {
      return work()
    } finally {
      begunAt = undefined
    }
  }
}

/** The place that is being left: the browser takes a moment, and answers that come together lead back only once. */
let leaving = ''
function leave(from: string, goBack: () => void) {
  if (place() !== from || leaving === from) return
  leaving = from
  const left = () => (leaving = '')
  window.addEventListener('popstate', left, { once: true })
  // Behind the first page lies no entry of the browser's history.
  setTimeout(left, 300)
  goBack()
}

/**
 * The page that is open now, taken before something is asked for. What the answer leads to happens only while the member is
 * still there:
 *
 *     const here = thisPage()
 *     if (await attempt(() => postForm(path, form))) here.back()
 */
export function thisPage() {
  const start = begunAt ?? place()
  const isOpen = () => place() === start
  const { $router } = rootVm
  return {
    isOpen,
    /** Ends what was begun there. */
    mustBeOpen() {
      if (!isOpen()) throw unwanted
    },
    /**
     * The page has something to say that cannot wait: where the member is asked whether to leave it, the question goes, and
     * they stay. False when they have left: `isGone` is the page's own `useIsGone()`.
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
