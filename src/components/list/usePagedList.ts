import { tryOnBeforeMount } from '@vueuse/core'
import {
  computed,
  getCurrentInstance,
  onActivated,
  reactive,
  ref,
  toValue,
  watch,
  type MaybeRefOrGetter,
  type Ref,
} from 'vue'
import type { Page } from '@/api/records'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { followLostLoads } from '../record/lostLoads'
import { statusOfFailure, type StatusWord } from '../statusWords'
import { pagingOf, startPaging } from './paging'

/** An empty page may lack its fields. */
type Reply<T> = Partial<Page<T>> & {
  /** For a list from several services: those that have failed. */
  missing?: readonly string[]
  /** Set if one service is slow: resolves with the page including its rows. */
  whole?: Promise<Reply<T>>
}

export interface PagedListOptions<T = any> {
  pageSize?: number
  /** The first page may be as long as several others. */
  firstSize?: number
  /** The open tab. Each tab has its own scroll position, and changing the tab loads the list again. */
  key?: MaybeRefOrGetter<string | number>
  /** Where the rows are in the store, if other pages need them, too. Resetting the store empties them. */
  stored?: { state: () => object; list: string }
  /**
   * Cached rows of an earlier visit are used as long as this value is the same. Without it, each page loads its list
   * again.
   */
  lasting?: () => unknown
  /** Distinguishes the server's rows from others that the page has inserted. */
  isRow?: (item: T) => boolean
}

export interface PagedRows<T> {
  /** The rows so far; a page may change them, and take out those that it deleted. */
  items: T[]
  /** How many rows the server has in all. */
  recordCount: number
  /** The page to ask for next. */
  page: number
  loading: boolean
  /** The last page is here. */
  isEnd: boolean
  /** The last load failed; `loadMore` tries that page again. */
  failed: boolean
  /** The kinds of rows that are missing until the list is loaded again. */
  missing: readonly string[]
  /** What to show if there are no rows. */
  status: StatusWord
  errorCode: number | undefined
  /** Incremented when a new first page has loaded: the list then scrolls to the top. */
  round: number
  readonly key: string | number | undefined
  /** Loads the list again, for example after a change of filters. The old rows stay until then. */
  reload(): Promise<void>
  /** The same, but removes the rows at once. */
  restart(): Promise<void>
  loadMore(): Promise<void>
}

/**
 * The paging of every list. The list loads by itself; `PagedList` draws it.
 *
 *     const tab = ref(0)
 *     const lives = usePagedList(page => request(liveAPI.list, { params: { status: tab.value, page, pageSize: 10 } }), { key: tab })
 *     watch(searchText, lives.reload)
 *
 *     <PagedList v-slot="{ item }" :list="lives"><LiveCard :live="item" /></PagedList>
 *
 * The loader gets the page number and the page size, and resolves to a response or to { items, recordCount }. Where the
 * server tells no total, a short page is the last one.
 * A page that is to stay as it was when the member comes back from a detail page is a kept one (`meta.keptAs`).
 */
