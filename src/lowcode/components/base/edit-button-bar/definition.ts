/*
 * Describes the button bar for the designer; its texts are the bar's title followed by the texts
 * and actions of each button, in stored order.
 */
import type { ActionEvent } from '../../../records/actions'
import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'

interface BarButton {
  name: string
  nameI18n?: { zhCn: string }
  required?: boolean
  bindingEvents?: ActionEvent[]
}

export default {
  title: '功能按钮',
  icon: 'control',
  group: '基础组件',
  hasOwnFont: true,
  states: viewStates,
  events: [],
  texts: node => [
    titleText(node),
    ...((node.compAttr.buttons ?? []) as BarButton[]).flatMap(button => {
      // The Chinese name wins over the plain one. A required button 保存 gives "功能按钮-保存" and, for
      // its question, "功能按钮-保存-确认框文案".
      const path = `功能按钮-${button.nameI18n?.zhCn || button.name}`
      return [
        { path, owner: button, key: 'name' },
        ...(button.required ? [{ path: `${path}-确认框文案`, owner: button, key: 'requiredText' }] : []),
        { path, events: button.bindingEvents ?? [] },
      ]
    }),
  ],
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
