import type { ActionEvent } from './actions'
import type { ConditionRules } from './conditions'
import type { ListedFunction } from './functions'
import type { I18nText } from './i18nText'
import type { InterfaceBinding } from './lists'
import type { CompAttr } from './nodes'
import type { ParamRow } from './params'
import type { ValueRef } from './references'

/** A value computed from other values of its row, optionally under conditions. */
export interface ComputedValue {
  formula?: { formula: string; refrenceVars?: { code: ValueRef; dataName: string; dataType?: string }[] }
  rules?: ConditionRules | null
}

/** A column, or a group of columns with a common header. */
export interface TableColumn {
  id: string
  type?: 'merge'
  /** The key of the value in each row. It can be a path with dots. */
  code?: string
  label?: string
  labelI18n?: I18nText | null
  dataType?: string
  attrVals?: Record<string, any>
  /** The path from the row to the record that holds the value. */
  parent?: string[]
  align?: 'left' | 'center' | 'right'
  lineFeed?: boolean
  /** The maximum number of lines in a cell; 0: no limit. */
  maxLine?: number
  /** Pixels. */
  colWidth?: number
  colComputed?: ComputedValue[]
  colComputedDataType?: string
  children?: TableColumn[]
}

export interface SortableColumn {
  /** `colId`: the column's code. `code`: the request parameter for the sort order. */
  colId: string
  code: string
  /** 1: the first click sorts in ascending order. */
  defaultSortType?: number
  ascValue: unknown
  descValue: unknown
}

export interface SelectLimit {
  type?: 'equal' | 'equalOrMore' | 'equalOrLess' | 'range'
  value?: number
  min?: number
  max?: number
}

/** A field that can be searched. */
export interface SearchField {
  label: string
  code: string
  dataType: string
  attrVals?: Record<string, any>
}
export interface SearchCondition {
  id: string
  condition?: string
  conditionI18n?: I18nText
  /** Two fields for a range. */
  selectedParams?: SearchField[]
}

const summaryMethods = ['count', 'total', 'max', 'min', 'average'] as const
export type SummaryMethod = (typeof summaryMethods)[number]

export interface DataTableAttr extends CompAttr, InterfaceBinding {
  showTitle?: boolean
  tableColConfig?: TableColumn[]
  /** The fields of the response: those of the rows, and those outside the list. */
  tableColSet?: { allColData?: ParamRow[]; allResData?: ParamRow[] }
  /** Older configurations store the column names here. */
  tableColNameConfig?: { colId: string; alias?: string; aliasI18n?: I18nText }[]
  sortConfig?: SortableColumn[]
  filterConfig?: SearchCondition[]
  searchStyleMode?: 'vertical' | 'horizontal'
  /** The number of leading columns that stay fixed while scrolling. */
  freezeRow?: number
  tableColIndex?: boolean
  itemOperatorConfig?: ListedFunction[]
  operatorConfig?: ListedFunction[]
  bulkOperation?: ListedFunction[]
  columnClickActionConfig?: { id: string; columnName?: string; eventBindingConfigList?: ActionEvent[] }[]
  selectModeConfig?: {
    selectModeEnable?: boolean
    selectType?: 'single' | 'multiple'
    selectLimit?: SelectLimit
  }
  columnSummary?: { columnId: string; method: SummaryMethod }[]
  /** 2: with an input to jump to a page. */
  paginationType?: number
  /** 3: no pager if there is only one page. */
  isShowPagination?: number
  /** If the table is empty: 0 nothing, 1 text, 2 text with a picture. */
  showBlank?: number | boolean
  blankText?: string
  canFullScreen?: boolean
}
