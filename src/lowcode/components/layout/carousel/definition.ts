/*
 * Describes the carousel to the designer: its states, events, data, texts and drop rule.
 */
import type { InterfaceBinding } from '../../../records/lists'
import { refusedInCards } from '../../../values/cardListRules'
import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'
import { recordsRow, replyFields } from '../../itemFields'

export default {
  title: '轮播',
  icon: 'picture',
  group: '布局组件',
  states: [...viewStates, { code: 'refresh', label: '刷新' }],
  events: ['click'],
  // Without childList, the rest of compAttr is the interface binding. The first child list serves
  // as the template, and on equal codes the reply's fields win over those of its components.
  data: ({ compAttr: { childList = [], ...binding } }) => [
    recordsRow('data', '全部数据', childList[0], replyFields(binding)),
  ],
  texts(node) {
    const { returnActions } = node.compAttr as InterfaceBinding
    return [titleText(node), ...(returnActions ? [{ path: '接口绑定', returnActions }] : [])]
  },
  drop: dropped => refusedInCards(dropped) && '当前组件不支持拖入轮播组件',
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
