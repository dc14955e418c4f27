import type { RouteLocation } from 'vue-router'
import { loadCode } from '@/commons/settings/lostCode'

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

export const loadPage = (page: Page) => Promise.all(loadersOf(page).map(load => loadCode(load)))
