import type { ActionEvent } from './actions'
import type { I18nText } from './i18nText'
import type { ComponentNode } from './nodes'
import type { ParamRow } from './params'
import type { CacheValue, PageValue } from './references'
import type { StyleConfig } from './styles'

export interface PageSettings {
  title?: string
  titleI18n?: I18nText
  variableConfig?: PageValue[]
  paramList?: PageValue[]
  cacheList?: CacheValue[]
  /** The values that the page returns to the page that opened it. */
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

export const isOfWorkflow = ({ type }: AppRecord) => type === 6

/** A function of a workflow page that other pages can call. */
export interface ProcessFunction {
  id: string
  bindingInfo?: ActionEvent[]
}

/** A page configuration as stored. */
export interface PageConfig {
  id: string
  name: string
  /** The data object of the page's fields. Empty if they come from several objects. */
  objectId?: string
  pageInfor: ComponentNode[]
  /** Settings by page key. Most pages only have "default". */
  settings: Record<string, PageSettings>
  styleConfig?: StyleConfig
  pageEvents: ActionEvent[]
  processFuncs?: ProcessFunction[]
  global: GlobalStyle
  currentApps: AppRecord
  /** The source code of the page's own functions, which its events can call. */
  pageActions: string
  permissionsInfo: Record<string, (string | number)[]>
  errorMessages: Record<string, I18nText>
  /** Validation rules of the company's data fields. Only outside components use them. */
  fieldsRule?: Record<string, unknown>
  /** The languages of the page. */
  i18nConfig?: { languageCode: string }[]
}
