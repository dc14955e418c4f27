/*
 * Describes the column layout: title, states, pointer events and its title text. The tab version
 * spreads this object too.
 */
import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '分栏布局',
  icon: 'layout',
  group: '布局组件',
  fresh: { minHeight: 50 },
  states: viewStates,
  events: pointerEvents,
  texts: node => [titleText(node)],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
