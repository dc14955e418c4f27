/*
 * Walks the records of a page and lists the translatable texts it finds, with functions to read
 * and write each one and a path that tells where it sits. The walk leads from the page to its
 * components, from these to the places their definitions name and to their event actions, and on
 * to conditions, assignments and follow-up actions, with the path growing on the way. The
 * functions hold on to the objects they were collected from and change them in place, so a list
 * must be collected again once the page uses other objects.
 */
import type { ActionPlace, TextPlace } from '../../components/definition'
import type { ActionConfig, ActionEntry, ActionEvent, ReturnActions } from '../../records/actions'
import type { ConditionGroup, ConditionItem } from '../../records/conditions'
import type { I18nText } from '../../records/i18nText'
import type { ComponentNode } from '../../records/nodes'
import type { PageConfig } from '../../records/pages'
import type { Assignment } from '../../records/params'
import { modelOf } from '../../page/actionModel'
import { guarded } from '../../page/guarded'
import { getLabelText } from '../../texts'
import { ensureHelpInfoI18n, ensureI18nText } from '../../values/i18nRecords'
import { columnsOf } from '../../values/nodes'
import { plainToTags, tagsToPlain } from '../../values/tags'
import { actionTitle, editorOf } from '../bindings/actionEditors'
import { allPageEvents } from '../pageEvents'
import { definitionFor } from '../definitions'

/** A translatable text of a page. Reading it does not change the page. */
export interface ListedText {
  /** Tells administrators where the text is used. */
  path: string
  /** The component with the text. Undefined for texts of the page itself. */
  uid?: string
  /** Only visible to administrators, such as the names of most components. */
  isInternal?: boolean
  read(): I18nText
  write(text: I18nText): void
}

type Owner = Record<string, any>

/** The record of a help text also contains its position, which must be kept. */
const helpText = (owner: Owner): Omit<ListedText, 'path'> => {
  // Fills in a missing record on a temporary object, so that merely reading a text does not store
  // a new record on the component.
  const complete = () => {
    const copy: Owner = { helpInfoI18n: owner.helpInfoI18n }
    ensureHelpInfoI18n(copy, 'helpInfoI18n', owner.helpInfo)
    return copy.helpInfoI18n as { text: I18nText; type: string }
  }
  return {
    read: () => complete().text,
    write(text) {
      owner.helpInfo = { ...owner.helpInfo, text: text.zhCn }
      owner.helpInfoI18n = { ...complete(), text }
    },
  }
}

/** `owner[key]` is the plain text, `owner[i18nKey]` its translations. */
function textAt(path: string, owner: Owner, key: string, i18nKey = `${key}I18n`): ListedText {
  // A help text lies one level deeper, in the `text` of its record, so `i18nKey` is not used for
  // it.
  if (key === 'helpInfo') return { path, ...helpText(owner) }
  return {
    path,
    read() {
      const copy = { record: owner[i18nKey] }
      // The plain value can contain tags for page values. They are converted here and turned back
      // in `write`, so users of the list handle plain text only.
      const plain = tagsToPlain(String(owner[key] ?? ''))
      ensureI18nText(copy, 'record', plain)
      // A record with an empty `zhCn` still shows the plain value.
      return { ...copy.record, zhCn: copy.record.zhCn || plain }
    },
    write(text) {
      owner[i18nKey] = text
      // An owner that has only the translations does not get a plain value in addition.
      if (owner[key] !== undefined) owner[key] = plainToTags(text.zhCn)
    },
  }
}

const textTypes = ['SHORT_TEXT', 'LONG_TEXT', 'RICH_TEXT', 'TEXT']
const withoutText = ['in', 'notIn', 'isNull', 'notNull']

function collectConditionTexts(
  items: readonly (ConditionGroup | ConditionItem)[] = [],
  prefix: string,
): ListedText[] {
  return items.flatMap(item => {
    // Nested groups add nothing to the path, so their conditions appear beside those of the outer
    // group.
    if ('items' in item) return collectConditionTexts(item.items, prefix)
    const { rightValueType, dataOperator = '', leftFieldAttr } = item
    // Only a fixed value compared with a text field counts. A `SHORT_TEXT` field with
    // `rightValueType` 0 is listed, but not if its operator is `isNull`.
    const isText = rightValueType === 0 && textTypes.includes(leftFieldAttr?.dataType ?? '')
    if (!isText || withoutText.includes(dataOperator)) return []
    return textAt(`${prefix}-${leftFieldAttr?.label ?? ''}-固定赋值`, item, 'rightValue')
  })
}

const labelOf = (row: object) => String((row as Owner).label ?? (row as Owner).name ?? '')

