/** The kinds of data that references can read. A reference begins with one of these numbers. */
export const dataKinds = {
  parameter: 1,
  component: 2,
  variable: 3,
  cache: 4,
  /** The record of the card, row or stage that the component is in. */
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
 * A reference to page data: its kind, the id of the value or the uid of the component, then the path to a field. In
 * mappings of a response it is only a path, without the kind.
 */
export type ValueRef = readonly (string | number)[]

/** Special steps in the target of an assignment: the whole value of a component, or one of its attributes. */
export const wholeValue = '$value'
export const attributeMark = 'attr:'

/** The key under which a stage stores its field values. */
export const stageForm = 'formData'
/** Older pages have the `stageForm` step in paths within the form. This removes it. */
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
  /** How many rows of the page's configuration refer to it. */
  referenceCount?: number
}

export interface CacheValue {
  id: string
  /** The key in the storage. */
  name: string
  type: 'Storage' | 'session' | 'cookie'
  /** Replaces the stored value while a run reads it. */
  value?: unknown
  referenceCount?: number
}

export interface VarMap {
  variableConfig: PageValue[]
  paramList: PageValue[]
  cacheList: CacheValue[]
}
