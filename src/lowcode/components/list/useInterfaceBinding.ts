import type { ServiceReply } from '@/api/lowcode'
import { computed, ref, shallowRef } from 'vue'
import type { ActionEntry } from '../../records/actions'
import type { InterfaceBinding } from '../../records/lists'
import type { ParamsConfig } from '../../records/params'
import { callInterface, hasFailed, namedReply, type InterfaceCall } from '../../service/callInterface'
import { whileShown } from '../../service/loader'
import { isInConsole } from '../../service/pageAddress'
import { pageData, usePage } from '../../page/pageInterface'
import { follow } from '../../values/paths'
import type { NodeProps } from '../nodeProps'

export type ListRecord = Readonly<Record<string, any>>

const pathOf = (config: NonNullable<InterfaceBinding['tableTotalConfig']>) =>
  config.map(step => (typeof step === 'string' ? step : step.code))

/** Rows that stand below this one's address: how many there are. */
const requestListTotal = ({ apiInfo, ...call }: InterfaceCall): Promise<ServiceReply> =>
  callInterface({ ...call, apiInfo: { ...apiInfo, reqUri: `${apiInfo.reqUri}/count` } })

/** The records that a component shows, page by page, from the interface that it is bound to. */
export function useInterfaceBinding(props: Readonly<NodeProps>) {
  const page = usePage()
  const binding = computed(() => props.compData.compAttr as InterfaceBinding)
  /** One page stands alone, and a pager leads to the others. */
  const hasPager = computed(() => Boolean(binding.value.isOpenPaging) && binding.value.pageStyle === 1)

  const records = shallowRef<readonly ListRecord[]>([])
  const total = ref<number>()
  /** The last page that is shown; 0 before the first. */
  const current = ref(0)
  const isLoading = ref(false)
  const failure = shallowRef<unknown>()
  const isEnd = ref(false)

  function call(at: number): InterfaceCall {
    const { interfaceInfo, paramsConfig, isOpenPaging, pageSize } = binding.value
    const { saasData: SaaSData, ...data } = pageData(page, props.value)
    return {
      ...data,
      SaaSData,
      apiInfo: interfaceInfo!,
      paramsConfig: paramsConfig as ParamsConfig,
      pagination: isOpenPaging ? { current: at, pageSize } : {},
      outerPageId: props.compData.outerPageId,
    }
  }

  function triggerActions(actions?: ActionEntry[], interfaceResponse?: unknown) {
    const manage = props.initCompEventManageInstance()
    manage.extraData = { partVariable: props.value, belongInfo: props.belongInfo, interfaceResponse }
    void manage.runLater(actions)
  }

  async function getTotalCount() {
    const { isOpenPaging, isShowLoading, tableTotalConfig } = binding.value
    if (!isOpenPaging || tableTotalConfig?.length) return
    try {
      const { data } = await whileShown(isShowLoading, () => requestListTotal(call(1)))
      if (Number(data)) total.value = Number(data)
    } catch (error) {
      // The list itself shows what is there.
      console.log('list total:', error)
    }
  }

  function rowsOf(reply: unknown): readonly ListRecord[] {
    const { dataKeys } = binding.value
    const found = Array.isArray(dataKeys) ? follow(reply, dataKeys) : reply
    return Array.isArray(found) ? found : []
  }

  function show(replies: readonly unknown[], first: number) {
    const { tableTotalConfig, isOpenPaging, pageSize = 10 } = binding.value
    const newest = replies.at(-1)
    if (tableTotalConfig?.length) total.value = Number(follow(newest, pathOf(tableTotalConfig))) || 0
    const before = hasPager.value ? [] : records.value.slice(0, (first - 1) * pageSize)
    records.value = Object.freeze([...before, ...replies.flatMap(rowsOf)])
    current.value = first + replies.length - 1
    // A number that was asked for once may have changed since: a page that is not full is the last one, too.
    isEnd.value =
      !isOpenPaging ||
      hasPager.value ||
      rowsOf(newest).length < pageSize ||
      records.value.length >= (total.value ?? Infinity)
  }

  /** Only the newest load may change the list. */
  let newest = 0
  /** The pages that could not be had: they come before any further one, which may belong to another list by now. */
  let missing: [first: number, last: number] | undefined

  async function load(first: number, last = first) {
    const { interfaceInfo, isShowLoading, returnActions, responseConfig } = binding.value
    if (!interfaceInfo || isInConsole()) {
      isEnd.value = true
      return
    }
    // On phones the number is asked for once.
    if (props.compData.client !== 1) void getTotalCount()
    const turn = ++newest
    isLoading.value = true
    failure.value = undefined
    missing = undefined
    const wanted = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    try {
      const answers = await whileShown(isShowLoading, () =>
        Promise.all(wanted.map(at => callInterface(call(at)))),
      )
      if (turn !== newest) return
      const refusal = answers.find(answer => hasFailed(interfaceInfo, answer))
      if (refusal) throw refusal
      const replies = answers.map(answer => namedReply(interfaceInfo, answer))
      show(replies, first)
      const data = replies.at(-1)
      props.initCompEventManageInstance()._setData({ assignConfig: responseConfig, data })
      triggerActions(returnActions?.success, data)
    } catch (error) {
      if (turn !== newest) return
      console.log('list:', error)
      failure.value = error
      missing = [first, last]
      triggerActions(returnActions?.fail)
    } finally {
      if (turn === newest) isLoading.value = false
    }
  }

  /** Where the number of records is not known, a full page may have another one behind it. */
  const pageCount = computed(() => {
    const { pageSize = 10 } = binding.value
    if (total.value !== undefined) return Math.max(1, Math.ceil(total.value / pageSize))
    return current.value + (records.value.length < pageSize ? 0 : 1)
  })

  return {
    records,
    total,
    hasPager,
    current,
    pageCount,
    isLoading,
    failure,
    isEnd,
    getTotalCount,
    /** Everything that is shown, or the first page anew. */
    getData(isAnew = false) {
      const last = isAnew ? 1 : Math.max(1, current.value)
      return load(hasPager.value ? last : 1, last)
    },
    /** A list without an interface is all there. */
    async turnTo(wanted: number) {
      if (binding.value.openInterfaceBind) await load(wanted)
      else current.value = wanted
    },
    async loadMore() {
      if (isLoading.value) return
      if (missing) await load(...missing)
      else if (!isEnd.value) await load(current.value + 1)
    },
  }
}
