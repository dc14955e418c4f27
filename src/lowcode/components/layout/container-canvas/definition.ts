import { firstMissing, type ComponentDefinition } from '../../definition'

/** Contains the blocks of a personal page. It has no panel, because the designer shows the grid instead. */
export default {
  title: '容器画布',
  icon: 'appstore',
  group: '布局组件',
  states: [],
  events: [],
  texts: () => [],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
