import type { I18nText } from './i18nText'
import type { ValueRef } from './references'

export type Connector = 'and' | 'or'

export interface ConditionItem {
  id: string
  leftField: ValueRef | null
  leftFieldAttr?: { label?: string; dataType?: string }
  /** A code of the operator table. */
  dataOperator?: string
  rightValue?: unknown
  rightValueI18n?: I18nText
  /** 0: `rightValue` is the value itself, else a reference. */
  rightValueType?: number
}

export interface ConditionGroup {
  id: string
  /** Groups may stand among the conditions. */
  items: (ConditionItem | ConditionGroup)[]
  operator: Connector
}

/** Groups of conditions. A record without any holds nowhere. */
export interface ConditionRules {
  items: ConditionGroup[]
  operator: Connector
}
