/** A row of the order form, under the keys of its columns. */
export interface OrderRow {
  key: string
  [column: string]: unknown
}
