import { ref } from 'vue'
import type { SortableColumn } from '../../../records/tables'

export type SortStatus = 'ascend' | 'descend' | false
const none = { field: '', key: '', value: '' as unknown, status: false as SortStatus }

/** The sort order of a table. Taps on a header switch between the first direction, the second and none. */
export function useSorting(configured: () => readonly SortableColumn[] | undefined) {
  const sortInfo = ref(none)
  /** 0: not sorted, 1: the column's default direction, 2: the opposite one. */
  let sortIndex = 0
  const find = (code?: string) => configured()?.find(({ colId }) => colId === code)

  return {
    isSortable: (code?: string) => Boolean(find(code)),
    statusOf: (code?: string): SortStatus => sortInfo.value.field === code && sortInfo.value.status,
    /** The request parameter for the sort order. */
    wish: () => (sortInfo.value.status ? { [sortInfo.value.key]: sortInfo.value.value } : {}),
    turn(code?: string) {
      const column = find(code)
      if (!column) return
      const isSame = sortInfo.value.field === column.colId
      sortIndex = isSame ? (sortIndex + 1) % 3 : 1
      if (!sortIndex) return void (sortInfo.value = none)
      const isUp = (column.defaultSortType === 1) === (sortIndex === 1)
      sortInfo.value = {
        field: column.colId,
        key: column.code,
        value: isUp ? column.ascValue : column.descValue,
        status: isUp ? 'ascend' : 'descend',
      }
    },
  }
}
export type Sorting = ReturnType<typeof useSorting>
