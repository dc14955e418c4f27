/*
 * Compares whole summaries of mixed columns: empty text and null count as rows with the value 0,
 * so the last column averages -3 / 3 = -1.00.
 */
import { expect, test } from 'vitest'
import { statisticsOf } from './statistics'

test.each([
  [[], { count: 0, total: '0', max: '0', min: '0', average: '0' }],
  [[1, '2'], { count: 2, total: 3, max: 2, min: 1, average: '1.50' }],
  [[0.1, 0.2], { count: 2, total: 0.3, max: 0.2, min: 0.1, average: '0.15' }],
  [[1, 1.01], { count: 2, total: 2.01, max: 1.01, min: 1, average: '1.01' }],
  [['', null, -3], { count: 3, total: -3, max: 0, min: -3, average: '-1.00' }],
])('%j adds up', (cells, expected) => expect(statisticsOf(cells)).toEqual(expected))
