import type { ActionEvent } from './actions'
import type { ConditionRules } from './conditions'
import type { ListedFunction } from './functions'
import type { I18nText } from './i18nText'
import type { InterfaceBinding } from './lists'
import type { CompAttr } from './nodes'
import type { ParamRow } from './params'
import type { ValueRef } from './references'

/** A value that is computed from others of its row, perhaps only while conditions hold. */
export interface ComputedValue {
  formula?: { formula: string; refrenceVars?: { code: ValueRef; dataName: string; dataType?: string }[] }
  rules?: ConditionRules | null
}

/** A column, or one that gathers others under its name. */
export interface TableColumn {
  id: string
  type?: 'merge'
  /** The key of the value in each row, perhaps a dotted path. */
  code?: string
  label?: string
  labelI18n?: I18nText | null
  dataType?: string
  attrVals?: Record<string, any>
  /** The way from the row to the record that has the value. */
  parent?: string[]
  align?: 'left' | 'center' | 'right'
  lineFeed?: boolean
  /** Lines of a cell; 0 shows all. */
  maxLine?: number
  /** Pixels. */
  colWidth?: number
  colComputed?: ComputedValue[]
  colComputedDataType?: string
  children?: TableColumn[]
}

export interface SortableColumn {
  /** The code of the column, and the name of the parameter that carries the order. */
  colId: string
  code: string
  /** 1: the first click sorts upwards. */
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

/** A field that a search looks at. */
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
  /** Two for a range. */
  selectedParams?: SearchField[]
}

const summaryMethods = ['count', 'total', 'max', 'min', 'average'] as const
export type SummaryMethod = (typeof summaryMethods)[number]

export interface DataTableAttr extends CompAttr, InterfaceBinding {
  showTitle?: boolean
  tableColConfig?: TableColumn[]
  /** What the bound interface answers: the fields of the rows, and those around the list. */
  tableColSet?: { allColData?: ParamRow[]; allResData?: ParamRow[] }
  /** Names of columns, as older configurations have them. */
  tableColNameConfig?: { colId: string; alias?: string; aliasI18n?: I18nText }[]
  sortConfig?: SortableColumn[]
  filterConfig?: SearchCondition[]
  searchStyleMode?: 'vertical' | 'horizontal'
  /** Leading columns that stay in sight. */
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
  /** 2: a page can be jumped to. */
  paginationType?: number
  /** 3: no pager where there is one page. */
  isShowPagination?: number
  /** 0 nothing, 1 words, 2 a picture with them. */
  showBlank?: number | boolean
  blankText?: string
  canFullScreen?: boolean
}
