/** A column of `ScrollTable`. */
export interface Column<T> {
  /** A text key. */
  title: string
  /** The field to show; "index" counts the rows, "edit" is a button. */
  key: string
  /** The record within the row that has the field. */
  key2?: string
  /** How wide it is beside the others. */
  flex?: number
  text?: (row: T) => string | number
}
