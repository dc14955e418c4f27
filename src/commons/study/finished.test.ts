/*
 * Tries the codes 0 to 6 for each kind, so an extra finishing code fails as well as a missing one.
 */
import { expect, test } from 'vitest'
import { isFinished } from './finished'

test.each([
  ['a course or subject', 1, [2, 4]],
  ['a subject', 2, [2, 4]],
  ['homework', 3, [1, 3]],
  ['an exam', 4, [1, 2]],
] as const)('%s is finished by its own codes alone', (_kind, businessType, codes) => {
  const finishing = [0, 1, 2, 3, 4, 5, 6].filter(finishStatus => isFinished({ businessType, finishStatus }))
  expect(finishing).toEqual(codes)
})
