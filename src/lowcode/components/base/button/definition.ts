import { firstMissing, viewStates, type ComponentDefinition } from '../../definition'
import { blockTypes } from './blockTypes'

export default {
  title: '按钮',
  icon: 'border',
  group: '基础组件',
  hasOwnFont: true,
  fresh: {
    type: 'fashion',
    bindingEvents: [{ eventName: '点击事件', eventType: 'click', actions: [] }],
    requiredText: '确定执行该操作？',
  },
  states: [...viewStates, { code: 'edit', label: '可用' }, { code: 'disabled', label: '禁用' }],
  // No `click` here: the button runs its `bindingEvents` instead.
  events: ['mouseenter', 'mouseleave', 'hover'],
  data: () => [
    { code: 'buttonText', label: '按钮文本', dataType: 'SHORT_TEXT' },
    { code: 'buttonStatus', label: '按钮状态', dataType: 'SHORT_TEXT' },
    { code: 'buttonType', label: '按钮类型', dataType: 'SHORT_TEXT' },
  ],
  texts: ({ compAttr }) => [
    { path: '按钮文本', owner: compAttr, key: 'text' },
    ...(compAttr.required ? [{ path: '确认框文案', owner: compAttr, key: 'requiredText' }] : []),
    { path: '按钮事件', events: compAttr.bindingEvents ?? [] },
  ],
  check(node) {
    const { text, textI18n, bindingEvents, required, requiredText, size, type, ...sizes } = node.compAttr
    const isOwnSize = size === 'custom'
    const isFree = isOwnSize && !blockTypes.includes(type)
    return firstMissing(node, [
      ['按钮文本', textI18n ? textI18n.zhCn : text],
      ['按钮事件', bindingEvents?.[0]?.actions?.length],
      ['确认框文案', !required || requiredText !== ''],
      ['自定义宽', !isFree || sizes.btnWidth],
      ['自定义高', !isOwnSize || sizes.btnHeight],
      ['自定义圆角', !isFree || String(sizes.btnBorderRadius ?? '')],
    ])
  },
} satisfies ComponentDefinition
