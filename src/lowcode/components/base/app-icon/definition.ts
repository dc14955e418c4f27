import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '图标',
  icon: 'smile',
  group: '基础组件',
  states: [...viewStates, { code: 'changeIcon', label: '更换图标' }],
  events: pointerEvents,
  texts: node => [titleText(node)],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