function collectAssignmentTexts(items: readonly Assignment[] = [], prefix: string): ListedText[] {
  return items.flatMap((item): ListedText[] => {
    // A conditional block holds assignments of its own, which keep the outer prefix. Without a
    // label, a block with `rulesIndex` 2 is shown as `条件-条件2`.
    if ('conditionGroup' in item) {
      const { label, rulesIndex = '' } = item as Owner
      return [
        ...collectConditionTexts(item.conditionGroup.items, `${prefix}条件-${label || `条件${rulesIndex}`}`),
        ...collectAssignmentTexts(item.paramMaps, prefix),
      ]
    }
    const { dataType = '', assignType, assignRules, children } = item
    const own = `${prefix}-${labelOf(item)}`
    if (assignType === 1 && textTypes.includes(dataType))
      return [textAt(`${own}-固定赋值`, item, 'rightValue')]
    if (!['OBJECT', 'ARRAY'].includes(dataType)) return []
    // Members of objects and arrays extend the path: under the prefix `P`, a fixed text for `city`
    // in the object `address` becomes `P-address-city-固定赋值`.
    return [
      ...collectConditionTexts(assignRules?.items, `${own}条件`),
      ...collectAssignmentTexts(children, own),
    ]
  })
}

const collectReturnTexts = ({ success, fail }: ReturnActions, prefix: string) => [
  ...collectActionListTexts(success, `${prefix}-执行成功`),
  ...collectActionListTexts(fail, `${prefix}-执行失败`),
]

function collectActionTexts(action: ActionConfig, prefix: string): ListedText[] {
  if (action.type === 'setVal') return collectAssignmentTexts(action.setConfig, prefix)
  // Other actions name their places through their editor. An action type without an editor, or
  // whose editor names no texts, adds nothing.
  return (editorOf(action)?.texts?.(action) ?? []).flatMap(place => collectPlace(place, prefix))
}

/** Conditions and nested actions are listed under the surrounding list. */
function collectActionListTexts(actions: readonly ActionEntry[] = [], prefix: string): ListedText[] {
  // The number is the position in the list, and conditional blocks count too: an action, a block
  // and an action give 1 and 3. Inside the block, counting starts at 1 again.
  return actions.flatMap((entry, index) =>
    'conditionGroup' in entry
      ? [
          ...collectConditionTexts(entry.conditionGroup.items, prefix),
          ...collectActionListTexts(entry.actions, prefix),
        ]
      : collectActionTexts(entry, `${prefix}-${index + 1}.${actionTitle(entry)}`),
  )
}

export const collectEventTexts = (events: readonly ActionEvent[] = [], prefix: string) =>
  events.flatMap(({ eventName, eventType, actions }) =>
    collectActionListTexts(actions, `${prefix}-${eventName || eventType}`),
  )

function collectPlace(place: TextPlace | ActionPlace, prefix: string): ListedText[] {
  // No separator is added here, so `place.path` must bring its own.
  const path = `${prefix}${place.path}`
  if ('events' in place) return collectEventTexts(place.events, path)
  if ('actions' in place) return collectActionListTexts(place.actions, path)
  if ('returnActions' in place) return collectReturnTexts(place.returnActions, path)
  return [textAt(path, place.owner, place.key, place.i18nKey)]
}

/** The visible texts of a component, in the order of its definition. */
function collectNodeTexts(node: ComponentNode): ListedText[] {
  const definition = definitionFor(node)
  const prefix = `【${getLabelText(node.compAttr, definition?.title ?? node.compName)}】`
  const model = modelOf(node.actionModel)
  const ofEvents = collectEventTexts(model.actionData, prefix).map(text => ({
    ...text,
    // If the stored model is a string, the texts belong to the separate object `model`, and a
    // change would be lost unless that object replaced the string. Later writes from the same list
    // reach the same object.
    write(words: I18nText) {
      text.write(words)
      // Older pages store the model as JSON text.
      if (typeof node.actionModel === 'string') node.actionModel = model
    },
  }))
  const { showLabel, showTitle } = node.compAttr
  // Without a definition or a result from `guarded`, the component still contributes the texts of
  // its events.
  const own = (guarded(node, () => definition?.texts(node)) ?? []).flatMap(place => {
    const isName = 'key' in place && place.key === 'label' && place.owner === node.compAttr
    // The name counts as visible as soon as either `showLabel` is set or `showTitle` is '1'.
    const isInternal = isName && !showLabel && showTitle !== '1'
    return collectPlace(place, prefix).map(text => ({ ...text, isInternal }))
  })
  return [...own, ...ofEvents].map(text => ({ ...text, uid: node.compAttr.uid }))
}

/**
 * A container comes before the content of its columns, at every depth.
 */
const inOrder = (nodes: readonly ComponentNode[]): ComponentNode[] =>
  nodes.flatMap(node => [node, ...columnsOf(node).flatMap(inOrder)])

/** All texts of a page: first its own, then those of its components from top to bottom. */
export function collectPageTexts(page: PageConfig): ListedText[] {
  const { settings, pageInfor } = page
  return [
    ...Object.values(settings).map(setting => textAt('【页面】标题', setting, 'title')),
    ...collectEventTexts(allPageEvents(page), '【页面】'),
    ...inOrder(pageInfor).flatMap(collectNodeTexts),
  ]
}
