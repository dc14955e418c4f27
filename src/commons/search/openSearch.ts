import type { BottomNavItem } from '@/api/home'
import { t } from '../texts/i18n'
import { whenFree } from '../http/whenFree'
import { rootVm } from '../rootView'
import { kindsOfSearch, searchKinds, type SearchKind } from './kinds'

/** The tabs of a search: the title of each kind, by its key. */
export type SearchTitles = Record<string, string>

/** Scopes that are called otherwise than the kinds they search. Any other scope is a kind. */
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

/** What an entry that leads to these kinds calls them: several at once keep their own names. */
const namedBy = (kinds: readonly string[], name: string): SearchTitles =>
  kinds.length > 1 ? ownTitles(kinds) : Object.fromEntries(kinds.map(kind => [kind, name]))

const byBottomTabs = (tabs: readonly BottomNavItem[]) =>
  tabs.map(({ url, name }) => namedBy(kindsWhere('tab', url), name))

/** Every kind that the home searches. */
export function homeTitles(): SearchTitles {
  const names = Object.assign({}, ...byBottomTabs(rootVm.$store.state.home.homeBottomNavConfig))
  return Object.fromEntries(homeKinds.map(([kind, { title }]) => [kind, t(title) || (names[kind] ?? '')]))
}

/** The kinds that the home leads to, under the names that its administrators gave them. */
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

/** The search page starts without the results of the search before. */
function open(scope: string, query: Record<string, string>) {
  rootVm.$store.dispatch('emptySearchDatas', 1)
  rootVm.$store.dispatch('searchSetHistoryShow', true)
  return rootVm.$router.push({ path: `/fullSearch/${scope}`, query })
}

/**
 * Opens the full search for everything, or for the scope of a list: `openSearch('course', title)`. The only tab is then
 * called as the list is. A scope that no kind knows brings its own tabs.
 */
export function openSearch(scope = 'all', name = '', ownTabs: SearchTitles = {}) {
  const kinds = kindsOfScope[scope]
  if (kinds) return open(scope, typed(namedBy(kinds, name)))
  if (Object.keys(ownTabs).length) return open(scope, typed(ownTabs))
  return open(scope, typed(scope === 'all' ? homeTitles() : { [scope]: name }))
}

export const openVoiceSearch = () => open('all', { id: '2' })

/** From the voice search back to the typed one. */
export const leaveVoiceSearch = (scope: string) =>
  rootVm.$router.replace({ path: `/fullSearch/${scope}`, query: typed(navigationTitles()) })

/** Whoever taps the search wants to type at once: its code comes before, when the line is free. */
export const prepareSearch = () =>
  whenFree(() => {
    const page = rootVm.$router.resolve({ name: 'fullSearch', params: { kind: 'all' } }).matched[0]
    const load = page?.components?.default as undefined | (() => Promise<unknown>)
    if (typeof load === 'function') load().catch(() => undefined)
  })
