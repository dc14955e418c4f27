import type { PointsAspect, PointsRuleLine } from '@/api/points'

const order = ['comment', 'bar', 'knowledge', 'userinfo', 'study', 'other', 'knowledge_enjoy']

/** The aspects that the page knows, in its own order. */
export const inOrder = (aspects: readonly PointsAspect[]) =>
  order.flatMap(type => aspects.filter(({ aspectType }) => aspectType === type))

/** These rules say first how often something is done. */
const countsFirst = [
  'bar_view_num',
  'bar_been_care',
  'bar_discuss_num',
  'bar_praise_num',
  'lib_view',
  'lib_collect',
  'lib_download',
]

/** A rule as a sentence: texts, and numbers that are set off. Nothing where there is no limit to tell of. */
export function ruleParts(rule: PointsRuleLine): (string | number)[] | undefined {
  const { ruleKey, ruleScore, ruleNum, descFirst = '', descSecond = '', descThird } = rule
  if (ruleKey === 'user_get_most' && ruleScore === undefined) return undefined
  const [first, second] = countsFirst.includes(ruleKey) ? [ruleNum, ruleScore] : [ruleScore, ruleNum]
  return [descFirst, first ?? 0, descSecond, ...(descThird ? [second ?? 0, descThird] : [])]
}
