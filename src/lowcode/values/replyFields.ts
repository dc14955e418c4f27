import type { InterfaceBinding } from '../records/lists'
import type { InterfaceInfo, ParamRow } from '../records/params'

/** A field of a response, as an option in the designer. */
export type FieldOption = {
  label: string
  value: string
  children?: FieldOption[]
  /** The rows below it. */
  child?: ParamRow[]
}

export const replyOf = ({ resBody }: Partial<InterfaceInfo> = {}): ParamRow[] =>
  Array.isArray(resBody) ? resBody : []
const isOf = (type: string, { dataType }: ParamRow) => dataType === type

/** The paths to the lists in a response. Lists within lists are not included. */
export const listPaths = (rows: readonly ParamRow[], around: readonly string[] = []): string[][] =>
  rows.flatMap(row => {
    const path = [...around, String(row.code)]
    if (!row.children?.length) return []
    if (isOf('ARRAY', row)) return [path]
    return isOf('OBJECT', row) ? listPaths(row.children, path) : []
  })

/** The description of the list at a path. */
export function listAt(rows: readonly ParamRow[], path: readonly string[] = []): ParamRow | undefined {
  const [code, ...rest] = path
  const row = rows.find(one => String(one.code) === code)
  if (!row || rest.length) return row && listAt(row.children ?? [], rest)
  return isOf('ARRAY', row) ? row : undefined
}

/** The path to the records of a list: the configured one, otherwise the only list in the response. */
export function wayToRecords({ interfaceInfo, dataKeys }: InterfaceBinding): string[] | undefined {
  if (dataKeys?.length) return dataKeys
  const ways = listPaths(replyOf(interfaceInfo))
  return ways.length === 1 ? ways[0] : undefined
}

/** Whether the records can be found in the response. True if the response is not described. */
export function findsList(binding: InterfaceBinding): boolean {
  const reply = replyOf(binding.interfaceInfo)
  return !reply.length || Boolean(listAt(reply, wayToRecords(binding)))
}

/** The fields outside the lists. They all become optional. */
export const dealWithTableData = (rows: readonly ParamRow[], newId: () => string): ParamRow[] =>
  rows
    .filter(row => !isOf('ARRAY', row))
    .map(row => {
      const required = (row as { required?: unknown }).required === '1' ? { required: '0' } : {}
      const children = row.children?.length ? { children: dealWithTableData(row.children, newId) } : {}
      return { ...row, id: row.id || newId(), ...required, ...children }
    })

/** The same fields as options. Records without any field are left out. */
export const responseFieldOptions = (rows: readonly ParamRow[] | undefined): FieldOption[] =>
  (Array.isArray(rows) ? rows : []).flatMap((row): FieldOption[] => {
    if (isOf('ARRAY', row)) return []
    const name = String(row.code ?? row.name ?? '')
    const option = { label: row.label ?? name, value: name }
    if (!row.children?.length) return isOf('OBJECT', row) ? [] : [option]
    const children = responseFieldOptions(row.children)
    return children.length ? [{ ...option, child: row.children, children }] : []
  })
