import { defineAsyncComponent, markRaw, type Component } from 'vue'
import type { ActionConfig, ActionEntry, ActionEvent, ConditionBlock } from '../../records/actions'
import type { ComponentNode } from '../../records/nodes'
import type { Sources } from './dataObjects'
import type { PageParts } from './pageParts'

/** What an editor knows of the place that its action runs in. */
export interface ActionContext extends Omit<Sources, 'currentCompUid'> {
  /** The component that the events belong to; nothing for those of the page. */
  compData?: ComponentNode
  event: Pick<ActionEvent, 'eventType' | 'eventName'>
  /** The actions beside this one, under the same conditions. */
  siblings: readonly ActionEntry[]
  /** The actions follow an answer already; calls among them have no further answers to follow. */
  multiStorey?: boolean
}

/** What texts can show besides the page's values. */
export const textSources = ({ partVariable, eventVariable, resBody }: Omit<Sources, 'currentCompUid'>) => ({
  partVariable,
  eventVariable,
  resBody,
})

/** What values can be taken from besides the page. */
export const sourcesOf = ({ compData, ...context }: ActionContext): Sources => ({
  ...textSources(context),
  currentCompUid: compData?.compAttr.uid,
})

/** `v-model` is the action itself; a row asks for the dialog by "open". */
export interface ActionRowProps<A = ActionConfig> {
  modelValue: A
  context: ActionContext
}

type Load = () => Promise<{ default: Component }>

/**
 * How a type of action is edited: `panel/actions/<type>.ts` exports one as its default. Page actions and schemes may
 * have a file for each sub-type. Only types with a file can be added; `{}` is enough for one without settings.
 */
export interface ActionEditor<A = any> {
  /** Stands below the title, with `ActionRowProps`. */
  row?: Load
  /** A dialog, with `ActionRowProps` and `v-model:visible`. It changes the action when it is confirmed. */
  modal?: Load
  /** The dialog opens before the action is added, which a cancelled one never is. */
  asksFirst?: boolean
  /** What is missing for the action to run, in words. */
  check?: (action: A, page: PageParts) => string | undefined
}

const files = import.meta.glob<ActionEditor>('../actions/*.ts', { eager: true, import: 'default' })
const editors = new Map(
  Object.entries(files).map(([path, editor]) => [path.split('/').at(-1)!.replace('.ts', ''), editor]),
)

export const hasEditor = (type: string) => editors.has(type)

export const editorOf = (action: ActionConfig): ActionEditor | undefined =>
  ('subType' in action ? editors.get(action.subType) : undefined) ?? editors.get(action.type)

const components = new Map<Load, Component>()

export function loadedBy(load: Load | undefined): Component | undefined {
  if (!load) return undefined
  let component = components.get(load)
  if (!component) components.set(load, (component = markRaw(defineAsyncComponent(load))))
  return component
}

export const isBlock = (entry: ActionEntry): entry is ConditionBlock => 'conditionGroup' in entry
