/** The kinds of data that a page's configuration may point at, as its first element says. */
export const dataKinds = {
  parameter: 1,
  component: 2,
  variable: 3,
  cache: 4,
  /** The record of the card, row or stage around a component. */
  loopItem: 5,
  system: 6,
  currentComponent: 7,
  event: 8,
  reply: 9,
  configuration: 10,
} as const

export const dataObjectKinds: readonly { value: number; label: string }[] = [
  { value: dataKinds.parameter, label: '参数对象' },
  { value: dataKinds.component, label: '组件对象' },
  { value: dataKinds.variable, label: '变量对象' },
  { value: dataKinds.cache, label: '缓存对象' },
  { value: dataKinds.loopItem, label: '当前对象' },
  { value: dataKinds.system, label: '系统对象' },
  { value: dataKinds.currentComponent, label: '当前组件' },
  { value: dataKinds.event, label: '事件参数' },
  { value: dataKinds.reply, label: '接口对象' },
  { value: dataKinds.configuration, label: '配置对象' },
]

/**
 * Points at page data: the kind, the id of the object or the uid of the component, then a field per level. The mapping
 * of a reply has plain paths instead, without a kind.
 */
export type ValueRef = readonly (string | number)[]

/** In targets: the whole value of a component, and one of its attributes. */
export const wholeValue = '$value'
export const attributeMark = 'attr:'

/** Where a stage keeps the values of its fields. */
export const stageForm = 'formData'
/** The way into the form of a stage. Older pages lead to it through the stage, which the form does not know. */
export const wayInto = (form: object = {}, path: ValueRef): ValueRef =>
  path[0] === stageForm && !(stageForm in form) ? path.slice(1) : path

/** A parameter, variable or system value of a page. */
export interface PageValue {
  id: string
  name: string
  code?: string
  dataType?: string
  value?: unknown
  defaultValue?: unknown
  children?: PageValue[]
  attrVals?: Record<string, any>
  /** How many rows of the page's configuration point at it. */
  referenceCount?: number
}

export interface CacheValue {
  id: string
  /** The key in the storage. */
  name: string
  type: 'Storage' | 'session' | 'cookie'
  /** What a run reads in place of what the device holds. */
  value?: unknown
  referenceCount?: number
}

export interface VarMap {
  variableConfig: PageValue[]
  paramList: PageValue[]
  cacheList: CacheValue[]
}