export function usePagedList<T = any>(
  load: (page: number, pageSize: number) => Promise<Reply<T> | { body: Reply<T> }>,
  { pageSize = 10, firstSize = pageSize, key, stored, lasting, isRow }: PagedListOptions<T> = {},
): PagedRows<T> {
  const own = startPaging()
  const paging = computed(() => (stored ? pagingOf(stored.state(), stored.list) : own))
  const items: Ref<T[]> = stored
    ? computed({
        get: () => Reflect.get(stored.state(), stored.list),
        set: rows => void Reflect.set(stored.state(), stored.list, rows),
      })
    : (ref<T[]>([]) as Ref<T[]>)
  const hasFailed = computed(() => paging.value.failure !== undefined)
  const status = computed<StatusWord>(() =>
    hasFailed.value
      ? statusOfFailure(paging.value.failure)
      : paging.value.loading
        ? 'loading'
        : paging.value.missing.length
          ? 'loadError'
          : 'notDatas',
  )

  const countOf = (list: readonly T[]) => (isRow ? list.filter(isRow).length : list.length)
  const rowCount = () => countOf(items.value)
  /** The server's first rows, with all inserted ones between them. */
  function firstRows(count: number) {
    if (!isRow) return items.value.slice(0, count)
    let rows = 0
    return items.value.filter(item => (isRow(item) ? ++rows : rows) <= count)
  }

  function show(asked: number, reply: Reply<T> | undefined) {
    const at = paging.value
    const rows = reply?.items ?? []
    const count = countOf(rows)
    const size = asked === 1 ? firstSize : pageSize
    items.value = at.nextStart ? [...firstRows(at.nextStart), ...rows] : rows
    at.lastStart = at.nextStart
    at.nextStart += count
    const total = reply?.recordCount
    at.recordCount = total ?? at.nextStart
    /** The number of the last loaded page, counted in normal pages. */
    const last = asked === 1 ? firstSize / pageSize : asked
    // Some services always return all rows.
    at.isEnd =
      total === undefined ? count < size : last >= Math.ceil(total / pageSize) || at.nextStart >= total
    at.page = at.isEnd ? asked : last + 1
    at.lastPage = asked
    at.missing = [...new Set([...(asked === 1 ? [] : at.missing), ...(reply?.missing ?? [])])]
  }

  const line = followLostLoads(() => loadPage(paging.value.page === 1))
  async function loadPage(isAnew = false) {
    const at = paging.value
    const isNewest = at.turns.begin()
    at.loading = true
    at.failure = undefined
    at.loadedFor = lasting?.()
    at.reader = own
    try {
      const reply = await load(at.page, at.page === 1 ? firstSize : pageSize)
      if (!isNewest() || at !== paging.value) return
      const asked = at.page
      const rows = reply && 'body' in reply ? reply.body : (reply as Reply<T>)
      show(asked, rows)
      void rows?.whole?.then(whole => {
        if (!isNewest() || at !== paging.value) return
        at.nextStart = at.lastStart
        show(asked, whole)
      })
      if (isAnew) at.round++
      line.arrived()
    } catch (error) {
      if (!isNewest()) return
      if (error instanceof Error) console.error(error)
      at.failure = error ?? {}
      line.failed(error)
      // The old rows stay, so a message says that they are stale.
      if (isAnew && items.value.length) showFailure(error, t('lkh.client.status.loadError'))
    } finally {
      if (isNewest()) at.loading = false
    }
  }

  async function reload() {
    Object.assign(paging.value, { page: 1, nextStart: 0 })
    await loadPage(true)
  }
  function restart() {
    items.value = []
    return reload()
  }
  async function loadMore() {
    const at = paging.value
    if (at.loading || (at.isEnd && !hasFailed.value)) return
    // The page has removed rows, so later ones have moved up: the last page is loaded again.
    if (rowCount() < at.nextStart) {
      at.page = at.lastPage
      at.nextStart = at.lastStart
    }
    await loadPage()
  }

  if (key !== undefined) watch(() => toValue(key), restart)
  // The page has removed the last row, but there are more.
  watch(
    () => items.value.length,
    length => {
      const { isEnd, loading } = paging.value
      if (!length && !isEnd && !loading && !hasFailed.value) void reload()
    },
  )
  if (lasting) watch(lasting, reload)
  tryOnBeforeMount(() => {
    const isHere = lasting && paging.value.round && !hasFailed.value && paging.value.loadedFor === lasting()
    if (!isHere) void restart()
  })
  // Another page may have replaced the rows in the store while this one was in `KeepAlive`.
  if (stored && !lasting && getCurrentInstance())
    onActivated(() => paging.value.reader !== own && void restart())

  return reactive({
    items,
    recordCount: computed(() => paging.value.recordCount),
    page: computed(() => paging.value.page),
    loading: computed(() => paging.value.loading),
    isEnd: computed(() => paging.value.isEnd),
    failed: hasFailed,
    missing: computed(() => paging.value.missing),
    status,
    get errorCode() {
      return errorCodeOf(paging.value.failure)
    },
    round: computed(() => paging.value.round),
    get key() {
      return toValue(key)
    },
    reload,
    restart,
    loadMore,
  }) as PagedRows<T>
}
