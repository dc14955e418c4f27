import type { ActionModel } from './actions'
import type { ConditionRules } from './conditions'
import type { I18nText } from './i18nText'
import type { ParamRow } from './params'
import type { StyleConfig } from './styles'

/** The names that page configurations know the components by, where no other place fixes them. */
export const compNames = {
  columnLayout: 'layout',
  tabColumnLayout: 'tab-column-layout',
  titledLayout: 'titled-layout',
  text: 'text-content',
  picture: 'app-picture',
  qrcode: 'qrcode',
  cardList: 'card-list',
  positioned: 'position-container',
  floating: 'float-container',
  titleBar: 'title-bar-layout',
  bottomBar: 'drop-container',
  topBar: 'top-drop-container',
  plainBottomBar: 'plain-drop-container',
  plainTopBar: 'plain-top-drop-container',
  calendar: 'calendar',
  stage: 'stage-container',
  steps: 'steps-container',
  progress: 'progress-component',
  tabs: 'tabs',
  multiCards: 'card-multiple',
  carousel: 'carousel',
  canvas: 'container-canvas',
  dataTable: 'data-table',
  tree: 'catalogue-tree',
  formTable: 'form-table',
  textInput: 'input',
  textArea: 'textarea',
  number: 'number',
  radio: 'radio',
  select: 'select',
  checkbox: 'checkbox',
  switch: 'switch',
  rate: 'rate',
  date: 'datetime',
  datePeriod: 'date-period',
  time: 'timeselect',
  files: 'upload-file',
  pictures: 'uploadimg-comp',
  people: 'personnel-component',
  departments: 'apartment-component',
  object: 'object-selection-single',
  objects: 'object-selection-multiple',
  richText: 'rich-text',
} as const

export type NodeType = 'base' | 'form' | 'list' | 'layout' | 'business' | 'button'

/** What a component is configured with; each type adds keys of its own. */
export interface CompAttr {
  uid: string
  label?: string
  labelI18n?: I18nText
  /** Shown or hidden, or a command; older configurations keep the edit type here. */
  operator?: string
  editType?: 'edit' | 'disabled' | 'showText'
  dynamicShowRules?: ConditionRules | null
  dynamicHideRules?: ConditionRules | null
  styleConfig?: StyleConfig
  /** The columns of a container, each a list of components, and the look of each column. */
  childList?: ComponentNode[][]
  childListAttr?: { boxOptions?: Record<string, string>; flexOptions?: Record<string, string> }[]
  /** The widths of the columns: "1:2:1". */
  typeVal?: string
  tabs?: { content?: { compAttr: { childList?: ComponentNode[][] } } }[]
  /** What data the component offers to references. */
  definedSaaSData?: ParamRow[]
  /** Events that a component put together by administrators raises by itself. */
  customEvents?: CustomEvent[]
  [key: string]: any
}

/** Its id is the type under which pages keep what follows. */
export interface CustomEvent {
  id: string
  label: string
}

/** One component of a configured page. */
export interface ComponentNode {
  compName: string
  type: NodeType
  /** 1: the phone's variant. */
  client?: number
  title?: string
  /** Drawn by the component that is registered under `name`. */
  density?: unknown
  name?: string
  sourceType?: number
  categoryLabel?: string
  compAttr: CompAttr
  actionModel?: ActionModel | string
  boxOptions?: Record<string, string>
  outerPageId?: string
  /** The stage that it stands in. */
  layoutInfo?: StagePlace
}

/** Where a component stands inside the stages of a container. */
export interface StagePlace {
  belongto?: string
  parentUid?: string
  stageIndex?: number
  currentDataPath?: string[]
}

/** Where a component stands inside a list that repeats it. */
export interface BelongInfo {
  uid: string
  index: number
  /** Of the record, where it has one: other rows may come before it. */
  id?: string
  fatherBelongInfo?: BelongInfo | null
}
