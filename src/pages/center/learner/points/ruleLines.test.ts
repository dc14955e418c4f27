/*
 * Checks the order of the aspects on the points page and how a rule is put together from texts and
 * numbers.
 */
import { expect, test } from 'vitest'
import type { PointsRuleLine } from '@/api/points'
import { inOrder, ruleParts } from './ruleLines'

test('aspects stand in the order of the page; unknown ones are left out', () => {
  // Given in another order than the page's, with one type that the page does not know.
  const aspects = ['study', 'weather', 'comment'].map(aspectType => ({
    aspectType,
    aspectDesc: '',
    ruleList: [],
  }))
  expect(inOrder(aspects).map(({ aspectType }) => aspectType)).toEqual(['comment', 'study'])
})

const words = { descFirst: 'a', descSecond: 'b' }
// lib_view puts ruleNum before ruleScore, other keys the reverse. Without a third piece the second
// number goes too, and a missing first number reads 0.
test.each<[string, PointsRuleLine, unknown]>([
  [
    'the count first',
    { ...words, ruleKey: 'lib_view', ruleNum: 3, ruleScore: 5, descThird: 'c' },
    ['a', 3, 'b', 5, 'c'],
  ],
  [
    'the points first',
    { ...words, ruleKey: 'other', ruleNum: 3, ruleScore: 5, descThird: 'c' },
    ['a', 5, 'b', 3, 'c'],
  ],
  ['no third piece', { ...words, ruleKey: 'user_get_most', ruleScore: 50, descThird: '' }, ['a', 50, 'b']],
  ['a missing number', { ...words, ruleKey: 'lib_view' }, ['a', 0, 'b']],
  ['no limit', { ...words, ruleKey: 'user_get_most', ruleScore: undefined }, undefined],
])('a rule with %s', (_name, rule, parts) => expect(ruleParts(rule)).toEqual(parts))
