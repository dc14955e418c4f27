import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import type { CardListAttr } from '../../../records/lists'
import type { Doer } from '../../../page/claims'
import { usePage } from '../../../page/pageInterface'
import { placeOf, type NodeProps } from '../../nodeProps'
import { claimTicks } from '../claimTicks'
import type { ListRecord } from '../useInterfaceBinding'

/** The selected cards. They are stored in the page's data, where other components and actions can read them. */
export function useSelection(
  props: Readonly<NodeProps>,
  records: Readonly<Ref<readonly ListRecord[]>>,
  total: Readonly<Ref<number | undefined>>,
  all = records,
) {
  const page = usePage()
  const attributes = computed(() => props.compData.compAttr as CardListAttr)
  const { uid } = props.compData.compAttr
  const isCheckMode = ref(false)
  watch(
    () => attributes.value.isOpenCheckMode,
    isOn => (isCheckMode.value = Boolean(isOn)),
    { immediate: true },
  )

  /**
   * Writes to the list's entry in the page's data. Skipped for a list inside a card, because all cards would share the
   * entry.
   */
  function publish(values: Record<string, unknown>) {
    if (!props.isCardList) page.updateSaasData({ uid, value: { ...page.saasData[uid], ...values } })
  }

  const selectedRows = shallowRef<readonly ListRecord[]>([])
  const selectedIds = computed(() => new Set(selectedRows.value.map(({ id }) => String(id))))

  function select(rows: readonly ListRecord[]) {
    selectedRows.value = rows
    publish({
      selectedRowKeys: rows.map(({ id }) => id).join(),
      selectedRows: rows,
      selectedDataLength: rows.length,
    })
  }

  /** Selects cards on behalf of the member or an action. */
  function choose(rows: readonly ListRecord[], doer?: Doer) {
    claimTicks(page, uid, doer)
    select(rows)
  }

  const idsOf = (rows: readonly ListRecord[]) => rows.map(({ id }) => String(id))
  /** Actions can also select cards, by writing ids or records. */
  watch(
    () => {
      const { selectedRowKeys = '', selectedRows: rows = [] } =
        (!props.isCardList && page.saasData[uid]) || {}
      return { keys: String(selectedRowKeys), rows: rows as readonly ListRecord[] }
    },
    ({ keys, rows }) => {
      const ids = keys.split(',').filter(Boolean)
      const wanted = ids.length ? ids : idsOf(rows)
      if (wanted.join() === keys && keys === idsOf(selectedRows.value).join()) return
      const known = new Map([...selectedRows.value, ...rows].map(row => [String(row.id), row]))
      select(wanted.map(id => known.get(id) ?? { id }))
    },
    { immediate: true },
  )

  watch(
    [records, total, all],
    ([rows, count, data]) =>
      publish({
        data,
        loadedDataLength: rows.length,
        totalDataLength: count ?? rows.length,
        selectedDataLength: selectedRows.value.length,
      }),
    // After a reload, the rows of before are there at once.
    { flush: 'sync', immediate: records.value.length > 0 },
  )

  const run = (eventType: string, record?: ListRecord) =>
    props.trigFunc(eventType, props.compData.actionModel, {
      ...placeOf(props),
      ...(record && { partVariable: record }),
    })
  const tell = (eventType: string, record?: ListRecord) => setTimeout(() => run(eventType, record))

  return {
    isCheckMode,
    /**
     * Deselects cards that have left the list since `before`, but not those of an earlier search; without it all that are not
     * in the list. Call it only if all pages are loaded.
     */
    forgetGone(before = selectedRows.value) {
      const now = idsOf(records.value)
      const gone = idsOf(before).filter(id => !now.includes(id))
      const left = selectedRows.value.filter(({ id }) => !gone.includes(String(id)))
      if (left.length < selectedRows.value.length) select(left)
    },
    isSelected: (record: ListRecord) => selectedIds.value.has(String(record.id)),
    select,
    /** Keeps a card selected when its record is replaced by a changed one. */
    replace(before: ListRecord, after: ListRecord) {
      const isThis = (row: ListRecord) => row === before || (row.id !== undefined && row.id === before.id)
      const { value: rows } = selectedRows
      if (rows.some(isThis)) select(rows.map(row => (isThis(row) ? after : row)))
    },
    /** Selects all loaded cards, or none. */
    toggleAll: (isChosen: boolean, doer: Doer) => choose(isChosen ? records.value : [], doer),
    handleItemSelectedClick(record: ListRecord) {
      if (!isCheckMode.value) return
      if (attributes.value.checkType !== 'multiple') {
        void run('cardSingleBeforelSelect', record)
        choose([record])
        tell('cardSingleSelected', record)
      } else if (selectedIds.value.has(String(record.id))) {
        choose(selectedRows.value.filter(({ id }) => String(id) !== String(record.id)))
        tell('cardMultiCancelSelected')
      } else {
        choose([...selectedRows.value, record])
        tell('cardMultiSelected')
      }
    },
  }
}
