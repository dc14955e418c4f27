/*
 * Checks that `null` in place of nested records gives objects instead of making the conversion
 * throw.
 */
import { expect, test } from 'vitest'
import { toPersonnelRecord } from './directory'

test('a person without a job or a department is kept all the same', () =>
  expect(
    toPersonnelRecord({ id: '1', job: null, majoyPosition: null, organization: null } as never),
  ).toMatchObject({ id: '1', job: {}, organization: {} }))
