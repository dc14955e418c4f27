/*
 * Builds a demonstration page with one labelled button per sample action, and a desktop variant
 * that adds hover-reactive covers above the same content. The action records are plain data: they
 * are gathered in the samples table, and content() turns that table into buttons. Many samples
 * meet in the page variable count, which they set, calculate with, test, log or hand back. Its id
 * therefore has to agree between the variable list, the action records, the text tags and the
 * embedded script. Both pages use the same settings and rest objects, while content() is called
 * once for each.
 */
import type { ActionConfig, ActionEntry, ActionOf } from '../../../../src/lowcode/records/actions'
import type { ComponentNode } from '../../../../src/lowcode/records/nodes'
import {
  api,
  button,
  columns,
  fixed,
  from,
  openPage,
  page,
  pageVariable,
  picture,
  reply,
  set,
  soft,
  system,
  text,
  tip,
  to,
  variable,
  when,
  words,
} from '../build'
import { books } from '../books'
import { pageIds } from '../pageIds'
import { procdefs } from '../workflows'
import { onDesktop } from './more'

/**
 * Spreading an undefined params adds no key, so pageAction('refresh') yields just type and
 * subType.
 */
const pageAction = (subType: string, params?: object): ActionEntry => ({
  type: 'setSystemAction',
  subType,
  ...(params && { params }),
})

/**
 * Asks for the count with left 0 and inCircle false, then writes data.count of the reply over the
 * page variable count. A failed call leaves count as it was and shows the tip instead.
 */
const countBooks: ActionEntry = {
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('get', 'book/count'),
  inputParams: { query: [fixed('left', '0', 'INTEGER'), fixed('inCircle', 'false', 'LOGICAL')] },
  outputParams: [],
  returnActions: {
    success: [set(to([variable, 'count'], [reply, 'data', 'count']))],
    fail: [tip('这本书刚刚借完了', 'info')],
  },
}

/**
 * The assignment sits inside ok.actions, so count becomes 0 after confirmation; cancel carries an
 * empty list and changes nothing.
 */
const ask = pageAction('confirm', {
  type: 'warning',
  title: '清零',
  titleI18n: text('清零'),
  content: '确定执行该操作？',
  contentI18n: text('确定执行该操作？'),
  showCancel: true,
  ok: { text: '确定', actions: [set(fixed([variable, 'count'], 0, 'INTEGER'))] },
  cancel: { text: '取消', actions: [] },
})

/**
 * The expression and the value in refrenceVars must hold the identical string, since that is how
 * the entry describes the operand; one constant keeps them equal.
 */
const reference = '@variable##v3$count##'
/**
 * Works on count and writes back to count: from the starting value 3 the result is (3 + 1) * 2 =
 * 8, and a second click gives 18.
 */
const double: ActionOf<'setCalculate'> = {
  type: 'setCalculate',
  params: {
    target: [variable, 'count'],
    calculate: {
      assignmentExpression: `Add(${reference}, 1) * 2`,
      assignmentExpressionName: 'Add(count, 1) * 2',
      formula: 'Add(v3$count, 1) * 2',
      refrenceVars: [
        {
          value: reference,
          label: 'count',
          code: [variable, 'count'],
          dataName: 'v3$count',
          dataType: 'INTEGER',
        },
      ],
      targetVar: { code: 'count', dataType: 'INTEGER' },
    },
  },
}

/**
 * The exclamation mark is a compile-time assertion, so procdefs must have a first entry. Both
 * workflow samples use it, one whole and one spread into params.
 */
const wish = procdefs[0]!
/**
 * Without a path, as for taskList, bindInfo is an empty array rather than an interface record.
 */
const scheme = (subType: 'import' | 'export' | 'taskList', path?: string): ActionEntry => ({
  type: 'setImExport',
  subType,
  params: { bindInfo: path ? api('post', path) : [], inputParams: {}, strategy: 1 },
})

/**
 * actionFunc has to match the function name declared in the script text below, and params is JSON
 * in a string, not an object.
 */
const callScript: ActionEntry = {
  type: 'setCustomCode',
  event: {
    actionData: [
      { eventType: 'click', actions: [{ actionFunc: 'addOne', actionName: 'addOne', params: '{}' }] },
    ],
  },
}
/**
 * The script is text handed to the page, so the type checker does not look inside it. The ?? falls
 * back to defaultValue while value is null or undefined but keeps a 0, so a click after a reset
 * gives 1. Number() makes the + an addition even if the stored value is a string.
 */
const script = `/** Adds one to the counter. */
function addOne(params, { varMap, setVarMap }) {
  const { value, defaultValue } = varMap.variableConfig.find(({ id }) => id === 'count')
  setVarMap({ list: 'variableConfig', id: 'count', value: Number(value ?? defaultValue) + 1 })
}`

