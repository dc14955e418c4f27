import type { DataRow } from '../definition'

/** Describes a list of records for references. */
export const listRow = (code: string, label: string, children: DataRow[] = []): DataRow => ({
  code,
  label,
  dataType: 'ARRAY',
  children: [{ code: 'item', label: '每行数据', dataType: 'OBJECT', children }],
})

/** Updates a stored data description. Entries added by others are kept. */
export const renewed = (noted: unknown, rows: readonly DataRow[]): DataRow[] => {
  const before = Array.isArray(noted) ? (noted as DataRow[]) : []
  const isNew = ({ code }: DataRow) => !before.some(row => row.code === code)
  return [
    ...before.map(row => ({ ...row, ...rows.find(({ code }) => code === row.code) })),
    ...rows.filter(isNew),
  ]
}

/** Returns the first error with the component's name in front, such as "【购书单】…". */
export const faultOf = (name: string, faults: readonly (readonly [isWrong: unknown, message: string])[]) => {
  const found = faults.find(([isWrong]) => isWrong)
  return found && `【${name}】${found[1]}`
}
