import type { ActionConfig, ActionEntry, CopiedAction } from '../../records/actions'
import { actionDesignerScopes, actionTemplates, pageActionOptions } from '../../records/actionTables'
import type { ActionEvent } from '../../records/actions'
import { dataKinds } from '../../records/references'
import { hasEditor, isBlock } from './actionEditors'
import type { PageParts } from './pageParts'
import { copyOf } from '@/commons/utils/copyOf'

export interface MenuEntry {
  value: string
  label: string
  children?: MenuEntry[]
  disabled?: boolean
}

/** Limits what a panel offers: these types, and of them perhaps only some children. */
export type ActionLimits = readonly { type: string; children?: readonly string[] }[]

export interface MenuWish {
  designer: string
  /** The page's components with what can be done to each. */
  views: MenuEntry[]
  functions: readonly string[]
  /** Events of the component under design. */
  compEvents?: readonly unknown[]
  canWorklist?: readonly string[]
  isPortal?: boolean
  isDesktop?: boolean
  copies: readonly CopiedAction[]
  actionList?: ActionLimits
}

const workflows = [
  { value: 'setWorkflow', label: '发起流程' },
  { value: 'setWorkfSubmit', label: '提交流程' },
]
const refresh = { value: 'refresh', label: '刷新当前页面' }

/** Whether a designer has an action type at all. */
export const judgeEnv = (value: string, designer: string) =>
  actionDesignerScopes[value]?.includes(designer) ?? true

function allActions(wish: MenuWish): MenuEntry[] {
  const { views, functions, canWorklist = [], isPortal, isDesktop, compEvents = [] } = wish
  const [jumpPage, jumpLink, ...others] = pageActionOptions
  return [
    { value: 'setVal', label: '赋值活动' },
    { value: 'setView', label: '视图活动', children: views, disabled: !views.length },
    { value: 'setSystemAction', label: '页面活动', children: [jumpPage!, jumpLink!, refresh, ...others] },
    { value: 'warningTip', label: '全局提示' },
    { value: 'setInterface', label: '网络接口' },
    {
      value: 'setCustomCode',
      label: '自定义代码',
      children: [
        ...functions.map(name => ({ value: name, label: name })),
        { value: 'addCode', label: '新增代码' },
      ],
    },
    { value: 'stopActions', label: '结束活动' },
    { value: 'setLog', label: '打印日志' },
    { value: 'setCalculate', label: '公式计算' },
    {
      value: 'setImExport',
      label: '导入导出',
      children: [
        { value: 'import', label: '导入方案' },
        { value: 'export', label: '导出方案' },
        { value: 'taskList', label: '任务队列' },
      ],
    },
    ...(isPortal || !isDesktop ? [] : workflows.filter(({ value }) => canWorklist.includes(value))),
    ...(wish.designer === 'comp-designer'
      ? [{ value: 'setCompEvent', label: '触发组件事件', children: [], disabled: !compEvents.length }]
      : []),
  ]
}

/** Sub-types that have a file of their own may stand in for their type. */
const isReady = ({ value, children }: MenuEntry, parent?: string) =>
  hasEditor(value) || (parent ? hasEditor(parent) : Boolean(children?.some(child => hasEditor(child.value))))

/** The types of actions that can be added here, with their sub-types and saved copies. */
export function actionMenu(wish: MenuWish): MenuEntry[] {
  const { designer, actionList = [], copies } = wish
  const offered = (entry: MenuEntry, parent?: string) =>
    judgeEnv(entry.value, designer) && isReady(entry, parent)
  const narrowed = (entry: MenuEntry, wanted?: readonly string[]): MenuEntry => {
    if (!entry.children?.length) return { value: entry.value, label: entry.label, disabled: entry.disabled }
    const own = entry.children.filter(child => offered(child, entry.value))
    const limited = own.filter(({ value }) => wanted?.includes(value))
    return { ...entry, children: limited.length ? limited : own }
  }
  const all = allActions(wish).filter(entry => offered(entry))
  const menu = actionList.length
    ? actionList.flatMap(({ type, children }) =>
        all.filter(({ value }) => value === type).map(entry => narrowed(entry, children)),
      )
    : all.map(entry => narrowed(entry))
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

/** A new action for a choice of the menu: its type, and then a sub-type, a component with a view, or a function. */
export function newAction(
  [type = '', second = '', third = '']: readonly string[],
  event: Pick<ActionEvent, 'eventType' | 'eventName'>,
): ActionConfig {
  const template = (actionTemplates(event) as Record<string, any>)[type]
  if (type === 'setView') return { ...template, target: second, value: third }
  if (type === 'setSystemAction' || type === 'setImExport') return template[second]
  if (type === 'setCustomCode')
    Object.assign(template.event.actionData[0].actions[0], { actionFunc: second, actionName: second })
  return template
}

interface CopyPlace extends PageParts {
  compUid?: string
  /** The kind of page that is designed. */
  classify: string
  designer: string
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

/** Actions that this designer does not have fall out of lists, also out of those that run after an answer. */
function forDesigner(entries: readonly ActionEntry[], designer: string): ActionEntry[] {
  return entries.flatMap((entry): ActionEntry[] => {
    if (isBlock(entry)) return [{ ...entry, actions: forDesigner(entry.actions, designer) }]
    return judgeEnv('subType' in entry ? entry.subType : entry.type, designer) ? [entry] : []
  })
}

/** The copies that still make sense on this page. */
export const copiesFor = (copies: readonly CopiedAction[], place: CopyPlace) =>
  copies.filter(copy => {
    if (Array.isArray(copy.action) || isBlock(copy.action)) return true
    return Boolean(forDesigner([copy.action], place.designer).length) && fits(copy.action, copy, place)
  })

/** What a copy adds: actions of its own, without what this designer cannot offer. */
export function pasted({ action }: CopiedAction, designer: string): ActionEntry[] {
  const entries = forDesigner(copyOf(Array.isArray(action) ? action : [action]), designer)
  for (const entry of entries) {
    if (isBlock(entry)) continue
    if (entry.type === 'setInterface' && entry.returnActions)
      entry.returnActions = {
        success: forDesigner(entry.returnActions.success ?? [], designer),
        fail: forDesigner(entry.returnActions.fail ?? [], designer),
      }
    if (entry.type === 'setSystemAction' && entry.subType === 'confirm')
      for (const answer of [entry.params.ok, entry.params.cancel])
        answer.actions = forDesigner(answer.actions ?? [], designer)
  }
  return entries
}
