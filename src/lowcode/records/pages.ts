import type { ActionEvent } from './actions'
import type { I18nText } from './i18nText'
import type { ComponentNode } from './nodes'
import type { ParamRow } from './params'
import type { CacheValue, PageValue } from './references'
import type { StyleConfig } from './styles'

/** The settings of one page of an app. */
export interface PageSettings {
  title?: string
  titleI18n?: I18nText
  variableConfig?: PageValue[]
  paramList?: PageValue[]
  cacheList?: CacheValue[]
  /** What the page gives back to the one that opened it. */
  returnParams?: ParamRow[]
  pullRefresh?: { openAutoRefresh?: boolean; event?: ActionEvent }
}

export interface GlobalStyle {
  appStyle?: {
    background?: {
      height?: string
      backgroundColor?: number[] | Record<'r' | 'g' | 'b', number>
      backgroundOpacity?: number
    }
    border?: Record<string, string>
    font?: Record<string, string>
  }
  paddingBottom?: boolean
}

export interface AppRecord {
  appId?: string
  companyId?: string
  type?: number
  belongType?: number
}

/** Pages of a workflow belong to an app of their own kind. */
export const isOfWorkflow = ({ type }: AppRecord) => type === 6

/** What a page of a workflow does when others ask for it. */
export interface ProcessFunction {
  id: string
  bindingInfo?: ActionEvent[]
}

/** A page as administrators put it together. */
export interface PageConfig {
  id: string
  name: string
  /** The data object whose fields the page shows; none where they come from several. */
  objectId?: string
  pageInfor: ComponentNode[]
  /** Settings by the key of the page; "default" for the only one. */
  settings: Record<string, PageSettings>
  styleConfig?: StyleConfig
  pageEvents: ActionEvent[]
  processFuncs?: ProcessFunction[]
  global: GlobalStyle
  currentApps: AppRecord
  /** Functions that its events may call, as one script. */
  pageActions: string
  permissionsInfo: Record<string, (string | number)[]>
  errorMessages: Record<string, I18nText>
  /** Rules of the company's data fields, which outside components read. */
  fieldsRule?: Record<string, unknown>
  /** The languages that the page is offered in. */
  i18nConfig?: { languageCode: string }[]
}
