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
  /** 0: `rightValue` is a fixed value, otherwise a reference. */
  rightValueType?: number
}

export interface ConditionGroup {
  id: string
  /** Groups can be nested. */
  items: (ConditionItem | ConditionGroup)[]
  operator: Connector
}

/** Groups of conditions. If there are none, the result is false. */
export interface ConditionRules {
  items: ConditionGroup[]
  operator: Connector
}
