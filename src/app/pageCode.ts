import type { RouteLocation } from 'vue-router'
import { bringLostCode, loadCode } from '@/commons/settings/lostCode'

type Page = Pick<RouteLocation, 'matched'>

const loadersOf = ({ matched }: Page) =>
  matched.flatMap(({ components }) => {
    const load = components?.default
    return typeof load === 'function' ? [load as () => Promise<unknown>] : []
  })

/** Asks for a page's code and waits for nothing: who opens the page tries again what fails. */
export function fetchPage(page: Page) {
  for (const load of loadersOf(page)) load().catch(() => undefined)
}

/** Another page that opens brings along what parts of the one before have lost. */
export async function loadPage(page: Page, before: Page) {
  if (page.matched.at(-1) !== before.matched.at(-1)) await bringLostCode()
  await Promise.all(loadersOf(page).map(load => loadCode(load)))
}
