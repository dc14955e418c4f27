import type { BottomNavItem } from '@/api/home'
import { t } from '../texts/i18n'
import { whenFree } from '../http/whenFree'
import { rootVm } from '../rootView'
import { kindsOfSearch, searchKinds, type SearchKind } from './kinds'

/** The title of each tab, by its kind. */
export type SearchTitles = Record<string, string>

/** Scopes whose name is not that of a kind. */
const kindsOfScope: Record<string, string[]> = {
  subject: ['special'],
  research: ['activity'],
  match: ['competition'],
  ask: ['question', 'article', 'topic', 'expert'],
}

const ownTitles = (kinds: readonly string[]): SearchTitles =>
  Object.fromEntries(kinds.map(kind => [kind, t(kindsOfSearch[kind]?.title ?? '')]))

const homeKinds = Object.entries<SearchKind>(searchKinds)
const kindsWhere = (field: 'entry' | 'tab', value: string) =>
  homeKinds.filter(([, kind]) => kind[field] === value).map(([kind]) => kind)

/** One kind gets the entry's name, several keep their own. */
const namedBy = (kinds: readonly string[], name: string): SearchTitles =>
  kinds.length > 1 ? ownTitles(kinds) : Object.fromEntries(kinds.map(kind => [kind, name]))

const byBottomTabs = (tabs: readonly BottomNavItem[]) =>
  tabs.map(({ url, name }) => namedBy(kindsWhere('tab', url), name))

/** All kinds that the home page searches. */
export function homeTitles(): SearchTitles {
  const names = Object.assign({}, ...byBottomTabs(rootVm.$store.state.home.homeBottomNavConfig))
  return Object.fromEntries(homeKinds.map(([kind, { title }]) => [kind, t(title) || (names[kind] ?? '')]))
}

/** The kinds in the home's navigation, with the names that administrators gave them. */
function navigationTitles(): SearchTitles {
  const { homeNav, homeBottomNavConfig } = rootVm.$store.state.home
  const tabs = byBottomTabs(homeBottomNavConfig.filter(({ show }) => show === 1))
  return Object.assign(
    {},
    ...tabs.reverse(),
    ...homeNav.map(({ code, name }) => namedBy(kindsWhere('entry', code), name)),
  )
}

const typed = (titles: SearchTitles) => ({
  titleParams: encodeURIComponent(JSON.stringify(titles)),
  id: '1',
})

/** Clears the earlier results first. */
function open(scope: string, query: Record<string, string>) {
  rootVm.$store.dispatch('emptySearchDatas', 1)
  rootVm.$store.dispatch('searchSetHistoryShow', true)
  return rootVm.$router.push({ path: `/fullSearch/${scope}`, query })
}

/**
 * Opens the full search, or the search of one list: `openSearch('course', title)`. Its only tab has the list's name. For
 * an unknown scope, pass `ownTabs`.
 */
export function openSearch(scope = 'all', name = '', ownTabs: SearchTitles = {}) {
  const kinds = kindsOfScope[scope]
  if (kinds) return open(scope, typed(namedBy(kinds, name)))
  if (Object.keys(ownTabs).length) return open(scope, typed(ownTabs))
  return open(scope, typed(scope === 'all' ? homeTitles() : { [scope]: name }))
}

export const openVoiceSearch = () => open('all', { id: '2' })

/** Goes from the voice search to the text search. */
export const leaveVoiceSearch = (scope: string) =>
  rootVm.$router.replace({ path: `/fullSearch/${scope}`, query: typed(navigationTitles()) })

/** Preloads the search page's code in the background, so that the member can type at once. */
export const prepareSearch = () =>
  whenFree(() => {
    const page = rootVm.$router.resolve({ name: 'fullSearch', params: { kind: 'all' } }).matched[0]
    const load = page?.components?.default as undefined | (() => Promise<unknown>)
    if (typeof load === 'function') load().catch(() => undefined)
  })
