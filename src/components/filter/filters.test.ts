/*
 * Checks how `chosenFilters` turns one filter's value into a chip and a request parameter, in two
 * languages.
 */
import { expect, test } from 'vitest'
import { chosenFilters, type Filter } from './filters'

const filterAt = (filterValue: unknown): Filter => ({
  title: 'Type',
  paramName: 'type',
  filterValue,
  items: [
    { name: 'All', value: 0, isShowAll: true },
    { name: 'Course', value: 1 },
  ],
})

test.each([
  ['a choice', 1, 'en', { name: 'Course', value: 1 }],
  ['all values name the filter, too', 0, 'en', { name: 'All Type', value: 0 }],
  ['without a space in other languages', 0, 'zh_cn', { name: 'AllType', value: 0 }],
  ['a value of another kind is none of the options', '1', 'en', { name: '', value: '' }],
])('%s', (_name, filterValue, language, expected) => {
  // Options are compared strictly, so the string '1' misses the number 1, and chip and parameter
  // both fall back to an empty string.
  const { params, chips } = chosenFilters([filterAt(filterValue)], language)
  expect(chips).toEqual([{ paramName: 'type', ...expected }])
  expect(params).toEqual({ type: expected.value })
})
