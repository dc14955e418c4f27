/*
 * Describes the steps container: the attributes of a fresh one, its events with their data, its
 * texts and its check. One factory builds the back and next buttons, which the fresh steps use
 * directly and stepButtons returns as deep copies.
 */
import { stepsStaticI18n } from '../../../values/i18nRecords'
import { firstMissing, titleText, viewStates, type ComponentDefinition, type DataRow } from '../../definition'
import { partTitlesFault } from '../partTitles'
import type { Step } from './useSteps'

const button = (key: string, nameI18n: { zhCn: string; i18nKey: string }) => ({
  key,
  name: nameI18n.zhCn,
  nameI18n,
  events: [{ eventName: '点击事件', eventType: 'click', actions: [] }],
  required: false,
  requiredText: '确定执行该操作？',
  requiredTextI18n: { zhCn: '确定执行该操作？', i18nKey: 'lkh.1074028' },
  type: 'default',
  size: 'small',
  btnIcon: '',
  iconPosition: 'left',
  unfold: false,
})
const back = button('up-step', stepsStaticI18n.upStep)
/**
 * The type must follow the spread to replace 'default'. As back keeps 'default', isMainButton
 * highlights only this one of the two.
 */
const next = { ...button('down-step', stepsStaticI18n.nextStep), type: 'primary' }

/** Step numbers start at 1. */
const moveRows: DataRow[] = [
  { code: 'step1', label: '离开的步骤序号', dataType: 'INTEGER' },
  { code: 'step2', label: '进入的步骤序号', dataType: 'INTEGER' },
]

/** The default buttons of a new step. */
export const stepButtons = () => structuredClone([back, next])

/**
 * In fresh, currentTabKey must equal the key of a step, otherwise useSteps finds the index -1 and
 * shows no buttons.
 */
export default {
  title: '步骤容器',
  icon: 'ordered-list',
  group: '布局组件',
  fresh: {
    tabOptions: [
      { key: '1', code: 1, label: '步骤1', functions: [next] },
      { key: '2', code: 2, label: '步骤2', functions: [back, next] },
    ],
    currentTabKey: '1',
    hasMinHeight: '1',
    minHeight: 50,
  },
  states: viewStates,
  events: ['beforeStepChange', 'afterStepChange'],
  // Both events have the same rows: a tap that leads from the first step to the third gives step1
  // = 1 and step2 = 3.
  eventData: () => ({ beforeStepChange: moveRows, afterStepChange: moveRows }),
  texts: node => [
    titleText(node),
    ...((node.compAttr.tabOptions ?? []) as Step[]).flatMap(step => {
      // An empty Chinese text also falls back to the label, which ?? would not do.
      const name = step.labelI18n?.zhCn || step.label
      return [
        { path: `步骤设置-步骤名称-${name}`, owner: step, key: 'label' },
        ...(step.functions ?? []).flatMap(own => [
          { path: `步骤设置-步骤名称-${name}-功能${own.name}`, owner: own, key: 'name' },
          { path: `组件功能-所属步骤：${name}-功能设置-${own.name}`, events: own.events ?? [] },
          ...(own.required
            ? [{ path: `组件功能-功能设置-${own.name}-确认框文案`, owner: own, key: 'requiredText' }]
            : []),
        ]),
      ]
    }),
  ],
  // Titles are compared only if firstMissing finds nothing. Two steps with the same title give
  // '步骤名称不可重复'.
  check: node => firstMissing(node, []) ?? partTitlesFault(node.compAttr.tabOptions, '步骤名称'),
} satisfies ComponentDefinition
