/*
 * Describes the text component for the designer; a new one starts with sample text and may break
 * lines.
 */
import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '文本',
  icon: 'font-size',
  group: '基础组件',
  fresh: { value: '文本内容', newLine: true },
  states: viewStates,
  events: pointerEvents,
  texts: node => [
    titleText(node),
    { path: '文本内容', owner: node.compAttr, key: 'value' },
    { path: '提示文本', owner: node.compAttr, key: 'placeholder' },
  ],
  // Asks for the title alone, so an empty text can be saved.
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
