import type { ServiceReply } from '@/api/lowcode'
import { newestOnly } from '@/commons/utils/calls'
import { useIsGone } from '@/commons/utils/useIsGone'
import { computed, ref, shallowRef } from 'vue'
import { follow, isQuiet, ownAt, pageShowsAgain, putClaim, type Doer } from '../../page/claims'
import { usePage } from '../../page/pageInterface'
import { cardPlace, isWithin, valuePlace, writtenPlaces } from '../../page/places'
import { noteRefilled } from '../../page/drafts'
import { isEvent } from '../../page/products'
import { keepClaims, rulesFor } from '../../page/rowRules'
import { isSentByTap } from '../../page/sentByTaps'
import { foundBy, unsentOn } from '../../page/unsent'
import type { InterfaceBinding } from '../../records/lists'
import { callInterface, requestOf, type InterfaceCall } from '../../service/callInterface'
import { whileShown } from '../../service/loader'
import { isInConsole } from '../../service/pageAddress'
import { follow as valueAt, isEmpty, isSameValue } from '../../values/paths'
import { idOf, type RowRules } from '../../values/mergedRows'
import { wayToRecords } from '../../values/replyFields'
import { targetsOf } from '../../values/written'
import type { NodeProps } from '../nodeProps'
import { useBoundRequest } from './useBoundRequest'
import type { LeftList } from './leftLists'
import { useChangedRows, type Recalled } from './useChangedRows'
import { withPage } from './withPage'

export type ListRecord = Readonly<Record<string, any>>

const pathOf = (config: NonNullable<InterfaceBinding['tableTotalConfig']>) =>
  config.map(step => (typeof step === 'string' ? step : step.code))

/** Requests the total number of records. By convention it has the same address with "/count" at the end. */
const requestListTotal = ({ apiInfo, ...call }: InterfaceCall): Promise<ServiceReply> =>
  callInterface(
    { ...call, apiInfo: { ...apiInfo, reqUri: `${apiInfo.reqUri}/count` } },
    // Not every service has this address.
    { noPopupMessage: true },
  )

interface Paging {
  /** Replaces the component's own attributes. */
  binding?: () => InterfaceBinding
  /** Further request parameters, such as the sort order or a search. */
  wishes?: () => Record<string, unknown>
  /** Returns the total written by the actions after a load. With it no count request is sent. */
  countedByActions?: () => number | undefined
  /** Whether 0 is a valid total. For card lists it means unknown. */
  takesNone?: boolean
  /** Called when an edited row is shown again: one of another page, or a new record for a card. */
  recalled?: Recalled
  /** How the list was left before a reload. */
  left?: LeftList
}

