/*
 * Checks `standingAt` between levels and at its edges.
 */
import { expect, test } from 'vitest'
import { standingAt } from './levels'

/**
 * One threshold is text, so comparing needs a conversion: 150 reaches 0 and '100', which leaves
 * 300 as the goal.
 */
const levels = [0, '100', 300].map(exp => ({ exp, name: `level ${exp}` }))

test.each([
  ['between two levels', levels, 150, 'level 100', 300],
  ['at the top', levels, 300, 'level 300', 300],
  ['below the lowest', [{ exp: 50, name: 'level 50' }], 0, undefined, 50],
  ['without levels', [], 20, undefined, 20],
])('%s', (_, rule, experience, name, goal) => {
  const { current, ...standing } = standingAt(rule, experience)
  expect([current?.name, standing.goal]).toEqual([name, goal])
})
