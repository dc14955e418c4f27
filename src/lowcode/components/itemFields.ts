import type { InterfaceBinding } from '../records/lists'
import type { CompAttr, ComponentNode } from '../records/nodes'
import { collectComponents } from '../values/nodes'
import { listAt, replyOf, wayToRecords } from '../values/replyFields'
import type { DataRow } from './definition'
import { describedValue } from './describedValue'

/** The label that references show. */
const labelOf = ({ compAttr }: ComponentNode) => compAttr.labelI18n?.zhCn || compAttr.label || '<未命名>'

const attrValsOf = ({ attrVals }: { attrVals?: unknown }) =>
  typeof attrVals === 'string' ? JSON.parse(attrVals || '{}') : attrVals

/** The fields of the records in a repeated template: one for each component that has a value. */
export const itemFields = (template: readonly ComponentNode[]): DataRow[] =>
  collectComponents(template, undefined, 2).flatMap((node): DataRow[] => {
    const { uid, definedSaaSData } = node.compAttr
    const label = labelOf(node)
    if (definedSaaSData)
      return [{ code: uid, label, dataType: 'OBJECT', children: definedSaaSData as unknown as DataRow[] }]
    const detail = describedValue(node.compAttr)
    return detail.dataType
      ? [{ code: uid, label, dataType: detail.dataType, attrVals: attrValsOf(detail) }]
      : []
  })

const idField: DataRow = { code: 'id', label: '当前项id', dataType: 'SHORT_TEXT' }

const distinct = (fields: readonly DataRow[]) =>
  fields.filter(({ code }, index) => fields.findIndex(other => other.code === code) === index)

/** The fields of the records in an interface's reply. */
export function replyFields(compAttr: Partial<CompAttr>): DataRow[] {
  const binding = compAttr as InterfaceBinding
  const list = listAt(replyOf(binding.interfaceInfo), wayToRecords(binding))
  return (list?.children?.[0]?.children ?? []) as DataRow[]
}

/** Describes a list of records for references: the fields of its interface and those of its components. */
export const recordsRow = (
  code: string,
  label: string,
  template: readonly ComponentNode[] = [],
  brought: readonly DataRow[] = [],
): DataRow => ({
  code,
  label,
  dataType: 'ARRAY',
  children: [
    {
      code: 'item',
      label: '每行数据',
      dataType: 'OBJECT',
      children: distinct([...brought, idField, ...itemFields(template)]),
    },
  ],
})
