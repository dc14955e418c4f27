import { markRaw, type Component } from 'vue'
import { isRecord } from '@/commons/utils/isRecord'
import { lazyView } from '@/components/lazyView'
import type {
  ActionConfig,
  ActionEntry,
  ActionEvent,
  ActionOf,
  ActionSettings,
  ActionType,
  ConditionBlock,
} from '../../records/actions'
import type { ActionPlace, TextPlace } from '../../components/definition'
import type { ComponentNode } from '../../records/nodes'
import type { MenuEntry, MenuWish } from './actionMenu'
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

/** A new action may lack what has to be chosen. */
type Fresh<T extends ActionType> = { [K in keyof ActionSettings[T]]?: Partial<ActionSettings[T][K]> }

/**
 * What the designer knows of an action: `panel/actions/<type>.ts` exports it as its default, and the menu has it. What
 * pages do is in `lowcode/actions/<type>.ts`.
 */
export interface ActionEditor<T extends ActionType = any> {
  /** Its name in the menu, and above its settings. */
  label: string
  /** Above its settings, where that is another one. */
  title?(action: ActionOf<T>): string
  /** Its place in the menu, from the top; without one it comes last. */
  place?: number
  /** It stands among the page actions: its file is named by their `subType`. */
  isPageAction?: boolean
  /** The only designer that has it. */
  designer?: string
  /** The page itself does not have it. */
  ofComponentsOnly?: boolean
  /** The only event that has it, under a button of its own. */
  onlyFor?: { event: string; button: string }
  isOffered?(wish: MenuWish): boolean
  isDisabled?(wish: MenuWish): boolean
  /** What is chosen together with it, in the menu's next columns. */
  choices?(wish: MenuWish): MenuEntry[]
  /** The settings of a new one, with what was chosen in the menu. */
  fresh?(choice: readonly string[], event: Pick<ActionEvent, 'eventType' | 'eventName'>): Fresh<T>
  /** Stands below the title, with `ActionRowProps`. */
  row?: Load
  /** A dialog, with `ActionRowProps` and `v-model:visible`. It changes the action when it is confirmed. */
  modal?: Load
  /** The dialog opens before the action is added, which a cancelled one never is. */
  asksFirst?: boolean
  /** What is missing for the action to run, in words. */
  check?(action: ActionOf<T>, page: PageParts): string | undefined
  /** Its texts for readers, and the actions that follow it. */
  texts?(action: ActionOf<T>): (TextPlace | ActionPlace)[]
  /** It may show the loader while it asks the platform. */
  showsLoading?: boolean
}

const files = import.meta.glob<ActionEditor>(['../actions/*.ts', '!../actions/*.test.ts'], {
  eager: true,
  import: 'default',
})
export const editors = Object.entries(files)
  .map(([path, editor]) => ({ ...editor, type: path.split('/').at(-1)!.replace('.ts', '') }))
  .sort((one, other) => (one.place ?? Infinity) - (other.place ?? Infinity))

const find = (wanted: string, isPageAction: boolean) =>
  editors.find(editor => editor.type === wanted && Boolean(editor.isPageAction) === isPageAction)

export const editorOf = (action: ActionConfig) =>
  (action.type === 'setSystemAction' ? find(action.subType, true) : undefined) ?? find(action.type, false)

type Settings = Record<string, unknown>
const withRecords = (stored: Settings, fresh: Settings): Settings => ({
  ...stored,
  ...Object.fromEntries(
    Object.entries(fresh)
      .filter(([, record]) => isRecord(record))
      .map(([key, record]) => {
        const own = stored[key]
        return [key, isRecord(own) ? withRecords(own, record as Settings) : (own ?? record)]
      }),
  ),
})

/** An action as its settings read it: older pages lack records that a new one has. */
export const wholeAction = (action: ActionConfig) =>
  withRecords(
    action as unknown as Settings,
    editorOf(action)?.fresh?.(['subType' in action ? action.subType : ''], { eventType: '' }) ?? {},
  ) as unknown as ActionConfig

/** What administrators call an action. */
export function actionTitle(action: ActionConfig) {
  const { label, title, isPageAction } = editorOf(action) ?? { label: action.type }
  const name = title?.(action) ?? label
  return isPageAction ? `${find(action.type, false)?.label} · ${name}` : name
}

const components = new Map<Load, Component>()

export function loadedBy(load: Load | undefined): Component | undefined {
  if (!load) return undefined
  let component = components.get(load)
  if (!component) components.set(load, (component = markRaw(lazyView(load))))
  return component
}

export const isBlock = (entry: ActionEntry): entry is ConditionBlock => 'conditionGroup' in entry
