import type { RouteLocation } from 'vue-router'
import { bringLostCode, loadCode } from '@/commons/settings/lostCode'

type Page = Pick<RouteLocation, 'matched'>

const loadersOf = ({ matched }: Page) =>
  matched.flatMap(({ components }) => {
    const load = components?.default
    return typeof load === 'function' ? [load as () => Promise<unknown>] : []
  })

/** Preloads a page's code. Errors are ignored: opening the page tries again. */
export function fetchPage(page: Page) {
  for (const load of loadersOf(page)) load().catch(() => undefined)
}

/** Loads a page. Before that, the client is reloaded if parts of the previous page lack code and a reload helps. */
export async function loadPage(page: Page, before: Page) {
  if (page.matched.at(-1) !== before.matched.at(-1)) await bringLostCode()
  await Promise.all(loadersOf(page).map(load => loadCode(load)))
}
