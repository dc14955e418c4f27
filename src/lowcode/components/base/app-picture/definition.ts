import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '图片',
  icon: 'picture',
  group: '基础组件',
  states: viewStates,
  events: pointerEvents,
  fresh: { canPreview: false },
  texts: node => [titleText(node)],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
