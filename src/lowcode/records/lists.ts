import type { ActionEvent, ReturnActions } from './actions'
import type { ConditionRules } from './conditions'
import type { I18nText } from './i18nText'
import type { CompAttr } from './nodes'
import type { Assignment, InterfaceInfo, ParamsConfig } from './params'

/** The request that fills a list, and where the records are in its response. */
export interface InterfaceBinding {
  openInterfaceBind?: boolean
  interfaceInfo?: InterfaceInfo
  paramsConfig?: ParamsConfig
  /** The path to the records in the response, and the path to their total number. */
  dataKeys?: string[]
  tableTotalConfig?: (string | { code: string })[]
  responseConfig?: Assignment[]
  returnActions?: ReturnActions
  isShowLoading?: boolean
  isOpenPaging?: boolean
  pageSize?: number
  /** 1: pager, 2: "load more" at the end. */
  pageStyle?: number
}

/** A swipe action of a card. */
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
  /** The number of cards in a row, and of rows on a page. */
  colLength?: number
  rowLength?: number
  /** A fixed number of cards in a row, or as many as fit. */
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
  /** The checkbox is before or after the card's content. */
  checkStyle?: '1' | '2'
  isOpenCardSwipeLeft?: boolean
  itemSwipeLeftOperatorConfig?: SwipeOperator[]
}
