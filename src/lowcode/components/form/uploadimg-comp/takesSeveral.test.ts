/*
 * Checks that `picType` decides for own settings and `type` for other fields.
 */
import { expect, test } from 'vitest'
import type { CompAttr } from '../../../records/nodes'
import { takesSeveral } from './takesSeveral'

// In the fourth case the missing `picType` becomes NaN, which is not 0, hence true.
test.each<[Partial<CompAttr>, boolean]>([
  [{}, false],
  [{ type: 1 }, true],
  [{ type: '0' }, false],
  [{ ruleType: 'customDetail', type: 0, customDetail: {} }, true],
  [{ ruleType: 'customDetail', type: 1, customDetail: { picType: 0 } }, false],
])('%j takes several pictures: %s', (compAttr, isSeveral) =>
  expect(takesSeveral(compAttr as CompAttr)).toBe(isSeveral),
)
