import { component, from, loopItem, set, to, when } from '../../../platform/data/lowcode/build'
import { assignTypes, type ParamRow } from '../../../src/lowcode/records/params'
import type { ValueRef } from '../../../src/lowcode/records/references'

/** What taps do with the rows of the component "list". */

const list = { code: [component, 'list', 'data'], dataType: 'ARRAY' }
const withId = (id: ValueRef) => ({ assignRules: when([['id'], 'eq', id]) })
const tapped = withId([loopItem, 'id'])
const itemWith = (...children: ParamRow[]) => ({
  children: [{ code: 'item', dataType: 'OBJECT', children }],
})

/** Fills it with rows from a response. */
export const takesRows = (...path: (string | number)[]) => to(list.code, ['data', ...path])
/** Sends all rows. */
export const rows = from('rows', [component, 'list', 'data'], 'ARRAY')
/** Changes values of the card that was tapped. */
export const change = (...values: ParamRow[]) =>
  set({ ...list, ...tapped, ...itemWith(...values), assignType: assignTypes.updateItems })
export const removes = (id: ValueRef) => set({ ...list, ...withId(id), assignType: assignTypes.deleteItems })
/** Removes the card that was tapped. */
export const remove = removes([loopItem, 'id'])
/** Adds a row before the others. */
export const addRow = (...values: ParamRow[]) =>
  set({ ...list, ...itemWith(...values), assignType: assignTypes.childrenBefore })
