/*
 * Describes the positioned container. The floating container spreads this object, so changes here
 * reach it too, except title and icon.
 */
import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '定位容器',
  icon: 'border-outer',
  group: '布局组件',
  states: viewStates,
  events: pointerEvents,
  texts: node => [titleText(node)],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
