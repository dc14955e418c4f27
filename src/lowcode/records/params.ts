import type { ConditionRules } from './conditions'
import type { FieldRule } from './fieldRules'
import type { I18nText } from './i18nText'
import type { ValueRef } from './references'

/** How a row gets its value. The numbers are stored. */
export const assignTypes = {
  fixed: 1,
  reference: 2,
  empty: 3,
  /** For lists: map another list, add its items before the current ones, or add the child rows before them. */
  fromList: 4,
  listBefore: 5,
  childrenBefore: 6,
  updateItems: 7,
  deleteItems: 8,
} as const

/** One assignment or parameter, with the source of its value. */
export interface ParamRow {
  /** The parameter's name. In an assignment: the reference to the target. */
  code: string | ValueRef
  id?: string
  name?: string
  label?: string
  dataType?: string
  /** One of `assignTypes`. If missing, the system provides the value. */
  assignType?: number | null
  /** The fixed value, or the reference to the source. */
  rightValue?: unknown
  rightValueI18n?: I18nText
  children?: ParamRow[]
  /** Selects the items to update or delete. */
  assignRules?: ConditionRules
  systemFill?: boolean
  defaultValue?: unknown
  attrVals?: Record<string, any>
  /** The component that "current component" refers to. */
  currentCompUid?: string
  /** The names of target and source, as the designer shows them. */
  leftName?: string
  rightName?: string
  hideChildren?: boolean
  rules?: FieldRule[] | string
  /** From the description of the parameter. */
  isRequired?: boolean | 0 | 1
  description?: string
  hidden?: boolean
  type?: string
}

/** Assignments with a condition. */
export interface AssignmentGroup {
  conditionGroup: ConditionRules
  paramMaps: ParamRow[]
  label?: string
  /** The number of the group, from 1. */
  rulesIndex?: number
}
export type Assignment = ParamRow | AssignmentGroup

/** The parameters of a request, by where they are sent. */
export interface ParamsConfig {
  params?: ParamRow[]
  query?: ParamRow[]
  body?: ParamRow[]
  header?: ParamRow[]
}

/** An endpoint of the server, as the company's registry describes it. */
export interface InterfaceInfo {
  id?: string
  label?: string
  code?: string
  description?: string
  updateTime?: string
  objectId?: string
  appId?: string
  /** The service behind the endpoint. `data` is JSON text. */
  apiSource?: { data?: string }
  /** Can contain placeholders such as "{id}", filled from `params`. */
  reqUri: string
  reqMethod: string
  /**
   * 1 and 2: `reqUri` is the full path; 2: the response is wrapped under a name; 4: the response may have no `code`,
   * which means success.
   */
  type?: number
  clientType?: number
  version?: string
  reqBodyType?: string
  reqParams?: ParamRow[] | string
  reqQuery?: ParamRow[] | string
  reqBody?: ParamRow[] | string
  reqHeader?: ParamRow[] | string
  resBody?: ParamRow[] | string
  /** For imports and exports: the scheme, and whether to download at once. */
  schemeInfo?: { schemeId: string; strategy?: number }
}
