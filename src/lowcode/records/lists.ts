import type { ActionEvent, ReturnActions } from './actions'
import type { ConditionRules } from './conditions'
import type { I18nText } from './i18nText'
import type { CompAttr } from './nodes'
import type { Assignment, InterfaceInfo, ParamsConfig } from './params'

/** Where a component takes a list of records from. */
export interface InterfaceBinding {
  openInterfaceBind?: boolean
  interfaceInfo?: InterfaceInfo
  paramsConfig?: ParamsConfig
  /** The way from the reply to the records, and to their number. */
  dataKeys?: string[]
  tableTotalConfig?: (string | { code: string })[]
  responseConfig?: Assignment[]
  returnActions?: ReturnActions
  isShowLoading?: boolean
  /** The records come page by page. */
  isOpenPaging?: boolean
  pageSize?: number
  /** 1 a pager, 2 more at the end. */
  pageStyle?: number
}

/** What a swipe over a card offers. */
export interface SwipeOperator {
  name: string
  nameI18n?: I18nText
  bindingInfo: ActionEvent[]
  required?: boolean
  requiredText?: string
  requiredTextI18n?: I18nText
  authType?: string | number
  isShowByRule?: boolean
  rules?: ConditionRules | null
  type?: 'info' | 'default' | 'danger'
}

export interface CardListAttr extends CompAttr, InterfaceBinding {
  /** Cards in a row, and rows of a page. */
  colLength?: number
  rowLength?: number
  /** So many in a row, or as many as fit. */
  cardLayoutMode?: 'fixedCount' | 'freeWidth'
  xMargin?: string
  yMargin?: string
  isOpenShowEmpty?: boolean
  hasViewMore?: boolean
  viewMoreTagName?: string
  viewMoreTagNameI18n?: I18nText
  bindingInfo?: ActionEvent[]
  isOpenCheckMode?: boolean
  checkType?: 'single' | 'multiple'
  /** The mark stands before the card's content, or after it. */
  checkStyle?: '1' | '2'
  isOpenCardSwipeLeft?: boolean
  itemSwipeLeftOperatorConfig?: SwipeOperator[]
}
