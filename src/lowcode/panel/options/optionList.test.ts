/*
 * Checks the limits on disabling and deleting options, the search for the highest code and the
 * reading of pasted lists.
 */
import { expect, test } from 'vitest'
import {
  highestCode,
  newOption,
  readBatch,
  refusalToDelete,
  refusalToDisable,
  threeOptions,
} from './optionList'

test('two options stay in use; one that is switched off can go', () => {
  const [first, second, third] = threeOptions()
  expect(refusalToDisable([first!, second!, third!], first!)).toBeUndefined()
  // With the third option off, exactly two are enabled, so the first must stay, while the disabled
  // one may go.
  const two = [first!, second!, { ...third!, status: 0 as const }]
  expect(refusalToDisable(two, first!)).toBe('启用选项不能低于2个')
  expect(refusalToDelete(two, first!)).toContain('不低于2个')
  expect(refusalToDelete(two, two[2]!)).toBeUndefined()
  expect(refusalToDelete([first!, second!], first!)).toContain('不低于2个')
  // A list beyond the maximum can still be shortened, as only the lower limit blocks a deletion.
  const many = Array.from({ length: 120 }, (_, index) => newOption(index + 1))
  expect(refusalToDelete(many, many[0]!)).toBeUndefined()
})

test('a deleted code is not given again', () => {
  expect(highestCode([newOption(1), newOption(2)], 3)).toBe(3)
  expect(highestCode([newOption(1), { code: 'x' }])).toBe(1)
})

// In the first row three trimmed lines give one new name, since A repeats and B is already
// present.
test.each([
  ['A\n A \nB', ['B'], ['A'], true, false],
  [`${'长'.repeat(60)}\n   \n`, [], ['长'.repeat(50)], false, true],
  ['一\r\n二', [], ['一', '二'], false, false],
])('%j becomes options', (text, present, names, hasDuplicates, isCut) =>
  expect(readBatch(text, present)).toEqual({ names, hasDuplicates, isCut }),
)
