import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'
import type { Tab } from './useTabs'

export default {
  title: '标签容器',
  icon: 'credit-card',
  group: '布局组件',
  defaults: {
    tabOptions: [{ code: 1, key: '1', label: '标签1', value: '1' }],
    currentTabKey: '1',
    defaultTabKey: '1',
    tabPosition: 'top-left',
    cornerType: '1',
    childList: [[]],
    childListAttr: [
      {
        boxOptions: { height: 'auto', width: 'auto' },
        flexOptions: {
          'align-items': 'stretch',
          'flex-direction': 'column',
          'flex-wrap': 'nowrap',
          'justify-content': 'flex-start',
        },
      },
    ],
    typeVal: '1',
    hasMinHeight: '1',
    minHeight: 50,
    width: '100',
  },
  states: viewStates,
  events: ['click', 'mouseenter', 'mouseleave'],
  data: ({ compAttr }) => [
    { code: 'current-tab-index', label: '当前标签序号', dataType: 'INTEGER' },
    { code: 'tab-count', label: '标签数量', dataType: 'INTEGER' },
    ...((compAttr.tabOptions ?? []) as Tab[]).map(tab => ({
      code: tab.key,
      label: `${tab.labelI18n?.zhCn || tab.label}-角标`,
      dataType: 'INTEGER',
    })),
  ],
  texts: node => [
    titleText(node),
    ...((node.compAttr.tabOptions ?? []) as Tab[]).map(tab => ({
      path: `标签设置-${tab.labelI18n?.zhCn || tab.label}`,
      owner: tab,
      key: 'label',
    })),
  ],
  check(node) {
    const labels = ((node.compAttr.tabOptions ?? []) as Tab[]).map(tab => tab.labelI18n?.zhCn || tab.label)
    return firstMissing(node, [['标签名称', labels.every(Boolean)]])
  },
} satisfies ComponentDefinition
