import type { ActionModel } from './actions'
import type { ConditionRules } from './conditions'
import type { I18nText } from './i18nText'
import type { ParamRow } from './params'
import type { StyleConfig } from './styles'

/** The `compName` values in stored page configurations. */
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

/** The configuration of a component. Each type adds its own keys. */
export interface CompAttr {
  uid: string
  label?: string
  labelI18n?: I18nText
  /** Visible or hidden, or a command. Older configurations store `editType` here. */
  operator?: string
  editType?: 'edit' | 'disabled' | 'showText'
  dynamicShowRules?: ConditionRules | null
  dynamicHideRules?: ConditionRules | null
  styleConfig?: StyleConfig
  /** The components in each column of a container, and the style of each column. */
  childList?: ComponentNode[][]
  childListAttr?: { boxOptions?: Record<string, string>; flexOptions?: Record<string, string> }[]
  /** The ratio of the column widths, such as "1:2:1". */
  typeVal?: string
  tabs?: { content?: { compAttr: { childList?: ComponentNode[][] } } }[]
  /** The data that references can read from this component. */
  definedSaaSData?: ParamRow[]
  /** Events of a custom component, which administrators have built from others. */
  customEvents?: CustomEvent[]
  [key: string]: any
}

/** `id` is the event type under which pages store their actions. */
export interface CustomEvent {
  id: string
  label: string
}

/** One component of a configured page. */
export interface ComponentNode {
  compName: string
  type: NodeType
  /** 1: the phone version. */
  client?: number
  title?: string
  /** If set, the component is registered under `name`, by an outside library. */
  density?: unknown
  name?: string
  sourceType?: number
  categoryLabel?: string
  compAttr: CompAttr
  actionModel?: ActionModel | string
  boxOptions?: Record<string, string>
  outerPageId?: string
  /** Where it is, if it is inside a stage. */
  layoutInfo?: StagePlace
}

/** The position of a component in a container with stages. */
export interface StagePlace {
  belongto?: string
  parentUid?: string
  stageIndex?: number
  currentDataPath?: string[]
}

/** The card or row that a component is in. */
export interface BelongInfo {
  uid: string
  index: number
  /** The id of the record, if it has one. The index alone can change when rows are added. */
  id?: string
  fatherBelongInfo?: BelongInfo | null
}
