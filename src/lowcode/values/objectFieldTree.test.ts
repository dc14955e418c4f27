/*
 * Checks which fields the picker tree offers under each filter, and how keys, paths and locks are
 * formed for fields of a related object. The object settings are read from local storage, so that
 * is cleared after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { buildObjectFieldTree, type FieldTreeOptions, type ObjectField } from './objectFieldTree'

const field = (id: number, dataType: string, more?: Partial<ObjectField>): ObjectField => ({
  id,
  objectId: 7,
  code: `c${id}`,
  label: `f${id}`,
  dataType,
  type: 1,
  ...more,
})
/**
 * One field for each rule: a plain one, a long text of type 2, a system field and an association
 * with many.
 */
const tree = [
  field(1, 'SHORT_TEXT'),
  field(2, 'LONG_TEXT', { type: 2 }),
  field(3, 'LONG', { type: 0, logicType: 4 }),
  field(4, 'ASSOCIATION', { attrVals: '{"associatedType":"ONE_TO_MANY"}' }),
]
afterEach(() => localStorage.clear())

// `f3` survives a filter on its own data type because system fields are checked against
// `filterLogicType` alone.
test.each<[string, Omit<FieldTreeOptions, 'tree'>, string, object?]>([
  ['all but associations with many', {}, 'f1 f2 f3'],
  ['those as well', { oneMany: true }, 'f1 f2 f3 f4'],
  ['types that are left out', { filterType: ['SHORT_TEXT', 'LONG_TEXT', 'LONG'] }, 'f3'],
  ['long texts all the same', { filterType: ['SHORT_TEXT', 'LONG_TEXT'], isShowLong: true }, 'f2 f3'],
  [
    'no long texts in tables of others',
    { filterType: ['LONG_TEXT'], isShowLong: true },
    'f1 f3',
    { storageType: 'VIEW' },
  ],
  ['system fields of a kind', { filterLogicType: [4] }, 'f1 f2'],
])('fields to choose from: %s', (_, options, listed, currentObject) => {
  // Must be stored before the tree is built, since the storage type is looked up during the build.
  if (currentObject) localStorage.setItem('currentObject', JSON.stringify(currentObject))
  expect(buildObjectFieldTree({ tree, ...options }).map(({ title }) => title)).toEqual(listed.split(' '))
})

test('the fields of another object lie below the one that leads there; chosen ones are locked', () => {
  const author = field(5, 'ASSOCIATION', { relationId: 9, fields: [field(1, 'SHORT_TEXT', { objectId: 8 })] })
  // The lock entry is the child's key plus its code. The key's first part uses the relation's id
  // 9, not the field's own id 5, so the parent's key 7_5 is no prefix of it.
  const [entry] = buildObjectFieldTree({ tree: [author], filterArr: ['7_9#8_1#c1'] })
  expect(entry).toMatchObject({ key: '7_5', tPath: 'f5', disabled: false })
  expect(entry!.children).toMatchObject([{ value: '7_9#8_1', tPath: 'f5.f1', objectId: '8', disabled: true }])
  expect(buildObjectFieldTree({ tree: [author], showChildren: false })[0]!.children).toBeNull()
})
