/*
 * Describes the QR code for the designer, with the states of a component without input and the
 * usual pointer events.
 */
import {
  firstMissing,
  pointerEvents,
  titleText,
  viewStates,
  type ComponentDefinition,
} from '../../definition'

export default {
  title: '二维码',
  icon: 'qrcode',
  group: '基础组件',
  defaults: {
    showLabel: false,
    layoutMode: 'vertical',
    value: '',
    width: 160,
    minWidth: 50,
    maxWidth: 300,
    foregroundColor: '#000000',
    backgroundColor: '#ffffff',
    download: false,
  },
  states: viewStates,
  events: pointerEvents,
  texts: node => [titleText(node)],
  // The title is the one required setting, so an empty `value` does not prevent saving.
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
