import axios, { type CancelToken } from 'axios'
import { onUnmounted, ref, watch } from 'vue'
import { isSame } from '@/commons/utils/copyOf'
import { usePage } from '../../page/pageInterface'
import type { NodeProps } from '../nodeProps'
import { idsOf, recordsOf } from './chosenValue'
import { useRecordsField } from './useRecordsField'

interface Kind<T> {
  showField: 'fullName' | 'name'
  markOf: (record: object) => unknown
  lookUp: (request: { query: object; cancelToken: CancelToken }, outerPageId: string) => Promise<T[]>
  keep: (record: T) => object
  /** Event that is raised when the records for ids have been loaded. */
  callback: string
}

/** People or departments of the company's directory. */
export function useDirectoryField<T extends { id: string }>(
  props: Readonly<NodeProps>,
  { showField, markOf, lookUp, keep, callback }: Kind<T>,
) {
  const page = usePage()
  const isSeveral = () => Number(props.compData.compAttr.type) !== 0
  const isLooking = ref(false)
  const field = useRecordsField(props, {
    isSeveral,
    showField: () => showField,
    markOf,
    isLooking: () => isLooking.value,
  })
  const isPicking = ref(false)
  /** The picker is loaded with the first tap. */
  const hasPicker = ref(false)

  /** Actions may write only ids. The names are then loaded. */
  const held = () => recordsOf<{ id: string; name: string }>(field.value())
  const bareIds = () => idsOf(held().filter(({ name }) => !name))
  let canceller = axios.CancelToken.source()
  async function complete() {
    const ids = bareIds()
    canceller.cancel()
    const { token } = (canceller = axios.CancelToken.source())
    isLooking.value = Boolean(ids)
    if (!ids) return
    try {
      const found = await lookUp({ query: { ids }, cancelToken: token }, page.pageId)
      const known = new Map((Array.isArray(found) ? found : []).map(record => [record.id, keep(record)]))
      if (known.size)
        field.complete(held().map(record => (record.name ? record : (known.get(record.id!) ?? record))))
      void field.tell(callback, { records: found }, field.doer())
    } catch (error) {
      if (axios.isCancel(error)) return
      isLooking.value = false
      throw error
    }
    isLooking.value = false
  }
  /** True if an action has changed only the id. The other fields then still describe the previous record. */
  const isRenumbered = (now: { id?: string }, before: { id?: string } = {}) =>
    now.id !== before.id && isSame({ ...now, id: '' }, { ...before, id: '' })
  watch(
    () => (isSeveral() ? undefined : held()[0]),
    (now, before) => now?.name && isRenumbered(now, before) && field.complete([{ id: now.id }]),
  )
  if (!field.isDesigned) watch(bareIds, () => void field.lookUp(complete), { immediate: true })
  onUnmounted(() => canceller.cancel())

  return {
    ...field,
    pageId: page.pageId,
    isPicking,
    hasPicker,
    pick() {
      isPicking.value = field.mayChoose()
      hasPicker.value ||= isPicking.value
    },
    /** Takes over the choice from the picker and closes it. */
    take(records: readonly object[]) {
      isPicking.value = false
      field.write(records)
    },
    isAuth: () => Number(field.attributes().isAuth) === 1,
  }
}
