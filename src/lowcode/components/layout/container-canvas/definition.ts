import { firstMissing, type ComponentDefinition } from '../../definition'

/** Holds the blocks of a personal page. The designer shows the grid itself in place of a panel. */
export default {
  title: '容器画布',
  icon: 'appstore',
  group: '布局组件',
  states: [],
  events: [],
  texts: () => [],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
