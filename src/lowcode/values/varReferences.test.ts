/*
 * Runs two edits in a row on one `varMap`, since the second count builds on the first. The row
 * that points at "gone" has no match and must be skipped.
 */
import { expect, test } from 'vitest'
import type { VarMap } from '../records/references'
import { countVarReferences } from './varReferences'

test('changed rows change how often a variable is pointed at', () => {
  const varMap: VarMap = { variableConfig: [{ id: 'days', name: 'days' }], paramList: [], cacheList: [] }
  const to = (id: string) => ({ code: 'x', assignType: 2, rightValue: [3, id] })
  countVarReferences([], [{ code: 'record', children: [to('days'), to('days')] }, to('gone')], varMap)
  expect(varMap.variableConfig[0]!.referenceCount).toBe(2)
  // One reference goes and the new row isn't one: 2 - 1 + 0 = 1.
  countVarReferences([to('days')], [{ ...to('days'), assignType: 1 }], varMap)
  expect(varMap.variableConfig[0]!.referenceCount).toBe(1)
})
