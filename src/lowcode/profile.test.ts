/*
 * Runs the same input under `pageProfile` and `libraryProfile` and checks where the results
 * differ. The table builds one parameter per row with both profiles; the later tests do the same
 * for system variables and for components kept in local storage.
 */
import { expect, it, test, vi } from 'vitest'
import { libraryProfile } from './library/libraryProfile'
import { withDebugNodes } from './page/debugNodes'
import { getPlatform, getSystemVariables } from './page/systemVariables'
import { pageProfile } from './profile'
import type { ParamRow } from './records/params'
import { buildParams } from './values/mapping'

const context = { saasData: { list: [{ id: 1, left: 2, name: 'a' }] }, partVariable: { wanted: [7] } }
/**
 * Matches the items whose id equals 1, which is the only item of the list; `rightValueType` 0
 * makes the 1 a fixed value.
 */
const first = {
  operator: 'and' as const,
  items: [
    {
      id: 'g',
      operator: 'and' as const,
      items: [{ id: 'i', leftField: ['id'], dataOperator: 'eq', rightValue: 1, rightValueType: 0 }],
    },
  ],
}
/**
 * Serves two rows: as new values for a matched item, and as the rows from which an unassigned list
 * is built.
 */
const changed = [{ code: 'left', assignType: 1, rightValue: 5, dataType: 'INTEGER' }]

// Each row holds a title, the parameter, the result for pages and the result for the library. In
// the first, `left` goes from 2 to 5: pages keep `id` and `name`, while the library's item has
// `left` alone.
it.each<[string, Omit<ParamRow, 'code'> & { code: ParamRow['code'] }, unknown, unknown]>([
  [
    'an updated item keeps the rest, or is replaced',
    {
      code: [2, 'list'],
      dataType: 'ARRAY',
      assignType: 7,
      assignRules: first,
      children: [{ code: 'item', dataType: 'OBJECT', children: changed }],
    },
    [{ id: 1, left: 5, name: 'a' }],
    [{ left: 5 }],
  ],
  [
    'matching items are removed by both',
    { code: [2, 'list'], dataType: 'ARRAY', assignType: 8, assignRules: first, rightValue: [1] },
    [],
    [],
  ],
  [
    'a list that nobody assigned is built, or left out',
    { code: 'built', dataType: 'ARRAY', children: changed },
    [5],
    undefined,
  ],
  [
    'a fixed "false" is what it says, or stays as typed',
    { code: 'flag', dataType: 'LOGICAL', assignType: 1, rightValue: 'false' },
    false,
    'false',
  ],
])('%s', (_, row, ofPages, ofCentre) => {
  // Each case passes a single row, so the first value is its result whatever key it got; a
  // parameter that is left out gives undefined.
  const valueIn = (profile: typeof pageProfile) =>
    Object.values(buildParams([row], { ...context, profile }))[0]
  expect(valueIn(pageProfile)).toEqual(ofPages)
  expect(valueIn(libraryProfile)).toEqual(ofCentre)
})

test('in the centre a messenger on a phone is the phone, and pages know three variables less', () => {
  // This agent names both Android and the messenger, so the result depends on which of them counts
  // first.
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla (Linux; Android 14) MicroMessenger/8')
  expect([getPlatform(), getPlatform(true)]).toEqual(['2-1', '0-1'])
  const list = ['platform', 'account', 'loginStatus'].map(id => ({ id, name: id }))
  expect(getSystemVariables(list as never, {}, undefined, libraryProfile).map(({ id }) => id)).toEqual([
    'platform',
  ])
})

test('what a developer left on the device replaces and joins components, in the centre alone', () => {
  const node = (uid: string, label = uid) => ({ compName: 'text-content', compAttr: { uid, label } }) as never
  const nodes = [node('one'), node('two')]
  // One stored node shares the uid "two" and takes that place with its new label; "three" matches
  // nothing and is appended.
  localStorage.setItem('render-component-debugData', JSON.stringify([node('two', 'new'), node('three')]))
  // `toBe` demands the very same array, not an equal copy.
  expect(withDebugNodes(nodes, pageProfile)).toBe(nodes)
  const labels = withDebugNodes(nodes, libraryProfile).map(({ compAttr }) => compAttr.label)
  expect(labels).toEqual(['one', 'new', 'three'])
  // Broken JSON must not throw: the page's own nodes come back untouched.
  localStorage.setItem('render-component-debugData', '{')
  expect(withDebugNodes(nodes, libraryProfile)).toBe(nodes)
  localStorage.removeItem('render-component-debugData')
})
