/*
 * Chinese names of the summaries; the Record type requires each method.
 */
import type { SummaryMethod } from '../../../../records/tables'

export const summaryMethodNames: Record<SummaryMethod, string> = {
  total: '求和',
  average: '平均值',
  max: '最大值',
  min: '最小值',
  count: '计数',
}
