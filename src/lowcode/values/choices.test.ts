import { expect, it } from 'vitest'
import { chosenKeys } from './choices'

const options = [
  { key: '2', label: 'Red' },
  { key: '5', label: 'Blue' },
  { key: 'tea', label: 'Tea' },
  { key: '1862000000000001004', label: 'Long' },
]

it.each([
  ['2,Blue,x', ['2', '5']],
  ['02,tea', ['2', 'tea']],
  // Differs from the offered id by one. As numbers both would be equal.
  ['1862000000000001005', []],
  [null, []],
])('%j means the options %j', (value, keys) => expect(chosenKeys(value, options)).toEqual(keys))

it('entries of one’s own stay where they are allowed', () =>
  expect(chosenKeys('2,x', options, true)).toEqual(['2', 'x']))
