import type { ActionEntry, ActionEvent, ReturnActions } from '../records/actions'
import type { ComponentNode, CompAttr } from '../records/nodes'
import type { PageConfig } from '../records/pages'

/** The group in the designer's list of components. The default style of fields depends on it. */
export type ComponentGroup = '录入组件' | '基础组件' | '数据组件' | '布局组件'

/** A state or a command that actions can apply to a component. */
export interface OfferedState {
  code: string
  label: string
}

/** Describes one value of a component's data, for references to it. */
export interface DataRow {
  code: string
  label: string
  dataType: string
  children?: DataRow[]
  attrVals?: Record<string, any>
  /** Every item must have this value. */
  isRequired?: 1
  /** Actions cannot write it. `rwx` other than 7 means the same. */
  disabledSetValue?: boolean
  rwx?: number
}

/**
 * A text in a configuration: `owner[key]` is the plain text and `owner[i18nKey]` its translations (by default `key` +
 * "I18n"). `path` tells administrators where the text is, without the component's own title.
 */
export interface TextPlace {
  path: string
  owner: Record<string, any>
  key: string
  i18nKey?: string
}

/** Actions stored in a component or in another action. They contain further texts and references. */
export type ActionPlace = { path: string } & (
  { events: ActionEvent[] } | { actions: ActionEntry[] | undefined } | { returnActions: ReturnActions }
)

/** What only the designer needs to know about a component. Pages never load it. */
export interface ComponentDefinition {
  title: string
  /** An icon name for `IconType`. */
  icon: string
  group: ComponentGroup
  /** Attributes of a new component beside `defaults`. Stored components that lack them look different. */
  fresh?: Readonly<Partial<CompAttr>>
  /** Its text does not inherit the font of its box. */
  hasOwnFont?: boolean
  /** The services that it calls. Other tools of the company read them from the stored page. */
  apis?: readonly object[]
  states: readonly OfferedState[]
  /** The types of events that it raises, as in `eventTypeOptions`. */
  events: readonly string[]
  /** Events that it raises on phones only. */
  phoneEvents?: readonly string[]
  /**
   * Describes the data stored under its uid, for references and assignments. Without it the component has one plain
   * value.
   */
  data?: (node: ComponentNode) => DataRow[]
  /** Describes the parameters of its events, by event type. */
  eventData?: (node: ComponentNode) => Record<string, DataRow[]>
  /** Events raised by one of its records. Their actions can read that record. */
  recordEvents?: readonly string[]
  /** Attributes that references can read as "attr:" and a code. */
  attributes?: readonly DataRow[]
  /** Its texts and actions, in the order in which lists show them. */
  texts: (node: ComponentNode) => (TextPlace | ActionPlace)[]
  /**
   * Returns why a component cannot be dropped here, or undefined if it can. `isDirect` is false if it is dropped deeper
   * inside.
   */
  drop?: (dropped: ComponentNode, isDirect: boolean) => string | undefined
  /**
   * Returns the first error that prevents saving. It reads only the page's configuration, never data loaded by a panel.
   */
  check?: (node: ComponentNode, page: PageConfig) => string | undefined
}

export const shown: OfferedState = { code: 'show', label: '显示' }
export const hidden: OfferedState = { code: 'hide', label: '隐藏' }
/** States of components without input. */
export const viewStates = [shown, hidden]

/** The states of fields. */
export const fieldStates: readonly OfferedState[] = [
  ...viewStates,
  { code: 'edit', label: '可编辑' },
  { code: 'disabled', label: '不可编辑' },
  { code: 'showText', label: '文本' },
]

/** Events that every visible component has. */
export const pointerEvents = ['click', 'mouseenter', 'mouseleave', 'hover']

export const titleText = ({ compAttr }: ComponentNode): TextPlace => ({
  path: '组件标题',
  owner: compAttr,
  key: 'label',
})

const hasTitle = ({ compAttr }: ComponentNode) => Boolean(compAttr.labelI18n?.zhCn || compAttr.label?.trim())

/** Returns a message for the first missing setting. Each setting is a name and whether it is filled. */
export function firstMissing(
  node: ComponentNode,
  items: readonly (readonly [item: string, isThere: unknown])[],
) {
  const { compAttr, title = '' } = node
  const missing = [['组件标题', hasTitle(node)] as const, ...items].find(([, isThere]) => !isThere)
  return missing && `【${compAttr.labelI18n?.zhCn || compAttr.label || title}】【${missing[0]}】不可为空`
}
