import type { RouteLocation, RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { keptHandOver } from '../items/handOver'
import { rootVm } from '../rootView'

/** Pages that lead home by themselves. "/" is the place before the first page. */
const startPages = ['/', '/pre', '/startAD', '/guide']
export const isStartPage = (path: string) => startPages.includes(path)

/** Where a sign-in leads back to. Below that page lies only the home then, and no form that waits for a choice. */
export const pathAfterSignIn = ({ meta, fullPath }: Pick<RouteLocation, 'meta' | 'fullPath'>): string =>
  (meta.isChoice && history.state?.back) || fullPath

type Target = { name: 'login' | 'servicing' } & Exclude<RouteLocationRaw, string>
let target: Target | undefined

/**
 * Takes the member to the sign-in or to maintenance. The page that they want is noted at once, with what it was handed: it may
 * give up by itself, as one does whose item does not open. What is returned goes there.
 */
export function leadAway(name: Target['name']) {
  const { $router } = rootVm
  const { value: current } = $router.currentRoute
  // The first page may still be on its way.
  const open = current.matched.length ? current : $router.resolve(location.hash.slice(1) || '/')
  // Who is there already, or waits for the end of maintenance, has it in the address.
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

/** Until the member is there, whatever else would open leads there as well. */
export function followLeading(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  if (from.name === target?.name) target = undefined
  if (!target) return true
  if (to.name !== target.name) return target
  // A page that leads there by itself knows more of what is wanted.
  if (Object.keys(to.query).length) target.query = to.query
  return true
}
