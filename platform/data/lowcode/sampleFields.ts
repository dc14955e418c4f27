/*
 * Lists the input components of the sample page, grouped into texts, choices, dates, a repeated
 * card, tabs and a menu, with two buttons that validate at the end. The groups are tied together
 * by uid: the last day takes its lower bound from field-first, and the button free-name hides
 * field-name, field-needs and readers before it validates. Those three hold all the fields made
 * with needed, so a new required field elsewhere would also have to be hidden there for that
 * button to keep its promise. The list is built once at load and spread into the larger page.
 */
import type { ComponentNode } from '../../../src/lowcode/records/nodes'
import { compNames } from '../../../src/lowcode/records/nodes'
import {
  api,
  button,
  cards,
  columns,
  field,
  loopItem,
  needed,
  node,
  notBefore,
  onClick,
  tip,
  words,
} from './build'

/**
 * Shared by the three groups of columns and the repeated cards. The bottom padding is 4 where the
 * other sides have 16, unlike the band of the same name on the larger sheet, so the two are not
 * interchangeable.
 */
const plain = { ground: '#fff', margin: [0, 0, 8], padding: [16, 16, 4] }
/**
 * The validation stands before the tip because the message 校验通过 reports its outcome; the other way
 * round it would be shown before anything was checked. The button is a constant of its own and
 * goes last in the list, below the fields it concerns and after the button that hides some of
 * them.
 */
const check: ComponentNode = button(
  'check-fields',
  '校验',
  [{ type: 'setSystemAction', subType: 'validate' }, tip('校验通过')],
  { padding: [0, 16, 16] },
  { type: 'contracted' },
)

/**
 * The key is what a field holds and the value is what the reader sees. A default therefore names a
 * key: the radio field starts on 'easy' and shows 轻松.
 */
const levels = [
  { key: 'easy', value: '轻松' },
  { key: 'deep', value: '深入' },
]
/**
 * Used by both checkbox fields, the block of boxes and the one in select mode. Each has a
 * MAX_CHOOSE of 2, so with three options ticking all of them breaks the rule. Cutting the list to
 * two would leave that rule with nothing to catch.
 */
const needs = [
  { key: 'room', value: '场地' },
  { key: 'screen', value: '投影' },
  { key: 'tea', value: '茶水' },
]
/**
 * Fifteen rooms, numbered from 301: index 0 gives the key '301' with the label 301 室, and index 14
 * gives '315'. The keys are strings, like those of the other option lists.
 */
const rooms = Array.from({ length: 15 }, (_, index) => ({
  key: String(301 + index),
  value: `${301 + index} 室`,
}))

/**
 * Marks nodes with the tab they belong to. The tabs component gets all its children in one flat
 * list, and tabKey is what tells them apart, so it has to equal a key of tabOptions, which are the
 * strings '1' to '3'. The node and its compAttr are copied before the key is added, so the other
 * attributes stay and the node passed in is not changed. Only the nodes passed in are marked, not
 * what lies inside them: onTab('3', …) with the bar and the circle returns two nodes, both with
 * tabKey '3'.
 */
const onTab = (tabKey: string, ...nodes: ComponentNode[]) =>
  nodes.map(one => ({ ...one, compAttr: { ...one.compAttr, tabKey } }))

