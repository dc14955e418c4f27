/*
 * Checks which table columns lead to a warning when the described reply of the interface lacks
 * their data.
 */
import { expect, test } from 'vitest'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import { undescribedIn } from './undescribed'

test('a table names the columns that its interface does not describe; what is computed or lies deeper may be there', () => {
  const row = [{ code: 'title' }, { code: 'reader', dataType: 'OBJECT' }]
  const list = { code: 'data', dataType: 'ARRAY', children: [{ code: 'item', children: row }] }
  const column = (label: string, code: string, more: object = {}) => ({ id: label, label, code, ...more })
  const table = (resBody: object[]): ComponentNode => ({
    type: 'list',
    compName: compNames.dataTable,
    compAttr: {
      uid: 'table',
      label: '台账',
      interfaceInfo: { resBody },
      tableColConfig: [
        column('书名', 'title'),
        column('天数', 'days', { colComputed: [{}] }),
        column('姓名', 'reader.name'),
        { id: 'more', type: 'merge', children: [column('位置', 'place')] },
      ],
    },
  })
  // `title` is described, `days` is computed and `reader` has no described children, so
  // `reader.name` passes. That leaves `place`, found inside the merged column.
  expect(undescribedIn([table([list])])).toEqual(['【台账】绑定的接口没有“位置”所用的数据'])
  // With no described fields there is nothing to compare with, so no column is named.
  expect(undescribedIn([table([])])).toEqual([])
})
