/*
 * Describes the dynamic page for the designer; besides showing and hiding, actions can switch its
 * page.
 */
import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'

export default {
  title: '动态页面',
  icon: 'file',
  group: '基础组件',
  states: [...viewStates, { code: 'switchPage', label: '切换页面' }],
  events: [],
  texts: node => [titleText(node)],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
