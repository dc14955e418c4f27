/*
 * Checks what withDataType keeps, resets or drops when a field changes its type, and how withName
 * cleans a typed name.
 */
import { expect, test } from 'vitest'
import { withDataType, withName, type FieldItem } from './fieldItems'

/**
 * Has children, settings and a default value, so that a setting left behind by mistake shows up in
 * the comparison.
 */
const item: FieldItem = {
  name: 'one',
  code: 'one',
  dataType: 'OBJECT',
  children: [],
  attrVals: {},
  defaultValue: 1,
}

// CHECK clears the default value, ARRAY keeps it, and the two plain types lose it.
test.each([
  ['SHORT_TEXT', { name: 'one', code: 'one', dataType: 'SHORT_TEXT' }],
  [
    'DATE',
    { name: 'one', code: 'one', dataType: 'DATE', attrVals: { format: 'YEAR_MONTH_DAY_HOUR_MINUTE_SECOND' } },
  ],
  ['CHECK', { ...item, dataType: 'CHECK', defaultValue: '' }],
  ['ARRAY', { ...item, dataType: 'ARRAY' }],
])('an item that becomes %s keeps what fits', (dataType, expected) => {
  expect(withDataType(item, dataType)).toEqual(expected)
})

test('a name has letters and digits alone, and is the code too', () => {
  expect(withName(item, 'my-name 2')).toMatchObject({ name: 'myname2', code: 'myname2' })
})
