import type { ActionConfig, ActionEntry, ActionEvent, CopiedAction } from '../../records/actions'
import { dataKinds } from '../../records/references'
import { editorOf, editors, isBlock, type ActionEditor } from './actionEditors'
import { followingActions } from './followingActions'
import type { PageParts } from './pageParts'
import { copyOf } from '@/commons/utils/copyOf'

export interface MenuEntry {
  value: string
  label: string
  children?: MenuEntry[]
  disabled?: boolean
}

/** Restricts the menu of a panel to these types and, optionally, to some of their variants. */
export type ActionLimits = readonly { type: string; children?: readonly string[] }[]

/** Where the actions are being edited. */
interface Place {
  designer: string
  /** The events belong to the page itself. */
  isOfPage?: boolean
}

export interface MenuWish extends Place {
  /** The page's components with their states and commands. */
  views: MenuEntry[]
  functions: readonly string[]
  /** Custom events of the component that is being designed. */
  compEvents?: readonly unknown[]
  canWorklist?: readonly string[]
  isPortal?: boolean
  isDesktop?: boolean
  copies: readonly CopiedAction[]
  actionList?: ActionLimits
}

/** Actions for a single event are not in the menu, because that event has its own button for them. */
const has = ({ designer, isOfPage }: Place, editor?: ActionEditor) =>
  (!editor?.designer || editor.designer === designer) &&
  !(isOfPage && editor?.ofComponentsOnly) &&
  !editor?.onlyFor

/** The menu for adding an action, including saved copies. */
export function actionMenu(wish: MenuWish): MenuEntry[] {
  const { actionList = [], copies } = wish
  const offered = editors.filter(editor => has(wish, editor) && (editor.isOffered?.(wish) ?? true))
  const pageActions = offered
    .filter(({ isPageAction }) => isPageAction)
    .map(({ type, label }) => ({ value: type, label }))
  const all = offered
    .filter(({ isPageAction }) => !isPageAction)
    .map(({ type, label, choices, isDisabled }): MenuEntry => {
      const children = type === 'setSystemAction' ? pageActions : choices?.(wish)
      return { value: type, label, disabled: isDisabled?.(wish), ...(children?.length && { children }) }
    })
  const narrowed = (entry: MenuEntry, wanted?: readonly string[]): MenuEntry => {
    const children = entry.children?.filter(({ value }) => wanted?.includes(value))
    return children?.length ? { ...entry, children } : entry
  }
  const menu = actionList.length
    ? actionList.flatMap(({ type, children }) =>
        all.filter(({ value }) => value === type).map(entry => narrowed(entry, children)),
      )
    : all
  if (copies.length)
    menu.push({
      value: 'copy',
      label: '可复制活动',
      children: [
        ...copies.map(({ value, label }) => ({ value, label })),
        { value: 'clearCopyAll', label: '清除全部' },
      ],
    })
  return menu
}

/** The only action that an event can have, with the label of its button. */
export function onlyAction(eventType: string) {
  const editor = editors.find(({ onlyFor }) => onlyFor?.event === eventType)
  return editor && { type: editor.type, label: editor.onlyFor!.button }
}

/** Creates an action from a menu entry. */
export function newAction(
  [type = '', ...choice]: readonly string[],
  event: Pick<ActionEvent, 'eventType' | 'eventName'>,
): ActionConfig {
  const record = { type, ...(type === 'setSystemAction' && { subType: choice[0] }) } as ActionConfig
  return { ...record, ...editorOf(record)?.fresh?.(choice, event) } as ActionConfig
}

interface CopyPlace extends PageParts, Place {
  compUid?: string
  /** The kind of page, such as "portal". */
  classify: string
}

const ofOtherComponent: readonly unknown[] = [dataKinds.loopItem, dataKinds.currentComponent]

function fits(action: ActionConfig, { classify }: CopiedAction, place: CopyPlace): boolean {
  const { components, functions, isMissing, findMissing, compUid } = place
  switch (action.type) {
    case 'setVal': {
      const rows = action.setConfig.flatMap(row => ('paramMaps' in row ? row.paramMaps : [row]))
      return (
        !findMissing(action.setConfig) &&
        rows.every(
          ({ code, currentCompUid }) => !ofOtherComponent.includes(code[0]) || currentCompUid === compUid,
        )
      )
    }
    case 'setView':
      return components.some(({ compAttr }) => compAttr.uid === action.target)
    case 'setLog':
      return Boolean(action.params.target?.length) && !isMissing(action.params.target)
    case 'setCalculate':
      return !isMissing(action.params.target)
    case 'setInterface':
      return classify === place.classify
    case 'setSystemAction':
      return action.subType !== 'jumpPage' || classify === place.classify
    case 'setCustomCode':
      return functions.includes(action.event.actionData[0]?.actions[0]?.actionFunc ?? '')
    default:
      return true
  }
}

/** Removes actions that are not available here, including nested ones. */
const onlyFor = (place: Place, entries: readonly ActionEntry[]): ActionEntry[] =>
  entries.flatMap((entry): ActionEntry[] => {
    if (isBlock(entry)) return [{ ...entry, actions: onlyFor(place, entry.actions) }]
    if (!has(place, editorOf(entry))) return []
    for (const list of followingActions(entry)) list.splice(0, Infinity, ...onlyFor(place, list))
    return [entry]
  })

/** The saved copies that can be pasted on this page. */
export const copiesFor = (copies: readonly CopiedAction[], place: CopyPlace) =>
  copies.filter(
    copy =>
      Array.isArray(copy.action) ||
      isBlock(copy.action) ||
      (has(place, editorOf(copy.action)) && fits(copy.action, copy, place)),
  )

/** The actions that are inserted for a copy, without those that are not available here. */
export const pasted = ({ action }: CopiedAction, place: Place): ActionEntry[] =>
  onlyFor(place, copyOf([action].flat()))
