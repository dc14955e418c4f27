import { tryOnBeforeMount } from '@vueuse/core'
import { computed, reactive, ref, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import type { Page } from '@/api/records'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { statusOfFailure, type StatusWord } from '../statusWords'

/** An empty page may come without its fields. */
type Reply<T> = Partial<Page<T>>

export interface PagedListOptions {
  pageSize?: number
  /** The open tab. Each tab keeps its own scroll place, and a change of tab starts the list anew. */
  key?: MaybeRefOrGetter<string | number>
  /** False: the shared loader stays down while the first page is on its way. */
  mask?: boolean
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
 * The loader gets the page number and the page size, and resolves to a response or to { items, recordCount }. Where the
 * server tells no total, a short page is the last one.
 * A page that is to stay as it was when the member comes back from a detail page is a kept one (`meta.keptAs`).
 */
export function usePagedList<T = any>(
  load: (page: number, pageSize: number) => Promise<Reply<T> | { body: Reply<T> }>,
  { pageSize = 10, key, mask = true }: PagedListOptions = {},
): PagedRows<T> {
  const items = ref<T[]>([])
  const recordCount = ref(0)
  const page = ref(1)
  const loading = ref(false)
  const isEnd = ref(false)
  const failure = shallowRef<unknown>()
  const hasFailed = computed(() => failure.value !== undefined)
  const round = ref(0)
  const status = computed<StatusWord>(() =>
    hasFailed.value ? statusOfFailure(failure.value) : loading.value ? 'loading' : 'notDatas',
  )

  /** Only the newest load may change the list. */
  let newest = 0
  /** Where the rows of the last page begin, and where those of the next one will. */
  let lastStart = 0
  let nextStart = 0

  function show(asked: number, reply: Reply<T> | undefined) {
    const rows = (reply?.items ?? []) as typeof items.value
    items.value = nextStart ? [...items.value.slice(0, nextStart), ...rows] : rows
    lastStart = nextStart
    nextStart += rows.length
    const total = reply?.recordCount
    recordCount.value = total ?? nextStart
    isEnd.value = total === undefined ? rows.length < pageSize : asked >= Math.ceil(total / pageSize)
    page.value = isEnd.value ? asked : asked + 1
  }

  async function loadPage(isAnew = false) {
    const turn = ++newest
    const raisesMask = mask && isAnew && !items.value.length
    loading.value = true
    failure.value = undefined
    if (raisesMask) rootVm.$store.commit('MASK')
    try {
      const reply = await load(page.value, pageSize)
      if (turn !== newest) return
      show(page.value, reply && 'body' in reply ? reply.body : (reply as Reply<T>))
      if (isAnew) round.value++
    } catch (error) {
      if (turn !== newest) return
      if (error instanceof Error) console.error(error)
      failure.value = error ?? {}
      // Rows of before stay, so that only a word tells that they are not the newest.
      if (isAnew && items.value.length) showFailure(error, t('lkh.client.status.loadError'))
    } finally {
      if (turn === newest) loading.value = false
      if (raisesMask) rootVm.$store.commit('UNMASK')
    }
  }

  async function reload() {
    page.value = 1
    nextStart = 0
    await loadPage(true)
  }
  function restart() {
    items.value = []
    return reload()
  }
  async function loadMore() {
    if (loading.value || (isEnd.value && !hasFailed.value)) return
    // Rows behind those that the page took out moved up by as many: the last page is read again.
    if (items.value.length < nextStart) {
      page.value--
      nextStart = lastStart
    }
    await loadPage()
  }

  if (key !== undefined) watch(() => toValue(key), restart)
  // The page took out the last row, and there are more.
  watch(
    () => items.value.length,
    length => {
      if (!length && !isEnd.value && !loading.value && !hasFailed.value) void reload()
    },
  )
  tryOnBeforeMount(reload)

  return reactive({
    items,
    recordCount,
    page,
    loading,
    isEnd,
    failed: hasFailed,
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
