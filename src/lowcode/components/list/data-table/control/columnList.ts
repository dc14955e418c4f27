import type { ParamRow } from '../../../../records/params'
import type { TableColumn } from '../../../../records/tables'

/** Removes a column. If it is a heading, its columns take its place. */
export function withoutColumn(columns: readonly TableColumn[], gone: TableColumn): TableColumn[] {
  return columns.flatMap((column): TableColumn[] => {
    if (column.id === gone.id) return column.children ?? []
    return [column.children ? { ...column, children: withoutColumn(column.children, gone) } : column]
  })
}

export const withColumn = (columns: readonly TableColumn[], changed: TableColumn): TableColumn[] =>
  columns.map(column => {
    if (column.id === changed.id) return changed
    return column.children ? { ...column, children: withColumn(column.children, changed) } : column
  })

/** The fields that a column can show, including those of nested records. */
export const columnFields = (
  fields: readonly ParamRow[],
  parent: readonly string[] = [],
): { label: string; value: string; field: ParamRow; parent: readonly string[] }[] =>
  fields.flatMap(field => {
    const code = String(field.code)
    if (field.dataType === 'ARRAY') return []
    if (field.dataType === 'OBJECT') return columnFields(field.children ?? [], [...parent, code])
    return [{ label: field.label ?? field.name ?? code, value: [...parent, code].join('.'), field, parent }]
  })
