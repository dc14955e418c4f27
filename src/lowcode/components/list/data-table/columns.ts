import type { I18nText } from '../../../records/i18nText'
import type { ParamRow } from '../../../records/params'
import type { DataTableAttr, TableColumn } from '../../../records/tables'
import { listAt, replyOf, wayToRecords } from '../../../values/replyFields'

const plain = (zhCn: string): I18nText => ({ zhCn, i18nKey: '' })

/** Older configurations store column names separately. */
function named(column: TableColumn, names: NonNullable<DataTableAttr['tableColNameConfig']>): TableColumn {
  const own = names.find(({ colId }) => colId === column.code)
  const labelI18n = own?.aliasI18n ?? plain(own?.alias || column.label || '')
  return {
    ...column,
    labelI18n,
    ...(column.children && { children: column.children.map(one => named(one, names)) }),
  }
}

/** The visible columns. A heading without columns is left out. */
export function shownColumns({
  tableColConfig = [],
  tableColNameConfig = [],
}: Pick<DataTableAttr, 'tableColConfig' | 'tableColNameConfig'>): TableColumn[] {
  const shown = tableColConfig.filter(({ type, children }) => type !== 'merge' || children?.length)
  return tableColNameConfig.length ? shown.map(column => named(column, tableColNameConfig)) : shown
}

/** The fields of a row, from the description of the interface or from older configurations. */
export function rowFields(compAttr: DataTableAttr): ParamRow[] {
  const brought = listAt(replyOf(compAttr.interfaceInfo), wayToRecords(compAttr))
  return (brought?.children ?? compAttr.tableColSet?.allColData)?.[0]?.children ?? []
}

/** The columns without their headings, in order. */
export const leafColumns = (columns: readonly TableColumn[]): TableColumn[] =>
  columns.flatMap(column => (column.type === 'merge' ? column.children! : [column]))

/** The alignment of a column. "left" means the start of the line, also in right-to-left languages. */
export const sideOf = ({ align }: TableColumn) =>
  align === 'right' ? 'end' : align === 'center' ? 'center' : undefined
