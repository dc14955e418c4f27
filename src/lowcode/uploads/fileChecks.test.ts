/*
 * Runs files through a fixed list of checks and expects the message of the first one that fails,
 * so the cases depend on the order of `checks`.
 */
import { expect, test, vi } from 'vitest'
import { notAmong, notEmpty, ofFormat, plainName, refusalOf, shortName, upTo } from './fileChecks'

// Returns the text's name and value, which keeps the expectations independent of language.
vi.mock('./texts', () => ({ uploadText: (name: string, value = '') => `${name} ${value}`.trim() }))

const named = (name: string, content = 'ab') => new File([content], name)
/**
 * The order matters: "tool.exe" is also empty, yet its format is reported, and "large,.pdf" is
 * refused for its size before its comma.
 */
const checks = [
  notAmong(() => [{ name: 'held.pdf', size: 2 }]),
  ofFormat(['PDF', 'jpg'], 'wrong kind'),
  notEmpty,
  upTo(() => 4, 'too large'),
  plainName,
  shortName,
]

// The default content "ab" has the two bytes of the held file; with "abc" the same name is
// accepted. 196 letters plus ".pdf" make exactly 200 characters, which still pass.
test.each([
  [named('held.pdf'), 'isExisting held.pdf'],
  [named('held.pdf', 'abc'), undefined],
  [named('PHOTO.JPG'), undefined],
  [named('tool.exe', ''), 'wrong kind'],
  [named('empty.pdf', ''), 'forbidUploadEmptyFile'],
  [named('full.pdf', 'abcd'), undefined],
  [named('large,.pdf', 'abcde'), 'too large'],
  [named('a,b.pdf'), 'cannotContainSpecialChart'],
  [named('a[1].pdf'), 'cannotContainSpecialChart'],
  [named('a(1).pdf'), undefined],
  [named(`${'n'.repeat(196)}.pdf`), undefined],
  [named(`${'n'.repeat(197)}.pdf`), 'filenameIsTooLong 200'],
])('the first reason against a file is told: $name', (file, refusal) => {
  expect(refusalOf(file, checks)).toBe(refusal)
})
