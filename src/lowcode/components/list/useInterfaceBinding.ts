import type { ServiceReply } from '@/api/lowcode'
import { newestOnly } from '@/commons/utils/calls'
import { computed, ref, shallowRef } from 'vue'
import { follow, type Doer } from '../../page/claims'
import { noteRefilled } from '../../page/openings'
import { usePage } from '../../page/pageInterface'
import { valuePlace } from '../../page/places'
import type { InterfaceBinding } from '../../records/lists'
import { callInterface, requestOf, type InterfaceCall } from '../../service/callInterface'
import { whileShown } from '../../service/loader'
import { isInConsole } from '../../service/pageAddress'
import { follow as valueAt, isEmpty } from '../../values/paths'
import { wayToRecords } from '../../values/replyFields'
import type { NodeProps } from '../nodeProps'
import { useBoundRequest } from './useBoundRequest'
import { useChangedRows } from './useChangedRows'
import { withPage } from './withPage'

export type ListRecord = Readonly<Record<string, any>>

const pathOf = (config: NonNullable<InterfaceBinding['tableTotalConfig']>) =>
  config.map(step => (typeof step === 'string' ? step : step.code))

/** Rows that stand below this one's address: how many there are. */
const requestListTotal = ({ apiInfo, ...call }: InterfaceCall): Promise<ServiceReply> =>
  callInterface(
    { ...call, apiInfo: { ...apiInfo, reqUri: `${apiInfo.reqUri}/count` } },
    // Not every service has it.
    { noPopupMessage: true },
  )

interface Paging {
  /** In place of the component's own attributes. */
  binding?: () => InterfaceBinding
  /** What requests tell beside the page: an order, a search. */
  wishes?: () => Record<string, unknown>
  /** Knows the number once the actions after a load have run. Then nobody asks for it. */
  countedByActions?: () => number | undefined
  /** No rows are a number, too. For card lists it means that nobody knows. */
  takesNone?: boolean
  /** A row is back that was changed before its page was left. */
  recalled?: (before: ListRecord, after: ListRecord) => void
}

