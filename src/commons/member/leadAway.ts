import type { RouteLocation, RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { keptHandOver } from '../items/handOver'
import { rootVm } from '../rootView'

/** Pages that redirect to the home. "/" is the route before the first navigation. */
const startPages = ['/', '/pre', '/startAD', '/guide']
export const isStartPage = (path: string) => startPages.includes(path)

/**
 * Where to go after the sign-in. A page on which something is chosen for a form (`isChoice`) needs that form, so it
 * returns to the page before it.
 */
export const pathAfterSignIn = ({ meta, fullPath }: Pick<RouteLocation, 'meta' | 'fullPath'>): string =>
  (meta.isChoice && history.state?.back) || fullPath

type Target = { name: 'login' | 'servicing' } & Exclude<RouteLocationRaw, string>
let target: Target | undefined

/**
 * Redirects to the sign-in or the maintenance page. The current page is saved at once as the way back: it may close
 * itself, for example if its item cannot be opened. Call the returned function to navigate.
 */
export function leadAway(name: Target['name']) {
  const { $router } = rootVm
  const { value: current } = $router.currentRoute
  // At the start, the first navigation may still be running.
  const open = current.matched.length ? current : $router.resolve(location.hash.slice(1) || '/')
  // These pages have the way back in their address already.
  const isNoted = open.name === name || open.name === 'servicing'
  const redirect = name === 'login' ? pathAfterSignIn(open) : open.fullPath
  const noted = isStartPage(open.path) ? {} : { redirect }
  target = { name, query: isNoted ? open.query : noted, state: keptHandOver(), replace: true }
  const to = target
  return async () => {
    await $router.isReady().catch(() => undefined)
    if (target !== to) return
    try {
      await $router.push(to)
    } catch (lostCode) {
      target = undefined
      throw lostCode
    }
  }
}

/** A navigation guard: until the redirect has arrived, every other navigation goes there, too. */
export function followLeading(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  if (from.name === target?.name) target = undefined
  if (!target) return true
  if (to.name !== target.name) return target
  // A page that navigates there itself may pass a better way back.
  if (Object.keys(to.query).length) target.query = to.query
  return true
}
