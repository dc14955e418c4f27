import { computed, effectScope, onScopeDispose, ref, shallowRef, watch, type EffectScope } from 'vue'
import type { FoundItem } from '@/api/search'
import { kindsOfSearch, type SearchKind, type SearchQuery } from '@/commons/search/kinds'
import { homeTitles, type SearchTitles } from '@/commons/search/openSearch'
import { usePagedList, type PagedRows } from '@/components/list/usePagedList'

export interface SearchTab {
  key: string
  name: string
  kind: Required<Pick<SearchKind, 'find' | 'look' | 'open'>>
}

const isBuilt = (kind?: SearchKind): kind is SearchTab['kind'] & SearchKind => Boolean(kind?.find)

/** The tabs that a search was opened with; those of the home where none of them can be searched. */
export function tabsOf(titles: SearchTitles): SearchTab[] {
  const tabs = Object.entries(kindsOfSearch).flatMap(([key, kind]) =>
    key in titles && isBuilt(kind) ? [{ key, name: titles[key]!, kind }] : [],
  )
  return tabs.length ? tabs : tabsOf(homeTitles())
}

export type Wanted = Pick<SearchQuery, 'text' | 'topicId'>

/** One search at a time over all tabs: a new one drops the lists of the last, whatever still comes for them. */
export function useSearch(tabs: () => readonly SearchTab[]) {
  const lists = shallowRef<Record<string, PagedRows<FoundItem>>>({})
  const openTab = ref('')
  const isSearching = computed(() => Object.keys(lists.value).length > 0)
  let isChosen = false
  let round = 0
  let scope: EffectScope | undefined

  function stop() {
    scope?.stop()
    lists.value = {}
    isChosen = false
  }
  onScopeDispose(stop)

  /** As long as the member has not chosen a tab, one that stays empty gives way to the first with rows. */
  function leaveEmptyTab() {
    const { items, loading, failed } = lists.value[openTab.value]!
    if (isChosen || items.length || loading || failed) return
    // One that is still on its way may come before those that have answered.
    const next = tabs().find(({ key }) => lists.value[key]?.items.length || lists.value[key]?.loading)
    if (next && !lists.value[next.key]!.loading) openTab.value = next.key
  }

  function start(wanted: Wanted) {
    stop()
    round++
    const all = tabs()
    if (!all.some(({ key }) => key === openTab.value)) openTab.value = all[0]!.key
    const first = all.filter(({ key }) => key === openTab.value)
    // Each list asks as it is made, so that the open tab comes first.
    const inOrder = [...first, ...all.filter(tab => !first.includes(tab))]
    scope = effectScope(true)
    scope.run(() => {
      lists.value = Object.fromEntries(
        inOrder.map(({ key, kind }) => {
          const find = (page: number, pageSize: number) => kind.find({ ...wanted, page, pageSize })
          return [key, usePagedList<FoundItem>(find, { key: `${key}${round}` })]
        }),
      )
      watch(() => Object.values(lists.value).map(({ loading }) => loading), leaveEmptyTab)
    })
  }

  function choose(key: string) {
    isChosen = true
    openTab.value = key
  }

  return { lists, openTab, isSearching, start, stop, choose }
}
