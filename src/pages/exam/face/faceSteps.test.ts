/*
 * Checks at which questions a face check falls, and which step follows a failed one.
 */
import { expect, test } from 'vitest'
import { afterFailure, checkPlaces } from './faceSteps'

// Ten questions with three checks give 0, 3.33 and 6.67, rounded up to 0, 4 and 7; repeated places
// merge.
test.each([
  [10, 3, [0, 4, 7]],
  [3, 5, [0, 1, 2, 3]],
  [1, 1, [0]],
])('%i questions with %i checks', (questions, checks, places) => {
  expect(checkPlaces(questions, checks)).toEqual(places)
})

test.each([
  [{ status: 422, body: { errorCode: 130006 } }, 'password'],
  [{ status: 422, body: { errorCode: 130007 } }, 'review'],
  [{ status: 422, body: { errorCode: 130002 } }, 'ended'],
  [{ status: 500 }, 'again'],
  [{ status: 0 }, 'again'],
])('%o leads to "%s"', (failure, step) => {
  expect(afterFailure(failure).step).toBe(step)
})

// Mode 2 turns the password step into another try.
test('a photo that is compared with nothing needs no registered face', () => {
  expect(afterFailure({ status: 422, body: { errorCode: 130006 } }, 2).step).toBe('again')
})
