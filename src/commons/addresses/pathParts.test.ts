/*
 * Checks that `climbs` finds dot segments however they are spelled, but ignores dots within names
 * and in the query.
 */
import { expect, test } from 'vitest'
import { climbs } from './pathParts'

test.each(['a/../b', 'a/..%2Fb', 'a/%2e%2E/b', 'a\\..\\b', 'a/.\t./b', 'a/..', 'a/..?x=1', 'a/%2e'])(
  '%j leads to another service',
  path => expect(climbs(path)).toBe(true),
)
test.each(['https://x.example//api/v1/a.b/..c', 'a/100%/b', 'a?next=../b'])('%j leads where it says', path =>
  expect(climbs(path)).toBe(false),
)
