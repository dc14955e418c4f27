import { useDebounceFn } from '@vueuse/core'
import { createRouter, createWebHashHistory, type RouteLocationRaw, type RouteRecordRaw } from 'vue-router'
import { closeLayers, closeTopLayer, hasLayers } from '@/commons/feedback/wayBack'
import { beforeStartingAnew } from '@/commons/settings/startAnew'

/**
 * The router with all that the client adds to it beside routes and guards. Each part says which behaviour of the router it
 * relies on; `createClientRouter.test` fails if an update changes that.
 */
export function createClientRouter(routes: RouteRecordRaw[], openAreas: () => Promise<unknown>) {
  const places = createWebHashHistory()
  const router = createRouter({ history: places, routes })

  /** Where the page that shows stands in the browser's history, until that is back there. */
  let place: number | undefined
  /** A page that was asked for and is not open yet, with what it is handed. */
  let wanted: { way: 'push' | 'replace'; to: RouteLocationRaw } | undefined
  router.afterEach((_to, _from, failure) => {
    if (!failure) place = wanted = undefined
  })

  /**
   * The way back closes what lies above the page, once that page has its place in the browser's history again, however
   * often it was taken meanwhile: what waits for the answer then leads on from there. No guard hears of it: they would take
   * the page for left.
   *
   * The router hears of a step after whoever listened before its first page, and ignores it while `listening` is off.
   */
  places.listen((_to, _from, { delta }) => {
    wanted = undefined
    router.listening = place === undefined && (!delta || !hasLayers())
    if (router.listening) return
    const isFirst = place === undefined
    place ??= history.state.position - delta
    if (history.state.position !== place) return void (isFirst ? returnToPlace() : returnOnceStill())
    place = undefined
    closeTopLayer()
  })
  function returnToPlace() {
    if (place !== undefined) places.go(place - history.state.position)
  }
  /** Each of several steps that are on their way begins where the one before has ended: only one may be. */
  const returnOnceStill = useDebounceFn(returnToPlace, 50)

  /** The router refuses a name that it does not have yet at once, before any guard could add its page. */
  function isKnown(to: RouteLocationRaw) {
    try {
      return router.resolve(to).matched.length > 0
    } catch {
      return false
    }
  }
  for (const way of ['push', 'replace'] as const) {
    const go = router[way]
    router[way] = async to => {
      const asked = (wanted = { way, to })
      try {
        if (!isKnown(to)) await openAreas()
        return await go(to)
      } finally {
        if (wanted === asked) wanted = undefined
      }
    }
  }

  /** The history's own `push` and `replace` change the address and open nothing. */
  beforeStartingAnew(() => {
    if (!wanted || !isKnown(wanted.to)) return
    const { way, to } = wanted
    const { replace, state } = typeof to === 'string' ? {} : to
    places[replace ? 'replace' : way](router.resolve(to).fullPath, state)
    // The page may still arrive before the browser leaves this one, and would lie there twice. The router asks guards, too,
    // that are added while a page is on its way.
    router.beforeResolve(() => new Promise(() => {}))
  })

  /** Behind a page that was opened by its address lies the home: only others have a `back` in their state. */
  const { back, go } = router
  router.back = () => {
    closeLayers()
    if (history.state?.back) back()
    else void router.replace('/home')
  }
  router.go = delta => {
    closeLayers()
    go(delta)
  }

  return router
}
