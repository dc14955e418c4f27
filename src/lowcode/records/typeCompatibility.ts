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

/** What can be written into a value of each type. A text takes any plain value, a choice also the text of its code. */
function fitting(type: string): string[] {
  if (type === 'OBJECT') return ['OBJECT']
  const family = familyOf(type)
  if (family === 'text') return plain
  const own = [...plain, ...structured].filter(other => familyOf(other) === family)
  return family === 'choice' ? [...own, 'SHORT_TEXT', 'LONG_TEXT', 'TEXT'] : own
}

/** The data types that fit a wanted one; "BASE" stands for any plain value. */
export const typeCompatibility: Readonly<Record<string, readonly string[]>> = {
  BASE: plain,
  ...Object.fromEntries([...plain, ...structured].map(type => [type, fitting(type)])),
}

/** Components that hold a value of their own without being fields. */
export const assignableCompNames: readonly string[] = [
  'button',
  compNames.picture,
  compNames.dataTable,
  compNames.tree,
  compNames.formTable,
]
