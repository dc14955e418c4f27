import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** The member's points: what they have, how they came to them, and what they become. */
export const pointsAPI = service({
  summary: 'system/integral-result/front/summary' as Path<PointsSummary>,
  /** Rules by aspect. `systemAPI.integralGrade` answers the points that can be spent. */
  rules: 'system/integral-rule/front/aspects' as Path<PointsAspect[]>,
  levels: 'system/integral-rule/front/rating' as Path<PointsGradeLevel[]>,
  exchangeRules: 'system/integral-exchange/front/rules' as Path<PointsExchangeRule[]>,
  available: 'system/integral-exchange/front/available' as Path<{ available: number }>,
  exchange: 'system/integral-exchange/front/exchange' as Path<never, void>,
  history: 'system/integral-result/front/page' as Path<Page<PointsFlowRecord>>,
})

/** Credits and class hours. Amounts travel times 100. */
export const creditAPI = service({
  totals: 'human/study-credit/front/totals' as Path<CreditTotals>,
  records: 'human/study-credit/front/page' as Path<Page<CreditRecord> & Ours<{ available: number }>>,
})

export interface PointsSummary {
  /** Points left. */
  maxScore?: number
  /** All that were ever earned. */
  totalScore?: number
}

export interface PointsRuleLine {
  ruleKey: string
  descFirst?: string
  descSecond?: string
  descThird?: string
  /** How often something is done. */
  ruleNum?: number
  ruleScore?: number
}

export interface PointsAspect {
  aspectType: string
  aspectDesc: string
  ruleList: PointsRuleLine[]
}

export interface PointsGradeLevel {
  gradeScore?: number
  gradeName: string
  cover?: string
}

/** What points become: 0 credits, 1 class hours. */
export type ExchangeType = 0 | 1

/** One for each type, in their order. */
export interface PointsExchangeRule {
  /** 1: open for exchange. */
  status: number
  /** Points for one unit. */
  integral: number
}

export interface PointsFlowRecord {
  ruleName: string
  score: number
  createTime: number
  typeStr?: string
  businessName?: string
  /** What the member had afterwards. */
  availableScore: number
}

export interface CreditTotals {
  credit: number
  courseHour: number
}

export interface CreditRecord {
  name: string
  score: number
  createTime: number
  /** What earned it, in words. */
  type: string
}
