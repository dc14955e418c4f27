/*
 * Nests flat lists of variables by their parentId and adds a readable name for the data type. Rows
 * are copied on the way, so the given list keeps its shape.
 */
import { dataFieldTypes } from '../records/fieldTypes'

const dataTypeNames: Readonly<Record<string, string>> = {
  ...dataFieldTypes.basics,
  ...dataFieldTypes.complex,
  ...dataFieldTypes.related,
  OBJECT: '对象',
  ARRAY: '数组',
}

export interface VariableRow {
  id: string | number
  parentId: string | number
  dataType?: string
  dataTypeName?: string
  isChild?: boolean
  children?: VariableRow[]
  [key: string]: unknown
}

const isRoot = ({ parentId }: VariableRow) => String(parentId) === '0'

/** Flat rows as a tree; rows whose parent is missing are left out. */
export function buildVariableTree(rows: readonly VariableRow[]): VariableRow[] {
  const grow = (row: VariableRow): VariableRow => {
    // Ids are compared as text, so 7 matches '7'. A row without an id gets no children, as
    // String(undefined) would match rows that lack a parentId.
    const children = row.id
      ? rows.filter(other => !isRoot(other) && String(other.parentId) === String(row.id)).map(grow)
      : []
    return {
      ...row,
      ...(row.dataType && { dataTypeName: dataTypeNames[row.dataType] }),
      ...(!isRoot(row) && { isChild: true }),
      ...(children.length > 0 && { children }),
    }
  }
  // Rows 1 (parent 0), 2 (parent 1) and 3 (parent 9) give 1 with the child 2. Rows that are each
  // other's parents are left out as well, since no root leads to them.
  return rows.filter(isRoot).map(grow)
}

interface Invoker {
  invokerParams?: VariableRow[]
  invokerResult?: VariableRow[]
}

/** What callers of an interface hand over and get back, as trees. */
export const formatInvokerParams = <T extends Invoker>(records: readonly T[] = []): T[] =>
  records.map(record => ({
    ...record,
    invokerParams: buildVariableTree(record.invokerParams ?? []),
    invokerResult: buildVariableTree(record.invokerResult ?? []),
  }))
