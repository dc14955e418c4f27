import type { ComponentNode } from '../records/nodes'
import { collectComponents, collectContainers } from './nodes'

const inCards = [
  'layout',
  'divide-line',
  'card-list',
  'timeselect',
  'datetime',
  'select',
  'radio',
  'checkbox',
  'number',
  'switch',
  'input',
  'textarea',
  'rate',
]
const inCalendars = ['layout', 'divide-line', 'card-list', 'number']

type Rule = (node: ComponentNode) => boolean

const holds = (rule: Rule) => (node: ComponentNode) =>
  [...collectContainers([node]), ...collectComponents([node])].some(
    inner => inner.compAttr.uid !== node.compAttr.uid && rule(inner),
  )

/** What designers may not drop into cards, or into the days of a calendar. */
export const isUnsupportedInCardList: Rule = ({ type, compName }) =>
  compName === 'menu' || (type !== 'base' && !inCards.includes(compName))
export const isUnsupportedInCalendar: Rule = ({ type, compName }) =>
  type !== 'base' && !inCalendars.includes(compName)
export const hasUnsupportedInCardList = holds(isUnsupportedInCardList)
export const hasUnsupportedInCalendar = holds(isUnsupportedInCalendar)

/** The reason why a component can't be placed in cards. Undefined if it can. */
export function refusedInCards(node: ComponentNode): string | undefined {
  if (isUnsupportedInCardList(node)) return '当前组件不支持拖入卡片列表组件'
  return hasUnsupportedInCardList(node) ? '当前组件内部存在不支持拖入卡片列表的组件' : undefined
}

/** The same for the days of a calendar. */
export const refusedInCalendars = (node: ComponentNode): string | undefined =>
  isUnsupportedInCalendar(node) || hasUnsupportedInCalendar(node) ? '当前组件不支持拖入日历组件' : undefined
