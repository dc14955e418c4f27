import type { DataRow } from '../definition'

/** A list of records that are described elsewhere, as references see it. */
export const listRow = (code: string, label: string, children: DataRow[] = []): DataRow => ({
  code,
  label,
  dataType: 'ARRAY',
  children: [{ code: 'item', label: '每行数据', dataType: 'OBJECT', children }],
})

/** What a component holds now, in the place of what was noted of it before. Entries that others added stay. */
export const renewed = (noted: unknown, rows: readonly DataRow[]): DataRow[] => {
  const before = Array.isArray(noted) ? (noted as DataRow[]) : []
  const isNew = ({ code }: DataRow) => !before.some(row => row.code === code)
  return [
    ...before.map(row => ({ ...row, ...rows.find(({ code }) => code === row.code) })),
    ...rows.filter(isNew),
  ]
}

/** "【购书单】" before what is wrong with a component. */
export const faultOf = (name: string, faults: readonly (readonly [isWrong: unknown, message: string])[]) => {
  const found = faults.find(([isWrong]) => isWrong)
  return found && `【${name}】${found[1]}`
}
