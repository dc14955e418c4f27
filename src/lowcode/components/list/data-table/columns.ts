import type { I18nText } from '../../../records/i18nText'
import type { ParamRow } from '../../../records/params'
import type { DataTableAttr, TableColumn } from '../../../records/tables'
import { listAt, replyOf, wayToRecords } from '../../../values/replyFields'

const plain = (zhCn: string): I18nText => ({ zhCn, i18nKey: '' })

/** Names that older configurations keep beside the columns. */
function named(column: TableColumn, names: NonNullable<DataTableAttr['tableColNameConfig']>): TableColumn {
  const own = names.find(({ colId }) => colId === column.code)
  const labelI18n = own?.aliasI18n ?? plain(own?.alias || column.label || '')
  return {
    ...column,
    labelI18n,
    ...(column.children && { children: column.children.map(one => named(one, names)) }),
  }
}

/** The configured columns that are shown: a heading without columns is not. */
export function shownColumns({
  tableColConfig = [],
  tableColNameConfig = [],
}: Pick<DataTableAttr, 'tableColConfig' | 'tableColNameConfig'>): TableColumn[] {
  const shown = tableColConfig.filter(({ type, children }) => type !== 'merge' || children?.length)
  return tableColNameConfig.length ? shown.map(column => named(column, tableColNameConfig)) : shown
}

/** The fields of a row: as the bound interface describes them, or as older configurations have them. */
export function rowFields(compAttr: DataTableAttr): ParamRow[] {
  const brought = listAt(replyOf(compAttr.interfaceInfo), wayToRecords(compAttr))
  return (brought?.children ?? compAttr.tableColSet?.allColData)?.[0]?.children ?? []
}

/** The columns that hold cells, from the first to the last. */
export const leafColumns = (columns: readonly TableColumn[]): TableColumn[] =>
  columns.flatMap(column => (column.type === 'merge' ? column.children! : [column]))

/** Where the content of a column stands; "left" is where reading begins. */
export const sideOf = ({ align }: TableColumn) =>
  align === 'right' ? 'end' : align === 'center' ? 'center' : undefined
