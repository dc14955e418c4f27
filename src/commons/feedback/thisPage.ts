import { unwanted } from '../http/response'
import { rootVm } from '../rootView'
import { closeLayers } from './wayBack'

/** The way back counts as soon as it is taken: the page behind may still be on its way. */
const place = () => `${history.state?.position} ${rootVm.$router.currentRoute.value.path}`

/** The place that is being left: the browser takes a moment, and answers that come together lead back only once. */
let leaving = ''
function leave(from: string, goBack: () => void) {
  if (place() !== from || leaving === from) return
  leaving = from
  setTimeout(() => (leaving = ''), 300)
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
  const start = place()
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
     * they stay. Who has left is not called back.
     */
    async stay() {
      closeLayers()
      while (!isOpen())
        await new Promise(resolve => window.addEventListener('popstate', resolve, { once: true }))
    },
    back: () => leave(start, () => $router.back()),
    go: (delta: number) => leave(start, () => $router.go(delta)),
    push: async (to: Parameters<typeof $router.push>[0]) => void (isOpen() && (await $router.push(to))),
    replace: async (to: Parameters<typeof $router.replace>[0]) =>
      void (isOpen() && (await $router.replace(to))),
  }
}
