/** A row of the order form, under the keys of its columns. */
export interface OrderRow {
  key: string
  [column: string]: unknown
}

/** How a loan stands. */
export const loanStates = [
  { key: 'out', value: '借出' },
  { key: 'overdue', value: '逾期' },
  { key: 'returned', value: '已归还' },
]