/** The records that a component shows, page by page, from the interface that it is bound to. */
export function useInterfaceBinding(props: Readonly<NodeProps>, options: Paging = {}) {
  const { wishes, countedByActions, takesNone } = options
  const page = usePage()
  const request = useBoundRequest(props)
  const binding = computed(() => options.binding?.() ?? (props.compData.compAttr as InterfaceBinding))
  /** One page stands alone, and a pager leads to the others. */
  const hasPager = computed(() => Boolean(binding.value.isOpenPaging) && binding.value.pageStyle === 1)
  /** How many records stand between one page and the next. Longer pages are a service's own, unless they hold the whole list. */
  const pageSize = computed(() => {
    const { pageSize: wanted = 10 } = binding.value
    return (total.value ?? 0) > answeredSize.value ? Math.max(wanted, answeredSize.value) : wanted
  })

  const records = shallowRef<readonly ListRecord[]>([])
  const changedRows = useChangedRows(records, options.recalled)
  const total = ref<number>()
  /** Rows of a page behind which others come. */
  const answeredSize = ref(0)
  /** The last page that is shown; 0 before the first. */
  const current = ref(0)
  const isLoading = ref(false)
  const failure = shallowRef<unknown>()
  /** The page that a scrolled list asks for next; nothing at its end. */
  const next = ref<number | undefined>(1)

  const pageAt = (current: number) =>
    binding.value.isOpenPaging ? { ...wishes?.(), current, pageSize: binding.value.pageSize } : {}

  /** Whoever asks for the list anew gets it as the platform has it. */
  let asked = 0
  let shownFor = 0
  /** Pages of one list answer the same question. */
  const question = (pagination = pageAt(1)) =>
    JSON.stringify([asked, requestOf(request.callOf(binding.value, pagination))])

  /** Only the newest load may change the list. */
  const loads = newestOnly()

  /** Only the newest search is counted. */
  const counts = newestOnly()

  async function getTotalCount() {
    const { isOpenPaging, isShowLoading, tableTotalConfig } = binding.value
    if (!isOpenPaging || tableTotalConfig?.length || countedByActions) return
    const isNewest = counts.begin()
    try {
      const { data } = await whileShown(isShowLoading, () =>
        requestListTotal(request.callOf(binding.value, pageAt(1))),
      )
      if (isNewest()) total.value = Number(data) || (takesNone ? 0 : undefined)
    } catch (error) {
      // The list itself shows what is there.
      console.log('list total:', error)
    }
  }

  const listIn = (reply: unknown): unknown =>
    Array.isArray(reply) ? reply : valueAt(reply, wayToRecords(binding.value) ?? [])
  function rowsOf(reply: unknown): readonly ListRecord[] {
    const found = listIn(reply)
    return Array.isArray(found) ? found : []
  }

  /** The number that a reply tells. The way to it may be that of another interface, which a list was bound to before. */
  function totalIn(reply: unknown) {
    const { tableTotalConfig = [] } = binding.value
    const told = tableTotalConfig.length ? valueAt(reply, pathOf(tableTotalConfig)) : undefined
    return isEmpty(told) ? undefined : Number(told) || 0
  }

  /** Several pages are asked for as one, where the service takes a page as long as that. */
  async function askPages(first: number, last: number): Promise<readonly unknown[]> {
    const whole = { ...pageAt(1), pageSize: pageSize.value * last }
    if (last > first && first === 1 && question(whole) !== question()) {
      const quiet = { noPopupMessage: true }
      const reply = await request.ask(binding.value, whole, listIn, quiet).catch(() => undefined)
      // Some cut a page that is too long for them.
      const least = Math.min(records.value.length, totalIn(reply) ?? Infinity)
      if (reply && rowsOf(reply).length >= least) return [reply]
    }
    const wanted = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    return Promise.all(wanted.map(at => request.ask(binding.value, pageAt(at), listIn)))
  }

  /** False where there is nothing new. */
  function show(replies: readonly unknown[], first: number, last: number, answered: string): boolean {
    const { tableTotalConfig, isOpenPaging } = binding.value
    const newest = replies.at(-1)
    if (tableTotalConfig?.length) total.value = totalIn(newest)
    const rows = replies.flatMap(rowsOf)
    if (hasPager.value && (first === 1 || first < pageCount.value)) answeredSize.value = rows.length
    const before = first === 1 || hasPager.value ? [] : records.value
    const list = withPage(
      { records: before, current: current.value },
      { page: last, size: pageSize.value * (last - first + 1), rows, total: total.value },
    )
    next.value = isOpenPaging && !hasPager.value ? list.next : undefined
    if (list.records === before) return false
    records.value = Object.freeze(
      hasPager.value ? changedRows.turn(rows, (first - 1) * pageSize.value, answered) : list.records,
    )
    current.value = last
    return true
  }

  /** Where the number of records is not known, a full page may have another one behind it. */
  const pageCount = computed(() => {
    if (total.value !== undefined) return Math.max(1, Math.ceil(total.value / pageSize.value))
    const { length } = records.value
    if (length > pageSize.value) return Math.ceil(length / pageSize.value)
    return current.value + (length < pageSize.value ? 0 : 1)
  })

  /** The pages that could not be had: they come before any further one, which may belong to another list by now. */
  let missing: [first: number, last: number] | undefined

  async function load(first: number, last = first, isAnew = false, by?: Doer): Promise<void> {
    const { interfaceInfo } = binding.value
    if (!interfaceInfo?.reqUri || isInConsole()) {
      next.value = undefined
      return
    }
    const isNewest = loads.begin()
    const doer = request.askerOf(by)
    const place = valuePlace(props.compData.compAttr.uid, 'data')
    // On phones the pages of one search share their number.
    if (props.compData.client !== 1 || isAnew) void getTotalCount()
    isLoading.value = true
    failure.value = undefined
    missing = undefined
    try {
      const answered = hasPager.value ? question() : ''
      const replies = await follow(page, doer, [place], askPages(first, last))
      if (!isNewest()) return
      if (!show(replies, first, last, answered)) return
      if (shownFor !== asked) noteRefilled(page, place)
      shownFor = asked
      // A narrower search, or deleted records, may have left nothing here.
      if (hasPager.value && !records.value.length && first > pageCount.value)
        return await load(pageCount.value, undefined, undefined, by)
      const followed = request.succeed(binding.value, replies.at(-1), doer)
      if (!countedByActions) return
      await followed
      if (isNewest()) total.value = countedByActions()
    } catch (error) {
      if (!isNewest()) return
      console.log('list:', error)
      failure.value = error
      missing = [first, last]
      void request.fail(binding.value, doer)
    } finally {
      if (isNewest()) isLoading.value = false
    }
  }

  return {
    records,
    /** With what was changed on pages that are not shown. */
    allRecords: changedRows.all,
    takeOver: changedRows.takeOver,
    total,
    hasPager,
    current,
    pageSize,
    pageCount,
    isLoading,
    failure,
    next,
    isEnd: computed(() => !next.value),
    /** Everything that is shown, or the first page anew. */
    getData(isAnew = false, doer?: Doer) {
      asked++
      const last = isAnew ? 1 : Math.max(1, current.value)
      return load(hasPager.value ? last : 1, last, isAnew, doer)
    },
    /** A list without an interface is all there. */
    async turnTo(wanted: number, doer?: Doer) {
      if (binding.value.openInterfaceBind) await load(wanted, wanted, false, doer)
      else current.value = wanted
    },
    async loadMore() {
      if (isLoading.value) return
      if (missing) await load(...missing)
      else if (next.value) await load(next.value)
    },
  }
}
