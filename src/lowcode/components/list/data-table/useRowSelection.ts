/*
 * Keeps a table's row selection in the page's data and mirrors its ids in a reactive set for
 * rendering. A change made by a tap is checked against the limit, merged with the records of other
 * pages, saved and then reported as an event. Changes that actions make to the stored ids reach
 * the set through a watcher. A validator checks the number of selected rows and is registered
 * until the component unmounts.
 */
import { computed, onUnmounted, shallowReactive, watch } from 'vue'
import { t } from '@/commons/texts/i18n'
import type { Validation } from '../../../page/pageModule'
import { usePage } from '../../../page/pageInterface'
import type { DataTableAttr } from '../../../records/tables'
import { say } from '../../../service/words'
import { idOf } from '../../../values/mergedRows'
import type { NodeProps } from '../../nodeProps'
import { claimTicks } from '../claimTicks'
import type { ListRecord } from '../useInterfaceBinding'
import { tooMany, wrongCount } from './selectLimits'

/**
 * The selected rows of all pages. They are stored in the page's data, where actions can read and change them. `rows`
 * returns the rows of the current page.
 */
export function useRowSelection(
  props: Readonly<NodeProps>,
  rows: () => readonly ListRecord[],
  element: () => HTMLElement | null,
  hasBulkOperations: () => boolean,
) {
  const page = usePage()
  const { uid } = props.compData.compAttr
  const attributes = () => props.compData.compAttr as DataTableAttr
  const stored = () => page.saasData[uid] ?? {}

  /** In pages opened to choose records, rows can always be selected, whatever the table's settings are. */
  const mode = computed((): 'single' | 'multiple' | undefined => {
    // Bulk operations come first and force multiple selection, even if the table is set to single.
    const { selectModeConfig } = attributes()
    const query = page.route?.query ?? {}
    if (hasBulkOperations()) return 'multiple'
    if (['2', '5'].includes(String(query.type))) return query.selectMode === 'single' ? 'single' : 'multiple'
    if (selectModeConfig?.selectModeEnable)
      return selectModeConfig.selectType === 'single' ? 'single' : 'multiple'
    return undefined
  })

  // Ids are stored as one string joined by commas. Splitting an empty string gives one empty
  // entry, which the filter drops.
  const keys = () =>
    String(stored().selectedRowKeys ?? '')
      .split(',')
      .filter(Boolean)
  const selectedRows = (): readonly ListRecord[] => stored().selectedRows ?? []

  function save(ids: readonly string[], chosen: readonly ListRecord[]) {
    const known = new Map(chosen.map(row => [idOf(row), row]))
    // An id without a record gets a stub holding just the id, so each stored id has an entry in
    // `selectedRows`.
    for (const id of ids) if (!known.has(id)) known.set(id, { id })
    const value = { ...stored(), selectedRowKeys: ids.join(), selectedRows: [...known.values()] }
    page.updateSaasData({ uid, value })
  }
  // If an action wrote only records, their ids are added.
  if (!keys().length && selectedRows().length) save(selectedRows().map(idOf), selectedRows())

  /** A reactive set, so that a change re-renders only the affected row. */
  const ticked = shallowReactive(new Set<string>())
  // The set is changed entry by entry, because replacing its content would touch rows whose state
  // stays the same. The watcher runs synchronously, so `ticked` follows a change of the stored ids
  // without waiting for a render.
  watch(
    () => stored().selectedRowKeys,
    () => {
      const now = new Set(keys())
      for (const id of ticked) if (!now.has(id)) ticked.delete(id)
      for (const id of now) ticked.add(id)
    },
    { immediate: true, flush: 'sync' },
  )

  // Without a limit this is an empty object; its missing type makes both limit checks pass.
  const limit = () => {
    const { selectModeEnable, selectType, selectLimit } = attributes().selectModeConfig ?? {}
    return (selectModeEnable && selectType !== 'single' && selectLimit) || {}
  }

  /** Replaces the selection by these ids. */
  function handleTableRowSelectedChanged(ids: readonly string[]) {
    // A refused change returns before anything is saved, so the former selection stays.
    const refusal = mode.value === 'multiple' && tooMany(limit(), ids.length)
    if (refusal) return say(refusal, { type: 'warning' })
    const wanted = new Set(ids)
    // Holds the wanted rows of the current page, including those that were selected before.
    const reported = rows().filter(row => wanted.has(idOf(row)))
    const before = selectedRows()
    // Later records replace earlier ones with the same id.
    const all = new Map<string, ListRecord>()
    for (const row of [...before, ...reported]) {
      // Deleting first moves a repeated record to the end. With a and b stored and b and c on the
      // page, all wanted, the result is a, the page's b, c.
      all.delete(idOf(row))
      if (wanted.has(idOf(row))) all.set(idOf(row), row)
    }
    claimTicks(page, uid)
    // Compared before saving, since `save` also adds stubs for ids without records.
    const hasGrown = all.size > before.length
    save(ids, [...all.values()])
    const cancelled = mode.value === 'single' ? 'tableSingleCancelSelected' : 'tableMultiCancelSelected'
    void props.trigFunc(hasGrown ? 'tableMultiSelected' : cancelled, props.compData.actionModel, {
      partVariable: reported,
    })
  }

  function fault(): string | undefined {
    const { selectModeEnable, selectType } = attributes().selectModeConfig ?? {}
    if (!selectModeEnable) return undefined
    // Counts the stored ids of all pages, not just the ticked rows in view.
    const count = keys().length
    if (selectType !== 'single') return wrongCount(limit(), count)
    return count ? undefined : t('lkh.client.tables.pleaseSelectOne')
  }
  async function validator(): Promise<Validation> {
    // A table in a step that is not shown passes. An element without a box gives zeros as its
    // place.
    const message = props.isStepShown?.() === false ? undefined : fault()
    const { x = 0, y = 0, top = 0, left = 0 } = element()?.getClientRects()[0] ?? {}
    const place = { uid, x, y, top, left, type: 'modal', element: element() ?? undefined }
    return { ...place, success: !message, message: message ?? '' }
  }
  // Adding and removing use this same object.
  const validation = { uid, validator }
  page.addSaasValidators(validation)
  onUnmounted(() => page.removeSaasValidators(validation))

  return {
    mode,
    ticked,
    isTicked: (row: ListRecord) => ticked.has(idOf(row)),
    toggle(row: ListRecord) {
      const id = idOf(row)
      if (mode.value === 'single') handleTableRowSelectedChanged([id])
      else handleTableRowSelectedChanged(ticked.has(id) ? keys().filter(one => one !== id) : [...keys(), id])
    },
    /** Selects or deselects all rows of the current page. */
    togglePage(isChosen: boolean) {
      // With 1, 2 and 9 selected and a page of 1, 2 and 3, choosing the page gives 9, 1, 2, 3;
      // deselecting it leaves 9.
      const shown = new Set(rows().map(idOf))
      const others = keys().filter(id => !shown.has(id))
      handleTableRowSelectedChanged(isChosen ? [...others, ...shown] : others)
    },
    // Saves directly, so neither the limit check nor an event runs.
    clear: () => save([], []),
  }
}
export type RowSelection = ReturnType<typeof useRowSelection>