/** An action of every type, each behind a button. */
const samples: [name: string, ...actions: ActionEntry[]][] = [
  ['赋值', set(fixed([variable, 'count'], 5, 'INTEGER'))],
  ['隐藏说明', { type: 'setView', target: 'actions-note', value: 'hide' }],
  ['显示说明', { type: 'setView', target: 'actions-note', value: 'show' }],
  ['提示', tip(`刚刚打开了《{${variable},title,书名}》`)],
  ['统计借完的书', countBooks],
  ['清零', ask],
  ['加一再加倍', double],
  ['运行脚本', callScript],
  [
    '大于五才提示',
    {
      conditionGroup: when([[variable, 'count'], 'lte', 5, 'INTEGER']),
      index: 1,
      actions: [tip('数字还不够大', 'info'), { type: 'stopActions' }],
    },
    tip('数字大于五'),
  ],
  ['打印', { type: 'setLog', params: { target: [variable, 'count'], sign: '计数' } }],
  ['打开页面', openPage(pageIds.wish, 1)],
  ['打开链接', pageAction('jumpLink', { targetPage: '/demo/layouts', jumpWay: 2 })],
  ['刷新页面', pageAction('refresh')],
  ['校验', pageAction('validate'), tip('校验通过')],
  ['发起荐书', { type: 'setWorkflow', workflowInfo: wish }],
  [
    '直接荐书',
    {
      type: 'setWorkfSubmit',
      params: { ...wish, inputParams: [fixed('category', '文学', 'RADIO')] },
    },
  ],
  ['导入书单', scheme('import', 'loan/import')],
  ['导出借阅', scheme('export', 'loan/export')],
  ['任务队列', scheme('taskList')],
  ['回传', pageAction('setReturn')],
  ['关闭', pageAction('closePage')],
]

/**
 * A function, so each page gets node objects of its own. Button ids come from the position in
 * samples, so inserting a row renumbers those after it. The id actions-note is also the target of
 * the hide and show samples and must change together with them.
 */
const content = (): ComponentNode[] => [
  words('actions-count', `计数：{${variable},count,计数}`, { size: 17, weight: 600, padding: [16, 16, 4] }),
  words('actions-note', `{${system},fullName,姓名}，每个按钮执行一种活动`, {
    size: 13,
    color: soft,
    padding: [0, 16, 12],
  }),
  columns(
    'actions-buttons',
    [
      samples.map(([name, ...actions], index) =>
        button(`action-${index}`, name, actions, { width: 4, padding: [4] }, { type: 'contracted' }),
      ),
    ],
    { padding: [0, 12, 16] },
    { typeVal: '无分栏' },
  ),
]

/**
 * The page starts with count 3 and the first book's title, so books must not be empty.
 * returnParams names count as the value the page hands back.
 */
const settings = {
  variableConfig: [pageVariable('count', 3), pageVariable('title', books[0]!.title, 'SHORT_TEXT')],
  returnParams: [from('count', [variable, 'count'], 'INTEGER')],
}
/**
 * Offers the same assignment as the confirmed reset under the event type resetCount, without the
 * question first.
 */
const customEvent: ActionConfig = {
  type: 'setCustomPageEvent',
  params: {
    eventName: '从外部清零',
    eventType: 'resetCount',
    actions: [set(fixed([variable, 'count'], 0, 'INTEGER'))],
  },
}
const rest = {
  pageActions: script,
  pageEvents: [{ eventType: 'pageCustom', eventName: '页面自定义事件', actions: [customEvent] }],
}

export const actionsPage = page(pageIds.actions, '动作一览', content(), settings, rest)

/** A cover that enlarges the one beside it, and colours the words below, while the pointer is over it. */
const covers = (): ComponentNode => {
  // Baseline with every effect off. Each hover action spreads it first and then overrides what it
  // needs; with the spread last, the overrides would be lost.
  const look = {
    scale: 'not',
    bg: 'not',
    background: '',
    shadow: 'not',
    fontColor: 'not',
    color: '',
  } as const
  // Indexes 0 and 1 are used below, so books needs at least two entries.
  const cover = (index: number) => `/files/books/${books[index]!.id}`
  // Kept in a constant because the hover actions are attached after the picture is built.
  const first = picture('cover-first', cover(0), { height: 120, round: 4 }, { label: '左边的封面' })
  first.actionModel = {
    actionData: [
      {
        eventType: 'hover',
        eventName: 'Hover样式',
        actions: [
          { type: 'setHover', params: { target: 'cover-second', options: { ...look, scale: 'enlarge' } } },
          {
            type: 'setHover',
            params: { target: 'covers-note', options: { ...look, fontColor: 'show', color: '#246ac3' } },
          },
        ],
      },
    ],
  }
  // The ids cover-second and covers-note are the targets named in the hover actions above.
  return columns(
    'covers',
    [
      [first],
      [picture('cover-second', cover(1), { height: 120, round: 4 }, { label: '右边的封面' })],
      [words('covers-note', '指向左边的封面试试', { size: 13, color: soft, padding: [12] })],
    ],
    { padding: [16] },
  )
}

/**
 * onDesktop is mapped over the top-level nodes, with the covers placed ahead of the shared
 * content.
 */
export const actionsAtDeskPage = page(
  pageIds.actionsAtDesk,
  '动作一览（桌面）',
  [covers(), ...content()].map(onDesktop),
  settings,
  rest,
)
