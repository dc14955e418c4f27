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

/** Where an action runs, for its editor. */
export interface ActionContext extends Omit<Sources, 'currentCompUid'> {
  /** The component with the event. Undefined for events of the page. */
  compData?: ComponentNode
  event: Pick<ActionEvent, 'eventType' | 'eventName'>
  /** All actions in the same list, including this one. */
  siblings: readonly ActionEntry[]
  /** These actions already follow a response. Requests among them cannot have further actions of this kind. */
  multiStorey?: boolean
}

/** Values that texts can contain beside those of the page. */
export const textSources = ({ partVariable, eventVariable, resBody }: Omit<Sources, 'currentCompUid'>) => ({
  partVariable,
  eventVariable,
  resBody,
})

/** Sources for values beside those of the page. */
export const sourcesOf = ({ compData, ...context }: ActionContext): Sources => ({
  ...textSources(context),
  currentCompUid: compData?.compAttr.uid,
})

/** `v-model` is the action. A row emits "open" to open the dialog. */
export interface ActionRowProps<A = ActionConfig> {
  modelValue: A
  context: ActionContext
}

type Load = () => Promise<{ default: Component }>

/** A new action may lack settings that the administrator still has to choose. */
type Fresh<T extends ActionType> = { [K in keyof ActionSettings[T]]?: Partial<ActionSettings[T][K]> }

/**
 * Describes an action for the designer: the default export of `panel/actions/<type>.ts`. Its code at run time is in
 * `lowcode/actions/<type>.ts`.
 */
export interface ActionEditor<T extends ActionType = any> {
  /** The name in the menu. Also the title of its settings, unless there is a `title`. */
  label: string
  /** The title of its settings. */
  title?(action: ActionOf<T>): string
  /** Sort order in the menu. Without it the action comes last. */
  place?: number
  /** A page action. All of these have the type "setSystemAction"; the file is named after the `subType`. */
  isPageAction?: boolean
  /** If set, only this designer offers the action. */
  designer?: string
  /** Not available for events of the page itself. */
  ofComponentsOnly?: boolean
  /** Available only for this event, which has its own button for it. */
  onlyFor?: { event: string; button: string }
  isOffered?(wish: MenuWish): boolean
  isDisabled?(wish: MenuWish): boolean
  /** Submenu with variants of the action. */
  choices?(wish: MenuWish): MenuEntry[]
  /** The initial settings of a new action, depending on the menu entry. */
  fresh?(choice: readonly string[], event: Pick<ActionEvent, 'eventType' | 'eventName'>): Fresh<T>
  /** A component with `ActionRowProps`, shown below the title. */
  row?: Load
  /** A dialog with `ActionRowProps` and `v-model:visible`. It changes the action only when confirmed. */
  modal?: Load
  /** The dialog opens first, and the action is added only if it is confirmed. */
  asksFirst?: boolean
  /** Returns an error message if a setting is missing. */
  check?(action: ActionOf<T>, page: PageParts): string | undefined
  /** Translatable texts and nested actions. */
  texts?(action: ActionOf<T>): (TextPlace | ActionPlace)[]
  /** Whether a loading indicator can be configured. */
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

/** Adds missing settings to an action from an older page. */
export const wholeAction = (action: ActionConfig) =>
  withRecords(
    action as unknown as Settings,
    editorOf(action)?.fresh?.(['subType' in action ? action.subType : ''], { eventType: '' }) ?? {},
  ) as unknown as ActionConfig

/** The title of an action for administrators. */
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
