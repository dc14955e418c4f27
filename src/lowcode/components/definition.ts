import type { ActionEntry, ActionEvent, ReturnActions } from '../records/actions'
import type { ComponentNode, CompAttr } from '../records/nodes'
import type { PageConfig } from '../records/pages'

/** Where the designer offers a component. Fields get their default look by the group's name. */
export type ComponentGroup = '录入组件' | '基础组件' | '数据组件' | '布局组件'

/** A state that actions may give to a component, or a command that it follows. */
export interface OfferedState {
  code: string
  label: string
}

/** A piece of the data that a component offers to references. */
export interface DataRow {
  code: string
  label: string
  dataType: string
  children?: DataRow[]
  attrVals?: Record<string, any>
  /** Each item must have it. */
  isRequired?: 1
  /** Actions cannot write it; `rwx` other than 7 says the same. */
  disabledSetValue?: boolean
  rwx?: number
}

/**
 * A text of a configuration: `owner[key]` is the plain one and `owner[i18nKey]` its translatable record, by default
 * under `key` with "I18n" appended. `path` tells administrators where it stands, without the component's own title.
 */
export interface TextPlace {
  path: string
  owner: Record<string, any>
  key: string
  i18nKey?: string
}

/** Actions that a component or another action keeps; they hold texts and references of their own. */
export type ActionPlace = { path: string } & (
  { events: ActionEvent[] } | { actions: ActionEntry[] | undefined } | { returnActions: ReturnActions }
)

/** What a designer must know of a configured component. It stands beside the views, and pages never load it. */
export interface ComponentDefinition {
  title: string
  /** As `IconType` reads it. */
  icon: string
  group: ComponentGroup
  /** What new ones start with beside the defaults of their kind: a stored component that lacks it looks different. */
  fresh?: Readonly<Partial<CompAttr>>
  /** Its words look as its kind does, whatever the font of its box is. */
  hasOwnFont?: boolean
  /** The services that it calls. Other tools of the company read them from the stored page. */
  apis?: readonly object[]
  states: readonly OfferedState[]
  /** The types of events that it raises, as in `eventTypeOptions`. */
  events: readonly string[]
  /** Those that it raises on phones only. */
  phoneEvents?: readonly string[]
  /** The data that it keeps under its uid, for references and assignments; without it the value is one plain value. */
  data?: (node: ComponentNode) => DataRow[]
  /** What its events tell of themselves, by their types. */
  eventData?: (node: ComponentNode) => Record<string, DataRow[]>
  /** Those that one of its own records raises, which is then the record around. */
  recordEvents?: readonly string[]
  /** What can be read there as "attr:" and a code. */
  attributes?: readonly DataRow[]
  /** Texts and actions in the order in which lists show them. */
  texts: (node: ComponentNode) => (TextPlace | ActionPlace)[]
  /** Why a component cannot be dropped into this one, or deeper inside; nothing when it can. */
  drop?: (dropped: ComponentNode, isDirect: boolean) => string | undefined
  /** The first fault that keeps a page from being saved. It reads the page alone, never what a panel has loaded. */
  check?: (node: ComponentNode, page: PageConfig) => string | undefined
}

export const shown: OfferedState = { code: 'show', label: '显示' }
export const hidden: OfferedState = { code: 'hide', label: '隐藏' }
/** The states of everything that is only looked at. */
export const viewStates = [shown, hidden]

/** The states of fields. */
export const fieldStates: readonly OfferedState[] = [
  ...viewStates,
  { code: 'edit', label: '可编辑' },
  { code: 'disabled', label: '不可编辑' },
  { code: 'showText', label: '文本' },
]

/** What happens to every component that people can point at. */
export const pointerEvents = ['click', 'mouseenter', 'mouseleave', 'hover']

export const titleText = ({ compAttr }: ComponentNode): TextPlace => ({
  path: '组件标题',
  owner: compAttr,
  key: 'label',
})

const hasTitle = ({ compAttr }: ComponentNode) => Boolean(compAttr.labelI18n?.zhCn || compAttr.label?.trim())

/** Names the first thing that is missing, as administrators know it; each with whether it is there. */
export function firstMissing(
  node: ComponentNode,
  items: readonly (readonly [item: string, isThere: unknown])[],
) {
  const { compAttr, title = '' } = node
  const missing = [['组件标题', hasTitle(node)] as const, ...items].find(([, isThere]) => !isThere)
  return missing && `【${compAttr.labelI18n?.zhCn || compAttr.label || title}】【${missing[0]}】不可为空`
}
