import type { InjectionKey } from 'vue'
import type { ListedFunction } from '../../../records/functions'
import type { DataTableAttr, SummaryMethod, TableColumn } from '../../../records/tables'
import type { useFunctions } from '../../useFunctions'
import type { ListRecord } from '../useInterfaceBinding'
import type { RowSelection } from './useRowSelection'

/** Shared by all rows of a table through `provide`. */
export interface TableView {
  attributes: () => DataTableAttr
  /** The columns without their headings. */
  columns: () => readonly TableColumn[]
  textOf: (row: ListRecord, column: TableColumn) => string
  /** The summary of a column, such as its sum. */
  summaryOf: (rows: readonly ListRecord[], column: TableColumn, method: SummaryMethod) => string
  selection: RowSelection
  functions: ReturnType<typeof useFunctions>
  /** Whether the table needs a column for operations. */
  hasOperations: () => boolean
  /** The operations that the member may use on this row. */
  offered: (row: ListRecord) => readonly ListedFunction[]
  handleItemOperator: (one: ListedFunction, row: ListRecord) => void
  canClick: (column: TableColumn) => boolean
  handleClickColumn: (row: ListRecord, column: TableColumn) => void
  /** Opens a menu with the operations that do not fit into the row. */
  openMore: (row: ListRecord, button: HTMLElement) => void
}
export const tableViewKey: InjectionKey<TableView> = Symbol('tableView')

/** This many operations are shown in the row; the others are in a menu. */
export const shownOperations = 2
