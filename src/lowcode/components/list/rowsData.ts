import type { DataRow } from '../definition'

/** A list of records that are described elsewhere, as references see it. */
export const listRow = (code: string, label: string, children: DataRow[] = []): DataRow => ({
  code,
  label,
  dataType: 'ARRAY',
  children: [{ code: 'item', label: '每行数据', dataType: 'OBJECT', children }],
})

/** "【购书单】" before what is wrong with a component. */
export const faultOf = (name: string, faults: readonly (readonly [isWrong: unknown, message: string])[]) => {
  const found = faults.find(([isWrong]) => isWrong)
  return found && `【${name}】${found[1]}`
}
