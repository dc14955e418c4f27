/*
 * Describes the progress bar for the designer and checks its colour before saving.
 */
import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '进度条',
  icon: 'dash',
  group: '基础组件',
  fresh: { strokeColor: '#1890FF', circleWidth: 40, showLabel: true },
  states: viewStates,
  events: pointerEvents,
  texts: node => [titleText(node)],
  check(node) {
    const { strokeColor = '' } = node.compAttr
    // An empty colour is allowed. "#18f" and "#1890FF" pass; "#1890" with four digits and names
    // such as "red" do not.
    const isColour = !strokeColor || /^#([\da-f]{3}|[\da-f]{6}|[\da-f]{8})$/i.test(strokeColor)
    // A missing title is reported before a wrong colour.
    return firstMissing(node, []) ?? (isColour ? undefined : '进度条组件颜色值不正确')
  },
} satisfies ComponentDefinition