/** Every field, in each of its states. */
export const everyField: ComponentNode[] = [
  columns(
    'texts',
    [
      [
        field(compNames.textInput, 'field-name', '读书会名称', {
          ...needed('请填写名称'),
          help: '2 到 20 个字',
          rules: [
            { type: 'MIN_LENGTH', value: '2', message: '至少 2 个字' },
            { type: 'MAX_LENGTH', value: '20', message: '最多 20 个字' },
          ],
        }),
        field(compNames.textInput, 'field-phone', '联系电话', {
          helpInfo: { type: 'right', text: '只有组织者看得到。\n报名的人不会看到。' },
          rules: [{ type: 'REGEXP', value: '^1\\d{10}$', message: '手机号格式不正确' }],
        }),
        field(compNames.textInput, 'field-search', '搜索', {
          inputType: 'search',
          showLabel: false,
          help: '搜索',
        }),
        field(compNames.textArea, 'field-plan', '说明', {
          rowCount: 2,
          maxRowCount: 6,
          helpInfo: { type: 'bottom', text: '写给参加的人' },
          rules: [{ type: 'MAX_LENGTH', value: '200', message: '最多 200 个字' }],
        }),
        field(compNames.textInput, 'field-beside', '地点', {
          layoutMode: 'horizinal',
          defaultValue: '三楼图书角',
        }),
        field(compNames.textInput, 'field-locked', '不可编辑', { editType: 'disabled' }),
        field(compNames.textInput, 'field-read', '只读', { editType: 'showText' }),
      ],
    ],
    plain,
  ),
  columns(
    'choices',
    [
      [
        field(compNames.radio, 'field-level', '难度', {
          options: levels,
          defaultValue: 'easy',
        }),
        field(compNames.checkbox, 'field-needs', '需要准备', {
          ...needed('请至少选一项'),
          options: needs,
          layout: 'block',
          rules: [{ type: 'MAX_CHOOSE', value: '2', message: '最多选两项' }],
        }),
        field(compNames.select, 'field-room', '房间', { options: rooms }),
        field(compNames.checkbox, 'field-tags', '标签', {
          checkMode: 'select',
          options: needs,
          rules: [{ type: 'MAX_CHOOSE', value: '2', message: '' }],
        }),
        field(compNames.switch, 'field-open', '对外开放', {}),
        field(compNames.switch, 'field-tick', '需要报名', {
          styleSwitch: 3,
          defaultValue: true,
        }),
        field(compNames.number, 'field-seats', '人数', {
          isShowStep: '1',
          unit: 'person',
          rules: [
            { type: 'MIN_VALUE', value: '2', message: '至少 2 人' },
            { type: 'MAX_VALUE', value: '30', message: '最多 30 人' },
          ],
        }),
      ],
    ],
    plain,
  ),
  columns(
    'dates',
    [
      [
        field(compNames.date, 'field-first', '第一天', {
          defaultValue: 'currDate,3,d',
        }),
        field(compNames.date, 'field-last', '最后一天', {
          dateRange: notBefore('field-first'),
          rules: [{ type: 'MIN_DATE', message: '不能早于第一天' }],
        }),
        field(compNames.date, 'field-month', '月份', { timeformat: 1 }),
        field(compNames.date, 'field-year', '年份', { timeformat: 0 }),
        field(compNames.date, 'field-deadline', '报名截止', { timeformat: 3 }),
        field(compNames.time, 'field-time', '几点开始', { timeformat: 5 }),
      ],
    ],
    plain,
  ),
  cards(
    'readers',
    [
      words('reader', `{${loopItem},title,书名}`, { size: 15, padding: [0, 0, 8] }),
      field(compNames.textInput, 'reader-note', '读后一句', {
        ...needed('请写一句'),
        rules: [{ type: 'MAX_LENGTH', value: '10', message: '最多 10 个字' }],
      }),
    ],
    {
      interfaceInfo: api('get', 'book/list'),
      paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
      dataKeys: ['data', 'records'],
      tableTotalConfig: ['data', 'total'],
      pageStyle: 1,
      pageSize: 8,
    },
    plain,
  ),
  node(
    'layout',
    compNames.tabs,
    'every-tab',
    { ground: '#fff', padding: [0, 16], margin: [0, 0, 8] },
    {
      tabPosition: 'top-equidistribution',
      defaultTabKey: '1',
      tabOptions: ['短文', '评分', '进度'].map((label, index) => ({
        key: String(index + 1),
        label,
        isInitTab: !index,
      })),
      childList: [
        [
          ...onTab(
            '1',
            field(compNames.textInput, 'tab-note', '短文', {
              defaultValue: '好看',
            }),
          ),
          ...onTab('2', field(compNames.rate, 'tab-rate', '评分', { rateNumber: 5 })),
          ...onTab(
            '3',
            node('base', compNames.progress, 'tab-progress', { padding: [16, 0] }, { percent: 0.256 }),
            node(
              'base',
              compNames.progress,
              'tab-circle',
              { padding: [0, 0, 16] },
              { percent: 0.6, progressType: 'circle' },
            ),
          ),
        ],
      ],
      typeVal: '1',
    },
  ),
  node(
    'base',
    'menu',
    'every-menu',
    { ground: '#fff', margin: [0, 0, 8] },
    {
      menuList: [
        {
          key: 'a',
          title: '馆藏',
          icon: 'book',
          children: [{ key: 'b', title: '文学', children: [{ key: 'c', title: '小说' }] }],
        },
        { key: 'd', title: '读书会', bindingInfo: [onClick([tip('读书会')])] },
      ],
    },
  ),
  button(
    'free-name',
    '不填名称也通过',
    [
      { type: 'setView', target: 'field-name', value: 'hide' },
      { type: 'setView', target: 'field-needs', value: 'hide' },
      { type: 'setView', target: 'readers', value: 'hide' },
      { type: 'setSystemAction', subType: 'validate' },
      tip('校验通过'),
    ],
    { padding: [0, 16, 16] },
    { type: 'contracted' },
  ),
  check,
]
