import type { ConditionRules } from './conditions'
import type { FormulaRecord } from './formulas'
import type { I18nText } from './i18nText'
import type { Assignment, InterfaceInfo, ParamRow, ParamsConfig } from './params'
import type { ValueRef } from './references'

/** An event with its actions. */
export interface ActionEvent {
  eventType: string
  eventName?: string
  actions: ActionEntry[]
}

export interface ActionModel {
  actionData?: ActionEvent[]
}

/** Actions that run only when their condition holds. */
export interface ConditionBlock {
  conditionGroup: ConditionRules
  /** Its number within the event, from 1. */
  index?: number
  actions: ActionEntry[]
}

export type ActionEntry = ActionConfig | ConditionBlock

interface Common {
  notes?: string
  isShowLoading?: boolean
}

export interface ReturnActions {
  success?: ActionEntry[]
  fail?: ActionEntry[]
}

export interface TargetPage {
  id: string
  name?: string
  /** The type of the page, 0 to 6. */
  type?: number
  appId?: string
  /** Values for the page's parameters. */
  paramConfig?: ParamRow[]
  /** Assigns the values that the page returns. */
  returnConfig?: Assignment[]
  /** The values that the page can return, from its own description. */
  returnParams?: ParamRow[]
  /** `returnActions` run when the page closes itself, `userReturnActions` when the member closes it. */
  returnActions?: ActionEntry[]
  userReturnActions?: ActionEntry[]
}

export const jumpWay = { popup: 1, newTab: 2, here: 3, component: 4 } as const

export interface PopConfig {
  wholeStyle?: 'default' | 'simple' | 'simple2'
  /** 1: no title, 2: fixed text, 3: `title` is a reference. */
  titleWay?: number
  title?: string | ValueRef
  titleI18n?: I18nText
  style?: 'right' | 'left' | 'bottom' | 'center' | 'all'
  size?: 'big' | 'middle' | 'small' | 'custom'
  /** The unit for a custom size: percent or pixels. */
  wStyle?: 'rate' | 'fixed'
  width?: number
  hStyle?: 'rate' | 'fixed'
  height?: number
}

export interface JumpParams {
  targetPage: TargetPage
  jumpWay: number
  jumpPopConfig?: PopConfig
  renderMode?: 'iframe' | 'notIframe'
}

interface Answer {
  text: string
  textI18n?: I18nText
  actions: ActionEntry[]
}

export interface ConfirmParams {
  /** The icon. */
  type?: TipParams['type']
  title?: string
  titleI18n?: I18nText
  content: string
  contentI18n?: I18nText
  showCancel?: boolean
  ok: Answer
  cancel: Answer
}

export interface TipParams {
  type: 'success' | 'error' | 'info' | 'warning'
  content: string
  contentI18n?: I18nText
  /** Seconds. */
  duration?: number
  /** Pixels from the top, on desktop pages. */
  top?: number
}

/** The settings of each action type. */
export interface ActionSettings {
  setVal: { setConfig: Assignment[]; data?: unknown }
  setView: {
    target: string
    value: string
    icon?: string
    data?: { type?: string; subType?: string; params?: { targetPage?: TargetPage } }
  }
  setSystemAction: { subType: string; params?: any; bindCompUid?: string }
  warningTip: { params: TipParams }
  setInterface: {
    interfaceInfo?: InterfaceInfo
    inputParams?: ParamsConfig
    outputParams?: Assignment[]
    returnActions?: ReturnActions
    value?: string
  }
  setWorkflow: {
    workflowInfo: {
      id: string
      name?: string
      nameI18n?: string
      procdefKey?: string
      formKey?: string
      status?: string | number
    }
  }
  setWorkfSubmit: { params: { id: string; formKey: string; inputParams?: ParamRow[] } }
  setCalculate: {
    params: {
      target: ValueRef
      calculate: FormulaRecord
    }
  }
  setImExport: {
    subType: 'import' | 'export' | 'taskList'
    params: {
      bindInfo?: InterfaceInfo | InterfaceInfo[]
      inputParams?: ParamsConfig
      schemeId?: string
      /** 1: download at once, otherwise create a background task. */
      strategy?: number
    }
  }
  setCompEvent: { params: { eventName: string; eventValue: string } }
  setCustomCode: { event: { actionData: CustomCodeEvent[] } }
  setLog: { params: { target: ValueRef; sign?: string; currentCompUid?: string } }
  stopActions: object
  setHover: { params: { target?: string; options: HoverOptions } }
  setCustomPageEvent: { params: ActionEvent }
}

export interface CustomCodeEvent {
  eventName?: string
  eventType?: string
  actions: { actionFunc: string; actionName?: string; params: string }[]
}

export interface HoverOptions {
  scale?: 'not' | 'enlarge' | 'narrow'
  bg?: 'not' | 'show'
  background?: string
  fontColor?: 'not' | 'show'
  color?: string
  shadow?: 'not' | 'show'
  display?: 'not' | 'show'
}

export type ActionType = keyof ActionSettings
export type ActionOf<T extends ActionType> = { type: T } & Common & ActionSettings[T]
export type ActionConfig = { [T in ActionType]: ActionOf<T> }[ActionType]

/** An action in the designer's clipboard. It can be pasted on other pages. */
export interface CopiedAction {
  label: string
  value: string
  action: ActionEntry | ActionEntry[]
  type: string
  companyId: string
  /** The kind of page that it was copied from. */
  classify: string
}
