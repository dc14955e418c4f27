/*
 * Describes the card list: the states actions can set, its events, the data it offers, its texts
 * and actions, and the settings it needs. Data, texts and checks are worked out from the node's
 * current attributes at each call, so they follow changes to the binding and the swipe buttons.
 */
import type { CardListAttr, SwipeOperator } from '../../../records/lists'
import { refusedInCards } from '../../../values/cardListRules'
import { findsList } from '../../../values/replyFields'
import {
  firstMissing,
  titleText,
  viewStates,
  type ActionPlace,
  type ComponentDefinition,
  type TextPlace,
} from '../../definition'
import { recordsRow, replyFields } from '../../itemFields'

/**
 * Gives two places per swipe button, its name and its actions, and a third for the confirmation
 * text only if confirmation is required. A button without a Chinese name gets a path that ends in
 * the hyphen.
 */
function swipeTexts(operator: SwipeOperator): (TextPlace | ActionPlace)[] {
  const path = `左滑操作按钮-${operator.nameI18n?.zhCn ?? ''}`
  return [
    { path: `${path}-功能名称`, owner: operator, key: 'name' },
    { path, events: operator.bindingInfo },
    ...(operator.required ? [{ path: `${path}-确认框文案`, owner: operator, key: 'requiredText' }] : []),
  ]
}

export default {
  title: '卡片列表',
  icon: 'unordered-list',
  group: '数据组件',
  fresh: { openInterfaceBind: true, xMargin: '0', yMargin: '0' },
  states: [
    ...viewStates,
    { code: 'refresh', label: '刷新当前页' },
    { code: 'refreshAll', label: '刷新列表' },
    { code: 'checkAll', label: '全选' },
    { code: 'cancelCheckAll', label: '取消全选' },
    { code: 'switchToCheckMode', label: '切换为选择模式' },
    { code: 'switchToNoCheckMode', label: '切换为非选择模式' },
  ],
  events: ['click'],
  phoneEvents: [
    'cardSingleBeforelSelect',
    'cardSingleSelected',
    'cardMultiSelected',
    'cardMultiCancelSelected',
  ],
  recordEvents: ['cardSingleBeforelSelect', 'cardSingleSelected'],
  // The binding is every attribute except childList. Loaded and selected rows are described from
  // the same first column and reply fields, so both offer the same fields.
  data: ({ compAttr: { childList = [], ...binding } }) => [
    recordsRow('data', '全部数据', childList[0], replyFields(binding)),
    { code: 'selectedRowKeys', label: '勾选项的id集合', dataType: 'SHORT_TEXT' },
    recordsRow('selectedRows', '已选数据', childList[0], replyFields(binding)),
    { code: 'totalDataLength', label: '数据总条数', dataType: 'INTEGER' },
    { code: 'loadedDataLength', label: '已加载数据条数', dataType: 'INTEGER' },
    { code: 'selectedDataLength', label: '已选条数', dataType: 'INTEGER' },
  ],
  texts(node) {
    const { returnActions, bindingInfo, itemSwipeLeftOperatorConfig = [] } = node.compAttr as CardListAttr
    return [
      titleText(node),
      { path: '标签名称', owner: node.compAttr, key: 'viewMoreTagName' },
      ...(returnActions ? [{ path: '接口绑定', returnActions }] : []),
      ...(bindingInfo ? [{ path: '', events: bindingInfo }] : []),
      ...itemSwipeLeftOperatorConfig.flatMap(swipeTexts),
    ]
  },
  drop: refusedInCards,
  check(node) {
    const { openInterfaceBind, interfaceInfo, colLength, hasViewMore, viewMoreTagNameI18n } =
      node.compAttr as CardListAttr
    // Each pair is a label and a condition that is truthy when met. Without openInterfaceBind the
    // first two are met at once; with it, an empty interfaceInfo gives 0 keys and fails.
    return firstMissing(node, [
      ['接口绑定', !openInterfaceBind || Object.keys(interfaceInfo ?? {}).length],
      ['列表数据', !openInterfaceBind || findsList(node.compAttr as CardListAttr)],
      ['每行显示卡片数量', colLength],
      ['标签名称', !hasViewMore || viewMoreTagNameI18n?.zhCn],
    ])
  },
} satisfies ComponentDefinition
