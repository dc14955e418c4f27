import type { ConditionRules } from './conditions'
import type { FieldRule } from './fieldRules'
import type { I18nText } from './i18nText'
import type { ValueRef } from './references'

/** How a row gets its value. */
export const assignTypes = {
  fixed: 1,
  reference: 2,
  empty: 3,
  /** Lists: one built from another, that in front of the present one, or one of the child rows in front of it. */
  fromList: 4,
  listBefore: 5,
  childrenBefore: 6,
  updateItems: 7,
  deleteItems: 8,
} as const

/** One value that is wanted, and where it comes from. */
export interface ParamRow {
  /** The name of a parameter; in assignments the reference that is written. */
  code: string | ValueRef
  id?: string
  name?: string
  label?: string
  dataType?: string
  /** One of `assignTypes`; without it the system fills the row. */
  assignType?: number | null
  /** The fixed value, or the reference of the source. */
  rightValue?: unknown
  rightValueI18n?: I18nText
  children?: ParamRow[]
  /** Picks the items that are updated or deleted. */
  assignRules?: ConditionRules
  systemFill?: boolean
  defaultValue?: unknown
  attrVals?: Record<string, any>
  /** The component that a reference to "the current one" means. */
  currentCompUid?: string
  /** The names of what is written and of its source, as lists of assignments show them. */
  leftName?: string
  rightName?: string
  hideChildren?: boolean
  rules?: FieldRule[] | string
  /** What the description of a parameter says of it. */
  isRequired?: boolean | 0 | 1
  description?: string
  hidden?: boolean
  type?: string
}

/** Assignments that are made only when their condition holds. */
export interface AssignmentGroup {
  conditionGroup: ConditionRules
  paramMaps: ParamRow[]
  label?: string
  /** Its number among the groups, from 1. */
  rulesIndex?: number
}
export type Assignment = ParamRow | AssignmentGroup

/** Where each part of a request comes from. */
export interface ParamsConfig {
  params?: ParamRow[]
  query?: ParamRow[]
  body?: ParamRow[]
  header?: ParamRow[]
}

/** A server interface, as the company's registry describes it. */
export interface InterfaceInfo {
  id?: string
  label?: string
  code?: string
  description?: string
  updateTime?: string
  objectId?: string
  appId?: string
  /** Where a service comes from; `data` is JSON text. */
  apiSource?: { data?: string }
  /** May hold "{code}" for values of `params`. */
  reqUri: string
  reqMethod: string
  /** 1 and 2 lie on the bare path; a reply of 2 is wrapped; 4 fails only when the reply has a code. */
  type?: number
  clientType?: number
  version?: string
  reqBodyType?: string
  reqParams?: ParamRow[] | string
  reqQuery?: ParamRow[] | string
  reqBody?: ParamRow[] | string
  reqHeader?: ParamRow[] | string
  resBody?: ParamRow[] | string
  /** Of an import or export: its scheme, and whether the file comes at once. */
  schemeInfo?: { schemeId: string; strategy?: number }
}
