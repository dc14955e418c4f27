/*
 * Describes the titled layout, which starts with its title shown and a minimum height of 50
 * switched on.
 */
import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '标题布局',
  icon: 'profile',
  group: '布局组件',
  fresh: { showTitle: '1', hasMinHeight: '1', minHeight: 50 },
  states: viewStates,
  events: pointerEvents,
  texts: node => [titleText(node)],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
