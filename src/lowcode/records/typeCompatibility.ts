import { familyOf } from '../values/operators'
import { compNames } from './nodes'

const structured = ['OBJECT', 'OBJECT_TREE', 'ARRAY']
const plain = [
  'SHORT_TEXT',
  'LONG_TEXT',
  'RICH_TEXT',
  'TEXT',
  'INTEGER',
  'DECIMAL',
  'STATISTICS',
  'LOGICAL',
  'DATE',
  'TIME',
  'FILE',
  'PICTURE',
  'RADIO',
  'CHECK',
  'REFERENCE',
  'AUTO_NUMBER',
  'ASSOCIATION',
  'COMPLEX_ASSOCIATION',
  'MASTER_DETAILS',
]

/**
 * The source types that can be assigned to each type. Text accepts any simple value, and a choice accepts its code as
 * text.
 */
function fitting(type: string): string[] {
  if (type === 'OBJECT') return ['OBJECT']
  const family = familyOf(type)
  if (family === 'text') return plain
  const own = [...plain, ...structured].filter(other => familyOf(other) === family)
  return family === 'choice' ? [...own, 'SHORT_TEXT', 'LONG_TEXT', 'TEXT'] : own
}

/** The types that can be assigned to each target type. "BASE" means any simple value. */
export const typeCompatibility: Readonly<Record<string, readonly string[]>> = {
  BASE: plain,
  ...Object.fromEntries([...plain, ...structured].map(type => [type, fitting(type)])),
}

/** Components that are no form fields, but can be assigned a value. */
export const assignableCompNames: readonly string[] = [
  'button',
  compNames.picture,
  compNames.dataTable,
  compNames.tree,
  compNames.formTable,
]
