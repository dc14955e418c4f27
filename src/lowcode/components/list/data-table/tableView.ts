import type { InjectionKey } from 'vue'
import type { ListedFunction } from '../../../records/functions'
import type { DataTableAttr, SummaryMethod, TableColumn } from '../../../records/tables'
import type { useFunctions } from '../../useFunctions'
import type { ListRecord } from '../useInterfaceBinding'
import type { RowSelection } from './useRowSelection'

/** What the rows of a table share. */
export interface TableView {
  attributes: () => DataTableAttr
  /** The columns that hold cells. */
  columns: () => readonly TableColumn[]
  textOf: (row: ListRecord, column: TableColumn) => string
  /** What all these rows have in a column, taken together. */
  summaryOf: (rows: readonly ListRecord[], column: TableColumn, method: SummaryMethod) => string
  selection: RowSelection
  functions: ReturnType<typeof useFunctions>
  /** Some rows may offer this member something. */
  hasOperations: () => boolean
  /** What a row offers to this member. */
  offered: (row: ListRecord) => readonly ListedFunction[]
  handleItemOperator: (one: ListedFunction, row: ListRecord) => void
  canClick: (column: TableColumn) => boolean
  handleClickColumn: (row: ListRecord, column: TableColumn) => void
  /** Shows what has no room in the row, below the button that asks for it. */
  openMore: (row: ListRecord, button: HTMLElement) => void
}
export const tableViewKey: InjectionKey<TableView> = Symbol('tableView')

/** So many operations stand in the row itself. */
export const shownOperations = 2
