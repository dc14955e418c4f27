/*
 * Describes the title bar layout: starting attributes, states, events and editable texts. The
 * check hands firstMissing an empty list, so no extra settings are demanded.
 */
import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '标题栏布局',
  icon: 'credit-card',
  group: '布局组件',
  fresh: { titleType: 'left', titleText: '标题' },
  states: viewStates,
  events: pointerEvents,
  texts: node => [titleText(node), { path: '标题栏文本', owner: node.compAttr, key: 'titleText' }],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