/** Loads the records of a component from its interface, with a pager or infinite scroll. */
export function useInterfaceBinding(props: Readonly<NodeProps>, options: Paging = {}) {
  const { wishes, countedByActions, takesNone, left } = options
  const page = usePage()
  const request = useBoundRequest(props)
  const { uid } = props.compData.compAttr
  const listPlace = props.isCardList ? cardPlace(props.belongInfo, uid, 'data') : valuePlace(uid, 'data')
  const binding = computed(() => options.binding?.() ?? (props.compData.compAttr as InterfaceBinding))
  /** True for a pager, false for infinite scroll. */
  const hasPager = computed(() => Boolean(binding.value.isOpenPaging) && binding.value.pageStyle === 1)
  /**
   * The actual page size. A server may return longer pages than requested; that counts only if the list has further
   * records.
   */
  const pageSize = computed(() => {
    const { pageSize: wanted = 10 } = binding.value
    return (total.value ?? 0) > answeredSize.value ? Math.max(wanted, answeredSize.value) : wanted
  })

  const records = shallowRef<readonly ListRecord[]>(left?.rows ?? [])
  const changedRows = useChangedRows(records, options.recalled, left)
  const total = ref<number>()
  /** Length of the last full page. */
  const answeredSize = ref(0)
  /** The last visible page, 0 before the first. */
  const current = ref(left?.current ?? 0)
  const isLoading = ref(false)
  const failure = shallowRef<unknown>()
  /** The next page for infinite scroll, undefined at the end. */
  const next = ref(left?.rows ? left.next : 1)

  const pageAt = (current: number) =>
    binding.value.isOpenPaging ? { ...wishes?.(), current, pageSize: binding.value.pageSize } : {}

  /** Increased with each reload. */
  let asked = 0
  /** Undefined if nothing is shown yet, and 0 for the rows of before a reload. */
  let shownFor = left?.rows && 0
  /** Increased when the member reloads the list, which drops what was changed in its rows. */
  let wanted = 0
  /** Identifies the search: equal for all pages of the same list. */
  const search = (pagination = pageAt(1)) =>
    JSON.stringify(requestOf(request.callOf(binding.value, pagination)))
  let shownSearch = left?.search

  const isClosed = useIsGone()
  /** Race: only the latest load may change the list. */
  const loads = newestOnly()

  /** Race: only the latest count is used. */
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
      // The list works without a total.
      console.log('list total:', error)
    }
  }

  const listIn = (reply: unknown): unknown =>
    Array.isArray(reply) ? reply : valueAt(reply, wayToRecords(binding.value) ?? [])
  function rowsOf(reply: unknown): readonly ListRecord[] {
    const found = listIn(reply)
    return Array.isArray(found) ? found : []
  }

  /**
   * The total in a response. Undefined if the configured path does not match, for example because it belongs to another
   * interface.
   */
  function totalIn(reply: unknown) {
    const { tableTotalConfig = [] } = binding.value
    const told = tableTotalConfig.length ? valueAt(reply, pathOf(tableTotalConfig)) : undefined
    return isEmpty(told) ? undefined : Number(told) || 0
  }

  /** Reloads several pages with a single request, if the server accepts such a page size. */
  async function askPages(first: number, last: number, doer: Doer): Promise<readonly unknown[]> {
    const whole = { ...pageAt(1), pageSize: pageSize.value * last }
    if (last > first && first === 1 && search(whole) !== search()) {
      const quiet = { noPopupMessage: true }
      const reply = await request.ask(binding.value, whole, listIn, quiet).catch(() => undefined)
      // Some servers limit the page size. Then the pages are requested one by one.
      const shown = records.value.length || pageSize.value * (last - 1) + 1
      const least = Math.min(shown, totalIn(reply) ?? Infinity)
      if (reply && rowsOf(reply).length >= least) return [reply]
    }
    const wanted = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    const options = { noPopupMessage: isQuiet(doer) }
    return Promise.all(wanted.map(at => request.ask(binding.value, pageAt(at), listIn, options)))
  }

  /** Returns false if the response contains nothing new. */
  function show(
    rows: readonly ListRecord[],
    first: number,
    last: number,
    searched: string,
    rules?: RowRules,
  ) {
    const { isOpenPaging } = binding.value
    if (hasPager.value && (first === 1 || first < pageCount.value)) answeredSize.value = rows.length
    const before = first === 1 || hasPager.value ? [] : records.value
    const list = withPage(
      { records: before, current: current.value },
      { page: last, size: pageSize.value * (last - first + 1), rows, total: total.value },
    )
    next.value = isOpenPaging && !hasPager.value ? list.next : undefined
    if (list.records === before) return false
    const isMore = first > 1 && !hasPager.value
    if (isMore) changedRows.grow(rows)
    const isSamePage = !hasPager.value || last === current.value
    const question = `${wanted} ${searched}`
    const all = () =>
      rules && isSamePage
        ? changedRows.renew(rows, question, rules)
        : changedRows.turn(rows, (first - 1) * pageSize.value, question)
    records.value = Object.freeze(isMore ? list.records : all())
    current.value = last
    return true
  }

  /** Whether the rows come with something that goes out with them, such as a version. */
  function hasMore() {
    const { responseConfig: outputParams, returnActions } = binding.value
    const targets = targetsOf([{ type: 'setInterface', outputParams, returnActions }])
    return writtenPlaces(page, targets).some(place => isSentByTap(page, place, listPlace))
  }

  /**
   * Whether something was entered for which the platform has no row any more. Without ids, nobody knows to which row it
   * belongs.
   */
  function staysWhole(
    rows: readonly ListRecord[],
    { stays }: RowRules,
    isSameSearch: boolean,
    isOfEvent: boolean,
  ) {
    const entered = isOfEvent ? unsentOn : ownAt
    if (rows.some(({ id }) => isEmpty(id))) return entered(page, listPlace).length > 0
    const hasText = unsentOn(page, listPlace).some(({ place }) => place.length > listPlace.length)
    const isGone = (id: string) => !rows.some(row => idOf(row) === id)
    const isLost = (row: ListRecord, told = changedRows.toldOf(row)) => {
      // That a message was read is only shown.
      const isToSend = (key: string) =>
        !isSameValue(row[key], told?.[key]) && isSentByTap(page, [...listPlace, idOf(row), key])
      const isChanged = told ? Object.keys(row).some(isToSend) : hasText || isSentByTap(page, listPlace)
      return isGone(idOf(row)) && isChanged && stays(row, undefined, Boolean(told))
    }
    // Another search has no place for what was entered on other pages of the list.
    const others = isSameSearch ? [] : changedRows.others()
    const hasUnsent = unsentOn(page, listPlace).length > 0
    // Such as what a search by POST has found.
    const isFound = !isOfEvent && ownAt(page, listPlace).some(one => !one.answer?.again && foundBy(page, one))
    return (
      isFound ||
      records.value.some(row => isLost(row)) ||
      others.some(({ row, origin }) => isLost(row, origin)) ||
      (hasUnsent && hasMore())
    )
  }

  /** If the total is unknown, a full page may be followed by another one. */
  const pageCount = computed(() => {
    if (total.value !== undefined) return Math.max(1, Math.ceil(total.value / pageSize.value))
    const { length } = records.value
    if (length > pageSize.value) return Math.ceil(length / pageSize.value)
    return current.value + (length < pageSize.value ? 0 : 1)
  })

  /** Pages that failed to load. A retry requests them before any further page. */
  let missing: [first: number, last: number] | undefined

  async function load(first: number, last = first, by?: Doer): Promise<void> {
    const { interfaceInfo } = binding.value
    if (!interfaceInfo?.reqUri || isInConsole()) {
      next.value = undefined
      return
    }
    const isNewest = loads.begin()
    const doer = request.askerOf(by)
    // On phones the total is not requested for further pages.
    if (props.compData.client !== 1 || asked !== shownFor) void getTotalCount()
    isLoading.value = true
    failure.value = undefined
    missing = undefined
    try {
      const searched = search()
      const replies = await follow(page, doer, [listPlace], askPages(first, last, doer))
      if (!isNewest()) return request.keep(doer)
      const rows = replies.flatMap(rowsOf)
      const isSameSearch = searched === shownSearch
      const isAgain = (doer.again || doer.choice) && shownFor !== undefined && shownFor !== asked
      const isOfEvent = isEvent(by?.source ?? '')
      const isFiltered = !doer.again && !isSameSearch
      const rules = isAgain ? rulesFor(page, listPlace, isSameSearch && !isOfEvent, isFiltered) : undefined
      if (rules && !isFiltered && staysWhole(rows, rules, isSameSearch, isOfEvent)) {
        request.keep(doer)
        asked = shownFor!
        return
      }
      // The page where the member has left the list may be gone after a reload.
      const isGone = shownFor === 0 && first > 1 && !rows.length
      if (isGone) return await load(1, 1, by)
      if (binding.value.tableTotalConfig?.length) total.value = totalIn(replies.at(-1))
      const before = changedRows.all.value
      if (!show(rows, first, last, searched, rules)) return
      // In a closed tab, what was entered stays for whoever sends it.
      if (shownFor !== asked && !isClosed()) {
        keepClaims(page, listPlace, isAgain || shownFor === 0 ? before : [], changedRows.all.value)
        // Unless a tap has changed which rows there are.
        const isChanged = ownAt(page, listPlace).some(({ place }) => isWithin(listPlace, place))
        if (doer.again && !isChanged) putClaim(page, { place: listPlace, doer: pageShowsAgain() })
        noteRefilled(page, listPlace)
      }
      shownFor = asked
      shownSearch = searched
      // The page may no longer exist after a narrower search or a deletion. Then the last one is loaded.
      if (hasPager.value && !records.value.length && first > pageCount.value)
        return await load(pageCount.value, undefined, by)
      const followed = request
        .succeed(binding.value, replies.at(-1), doer)
        .then(() => isNewest() && changedRows.setTold())
      if (!countedByActions) return
      await followed
      if (isNewest()) total.value = countedByActions()
    } catch (error) {
      if (!isNewest()) return
      console.log('list:', error)
      // In the background, a list in which the member has written stays as it is.
      if (doer.again && shownFor !== undefined && ownAt(page, listPlace).length) asked = shownFor
      else {
        failure.value = error
        missing = [first, last]
      }
      void request.fail(binding.value, doer)
    } finally {
      if (isNewest()) isLoading.value = false
    }
  }

  return {
    records,
    /** Includes edited rows of pages that are not shown. */
    allRecords: changedRows.all,
    takeOver: changedRows.takeOver,
    /** What the shown rows were searched for. */
    shownSearch: () => shownSearch,
    left: (): LeftList => ({
      ...changedRows.left(),
      current: current.value,
      next: next.value,
      search: shownSearch,
    }),
    total,
    hasPager,
    current,
    pageSize,
    pageCount,
    isLoading,
    failure,
    next,
    isEnd: computed(() => !next.value),
    /** Reloads everything that is shown, or starts again with the first page. */
    getData(isAnew = false, doer?: Doer) {
      asked++
      if (!doer?.again) wanted++
      // A filter was chosen on another page.
      const isOther = shownSearch !== undefined && doer?.again && doer.choice && search() !== shownSearch
      const last = (isAnew && doer && !doer.again) || isOther ? 1 : Math.max(1, current.value)
      return load(hasPager.value ? last : 1, last, doer)
    },
    /** Without an interface all records are already there. */
    async turnTo(wanted: number, doer?: Doer) {
      if (binding.value.openInterfaceBind) await load(wanted, wanted, doer)
      else current.value = wanted
    },
    async loadMore() {
      if (isLoading.value) return
      if (missing) await load(...missing)
      else if (next.value) await load(next.value)
    },
  }
}
