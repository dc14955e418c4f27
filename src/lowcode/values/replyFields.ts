import type { InterfaceBinding } from '../records/lists'
import type { InterfaceInfo, ParamRow } from '../records/params'

/** A field of a reply, as choosers offer it. */
export type FieldOption = {
  label: string
  value: string
  children?: FieldOption[]
  /** All that lies below it. */
  child?: ParamRow[]
}

export const replyOf = ({ resBody }: Partial<InterfaceInfo> = {}): ParamRow[] =>
  Array.isArray(resBody) ? resBody : []
const isOf = (type: string, { dataType }: ParamRow) => dataType === type

/** The ways to the lists of a reply. What lies within a list is part of it. */
export const listPaths = (rows: readonly ParamRow[], around: readonly string[] = []): string[][] =>
  rows.flatMap(row => {
    const path = [...around, String(row.code)]
    if (!row.children?.length) return []
    if (isOf('ARRAY', row)) return [path]
    return isOf('OBJECT', row) ? listPaths(row.children, path) : []
  })

/** The description of the list at the end of a way. */
export function listAt(rows: readonly ParamRow[], path: readonly string[] = []): ParamRow | undefined {
  const [code, ...rest] = path
  const row = rows.find(one => String(one.code) === code)
  if (!row || rest.length) return row && listAt(row.children ?? [], rest)
  return isOf('ARRAY', row) ? row : undefined
}

/** The way to a binding's records: the chosen one, else to the only list of the described reply. */
export function wayToRecords({ interfaceInfo, dataKeys }: InterfaceBinding): string[] | undefined {
  if (dataKeys?.length) return dataKeys
  const ways = listPaths(replyOf(interfaceInfo))
  return ways.length === 1 ? ways[0] : undefined
}

/** Whether a binding leads to its records. Without a description of the reply nothing can be said. */
export function findsList(binding: InterfaceBinding): boolean {
  const reply = replyOf(binding.interfaceInfo)
  return !reply.length || Boolean(listAt(reply, wayToRecords(binding)))
}

/** The fields around the lists of a reply; none of them is required. */
export const dealWithTableData = (rows: readonly ParamRow[], newId: () => string): ParamRow[] =>
  rows
    .filter(row => !isOf('ARRAY', row))
    .map(row => {
      const required = (row as { required?: unknown }).required === '1' ? { required: '0' } : {}
      const children = row.children?.length ? { children: dealWithTableData(row.children, newId) } : {}
      return { ...row, id: row.id || newId(), ...required, ...children }
    })

/** The same to choose from: fields with a value, and the records that hold some. */
export const responseFieldOptions = (rows: readonly ParamRow[] | undefined): FieldOption[] =>
  (Array.isArray(rows) ? rows : []).flatMap((row): FieldOption[] => {
    if (isOf('ARRAY', row)) return []
    const name = String(row.code ?? row.name ?? '')
    const option = { label: row.label ?? name, value: name }
    if (!row.children?.length) return isOf('OBJECT', row) ? [] : [option]
    const children = responseFieldOptions(row.children)
    return children.length ? [{ ...option, child: row.children, children }] : []
  })
