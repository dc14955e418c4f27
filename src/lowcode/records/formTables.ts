import type { DateRange } from '../values/dateLimits'
import type { ConditionRules } from './conditions'
import type { FieldRule } from './fieldRules'
import type { ListedFunction } from './functions'
import type { I18nText } from './i18nText'
import type { CompAttr } from './nodes'

/** The data field of a column. Its settings and rules may be JSON text. */
export interface ColumnField {
  id?: string
  objectId?: string
  dataType?: string
  required?: unknown
  defaultValue?: unknown
  defaultValueI18n?: I18nText | string | null
  rules?: FieldRule[] | string
  attrVals?: Record<string, any> | string
}

export type DefaultValueType = 'none' | 'custom' | 'field' | 'condition'

/** A default value that applies only while its conditions are true. */
export interface ConditionalDefaultRule extends ConditionRules {
  id: string
  defaultValueType: Exclude<DefaultValueType, 'condition'>
  customDefaultValue?: unknown
}

export interface FormTableColumn {
  /** Also the key of the value in each row. */
  key: string
  /** A field's value, a list of records, or the row number. */
  columnType?: 'primitive' | 'array' | 'index'
  name?: string
  nameI18n?: I18nText | null
  nameForIndexType?: string
  nameForIndexTypeI18n?: I18nText | null
  objectId?: string | null
  objectName?: string
  fieldId?: string | null
  fieldName?: string
  fieldType?: string
  field?: ColumnField | null
  enableEdit?: boolean
  enableConditionEdit?: boolean
  editCondition?: ConditionRules | null
  defaultValueType?: DefaultValueType
  customDefaultValue?: unknown
  customDefaultValueI18n?: I18nText | null
  fieldDefaultValue?: unknown
  conditionDefaultValue?: ConditionalDefaultRule[]
  hide?: boolean
  hideForIndexType?: boolean
  isUnique?: boolean
  enableWrapLine?: boolean
  /** 0: no limit. */
  maxLineCount?: number | null
  minLineCount?: number
  arrayColumnDetail?: {
    itemKeys?: { id: string; name: string; dataType: string }[]
    showKey?: string
    hide?: boolean
  }
  dateRange?: DateRange
}

export interface FormTableAttr extends CompAttr {
  /** "pure": members type the rows; "mixed": the actions of buttons write them. */
  type?: 'pure' | 'mixed'
  width?: string
  columns?: FormTableColumn[]
  showSerialNumber?: boolean
  showOperator?: boolean
  functionList?: ListedFunction[]
  rowFunctions?: ListedFunction[]
  maxNumberOfRows?: number
  messageOverLimitForMaxNumberOfRows?: string
  messageOverLimitForMaxNumberOfRowsI18n?: I18nText
  /** "down": new rows are added at the end. */
  insertPosition?: string
  disDraggable?: boolean
  enableRowSelect?: boolean
}

/** A row while it is edited: dates are in milliseconds. Stored rows have them as text. */
export interface FormRow {
  key: string
  serialNumber: string
  selected?: boolean
  action?: unknown
  value?: unknown
  [column: string]: unknown
}
