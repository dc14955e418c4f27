/*
 * Describes the tab container. Its data, texts and check are all derived from the current
 * tabOptions.
 */
import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'
import { partTitlesFault } from '../partTitles'
import type { Tab } from './useTabs'

/**
 * The smallest height that the check accepts: 49 fails, 50 passes.
 */
export const leastHeight = 50

export default {
  title: '标签容器',
  icon: 'credit-card',
  group: '布局组件',
  fresh: { currentTabKey: '1', defaultTabKey: '1' },
  states: viewStates,
  events: ['click', 'mouseenter', 'mouseleave'],
  // Each tab adds a row for its badge under its own key, so three tabs give five rows.
  data: ({ compAttr }) => [
    { code: 'current-tab-index', label: '当前标签序号', dataType: 'INTEGER' },
    { code: 'tab-count', label: '标签数量', dataType: 'INTEGER', disabledSetValue: true },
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
    const { hasMinHeight, minHeight, tabOptions } = node.compAttr
    // The height counts only while the switch is '1'. With '0', a stored 30 is accepted.
    if (hasMinHeight === '1' && minHeight < leastHeight) return `最小高度不能小于 ${leastHeight}px`
    // Missing or repeated tab titles are reported before anything that firstMissing finds.
    return partTitlesFault(tabOptions, '子卡片标题') ?? firstMissing(node, [])
  },
} satisfies ComponentDefinition
