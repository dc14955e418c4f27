import { tryOnBeforeMount } from '@vueuse/core'
import { reactive, ref, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { errorCodeOf, showFailure } from '@/commons/failure'
import { t } from '@/commons/i18n'
import { rootVm } from '@/commons/rootView'
import { statusOfFailure, type StatusWord } from '../statusWords'

/** One page of a list, as the services answer it. */
export interface Page<T> {
  items?: T[]
  recordCount?: number
}

export interface PagedListOptions {
  pageSize?: number
  /** The open tab. Each tab keeps its own scroll place, and a change of tab starts the list anew. */
  key?: MaybeRefOrGetter<string | number>
  /** False: the shared loader stays down while the first page is on its way. */
  mask?: boolean
}

export interface PagedRows<T> {
  /** The rows so far; a page may change them, and may take out one that it deleted. */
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
  /** What stands in place of the rows while there are none. */
  status: StatusWord
  errorCode: number | undefined
  /** Rises each time a first page arrives: the list then goes back to its top. */
  round: number
  readonly key: string | number | undefined
  /** Page 1 again, as after a filter or search change; the rows stay until it arrives. */
  reload(): Promise<void>
  /** The same, but the rows go at once. */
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
 * The loader gets the page number and the page size, and resolves to a response or to { items, recordCount }.
 * A page that is to stay as it was when the member comes back from a detail page is a kept one (`meta.keptAs`).
 */
export function usePagedList<T = any>(
  load: (page: number, pageSize: number) => Promise<Page<T> | { body: Page<T> }>,
  { pageSize = 10, key, mask = true }: PagedListOptions = {},
): PagedRows<T> {
  const items = ref<T[]>([])
  const recordCount = ref(0)
  const page = ref(1)
  const loading = ref(false)
  const isEnd = ref(false)
  const failure = shallowRef<unknown>()
  const status = ref<StatusWord>('loading')
  const round = ref(0)

  /** Only the newest load may change the list. */
  let newest = 0

  function show(asked: number, reply: Page<T> | undefined) {
    const rows = reply?.items ?? []
    if (asked === 1) {
      items.value = rows as typeof items.value
      round.value++
    } else items.value.push(...(rows as typeof items.value))
    if (!items.value.length) status.value = 'notDatas'
    recordCount.value = reply?.recordCount ?? 0
    isEnd.value = asked >= Math.ceil(recordCount.value / pageSize)
    page.value = isEnd.value ? asked : asked + 1
  }

  async function loadPage(asked: number) {
    const turn = ++newest
    const raisesMask = mask && asked === 1 && !items.value.length
    page.value = asked
    loading.value = true
    failure.value = undefined
    if (!items.value.length) status.value = 'loading'
    if (raisesMask) rootVm.$store.commit('MASK')
    try {
      const reply = await load(asked, pageSize)
      if (turn === newest) show(asked, reply && 'body' in reply ? reply.body : (reply as Page<T>))
    } catch (error) {
      if (turn !== newest) return
      if (error instanceof Error) console.error(error)
      failure.value = error ?? {}
      status.value = statusOfFailure(error)
      // Rows of before stay, so that only a word tells that they are not the newest.
      if (asked === 1 && items.value.length) showFailure(error, t('lkh.client.status.loadError'))
    } finally {
      if (turn === newest) loading.value = false
      if (raisesMask) rootVm.$store.commit('UNMASK')
    }
  }

  const reload = () => loadPage(1)
  function restart() {
    items.value = []
    return loadPage(1)
  }
  async function loadMore() {
    const isMoreWanted = !isEnd.value || failure.value !== undefined
    if (!loading.value && isMoreWanted) await loadPage(page.value)
  }

  if (key !== undefined) watch(() => toValue(key), restart)
  tryOnBeforeMount(reload)

  return reactive({
    items,
    recordCount,
    page,
    loading,
    isEnd,
    get failed() {
      return failure.value !== undefined
    },
    status,
    get errorCode() {
      return errorCodeOf(failure.value)
    },
    round,
    get key() {
      return toValue(key)
    },
    reload,
    restart,
    loadMore,
  }) as PagedRows<T>
}
