/*
 * Builds the form that registers a reading circle in three steps, or changes an existing one. Two
 * tables map the names used by the service to component ids, and both loading and saving are
 * derived from them, so values travel the same route in each direction. When the page is created
 * it fetches the books on offer and, if an id was passed, the circle itself. The last step
 * validates, saves and then closes the page. The desktop version wraps a second copy of the form
 * and applies the given onDesktop to the inner nodes and to the wrapper.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import { compNames, type ComponentNode } from '../../../../src/lowcode/records/nodes'
import type { ParamRow } from '../../../../src/lowcode/records/params'
import {
  api,
  columns,
  component,
  field,
  from,
  needed,
  node,
  notBefore,
  openPage,
  page,
  parameter,
  text,
  tip,
  to,
  when,
  words,
} from '../build'
import { levels, needs } from '../circles'
import { pageIds } from '../pageIds'

/** What a circle has, by the component that holds it. */
const fields: Record<string, [uid: string, dataType: string, attrVals?: ParamRow['attrVals']]> = {
  number: ['circle-number', 'SHORT_TEXT'],
  name: ['circle-name', 'SHORT_TEXT'],
  copies: ['circle-copies', 'INTEGER'],
  bookId: ['circle-book', 'SHORT_TEXT'],
  level: ['circle-level', 'SHORT_TEXT'],
  needs: ['circle-needs', 'SHORT_TEXT'],
  first: ['circle-first', 'DATE', { format: 'YEAR_MONTH_DAY' }],
  last: ['circle-last', 'DATE', { format: 'YEAR_MONTH_DAY' }],
  time: ['circle-time', 'TIME', { format: 'HOUR_MINUTE' }],
  open: ['circle-open', 'LOGICAL'],
}
/** The same of each stage. */
const stageFields: Record<string, [uid: string, dataType: string, attrVals?: ParamRow['attrVals']]> = {
  goal: ['stage-goal', 'LONG_TEXT'],
  day: ['stage-day', 'DATE', { format: 'YEAR_MONTH_DAY' }],
}

/**
 * Describes one value read by path from the surrounding item. Loading uses it to put goal under
 * stage-goal, and saving uses it the other way round, reading formData and stage-goal into goal.
 */
const taken = (
  code: string,
  path: string[],
  dataType: string,
  attrVals?: ParamRow['attrVals'],
): ParamRow => ({
  code,
  dataType,
  attrVals,
  assignType: 2,
  rightValue: path,
})

/**
 * Runs when the page is created and again after each change of the number of copies. The reply
 * goes into the select's options attribute, not its value. The circle's id is sent along with the
 * number.
 */
const loadBooks: ActionEntry = {
  type: 'setInterface',
  interfaceInfo: api('get', 'circle/books'),
  inputParams: {
    query: [from('copies', [component, 'circle-copies'], 'INTEGER'), from('id', [parameter, 'id'])],
  },
  outputParams: [
    {
      code: [component, 'circle-book', 'attr:options'],
      dataType: 'ARRAY',
      assignType: 2,
      rightValue: ['data'],
    },
  ],
}

/** The circle that is to be changed, with each value where its field finds it. */
const loadCircle: ActionEntry = {
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('get', 'circle/one'),
  inputParams: { query: [from('id', [parameter, 'id'])] },
  outputParams: [
    ...Object.entries(fields).map(([name, [uid]]) => to([component, uid], ['data', name])),
    {
      code: [component, 'circle-plan', 'code'],
      dataType: 'ARRAY',
      assignType: 4,
      rightValue: ['data', 'stages'],
      children: [
        {
          code: 'item',
          dataType: 'OBJECT',
          rightValue: ['item'],
          children: [
            taken('name', ['name'], 'SHORT_TEXT'),
            {
              code: 'formData',
              dataType: 'OBJECT',
              children: Object.entries(stageFields).map(([name, [uid]]) => taken(uid, [name], 'INTEGER')),
            },
          ],
        },
      ],
    },
  ],
}

/**
 * The mirror image of loadCircle. Each entry of fields becomes a body parameter under its service
 * name, with the data type and format from the table, so first is read from circle-first as
 * YEAR_MONTH_DAY. Stages are flattened on the way: an item with a name and formData holding
 * stage-goal and stage-day is sent as name, goal and day. A new field needs an entry in the table
 * and a component with the same id.
 */
const save: ActionEntry = {
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('post', 'circle/save'),
  inputParams: {
    body: [
      from('id', [parameter, 'id']),
      ...Object.entries(fields).map(([name, [uid, dataType, attrVals]]): ParamRow => ({
        ...from(name, [component, uid], dataType),
        attrVals,
      })),
      {
        code: 'stages',
        dataType: 'ARRAY',
        assignType: 4,
        rightValue: [component, 'circle-plan', 'code'],
        children: [
          {
            code: 'item',
            dataType: 'OBJECT',
            rightValue: ['item'],
            children: [
              taken('name', ['name'], 'SHORT_TEXT'),
              ...Object.entries(stageFields).map(([name, [uid, dataType, attrVals]]) =>
                taken(name, ['formData', uid], dataType, attrVals),
              ),
            ],
          },
        ],
      },
    ],
  },
  returnActions: {
    success: [tip('读书会已登记'), { type: 'setSystemAction', subType: 'closePage' }],
    fail: [],
  },
}

/**
 * Placed ahead of whatever should depend on valid fields: it is the sole action of the next button
 * and precedes save on the submit button.
 */
const validate: ActionEntry = { type: 'setSystemAction', subType: 'validate' }
/**
 * The key tells the direction and the name is just the caption, which is why the submit button can
 * also be a down-step.
 */
const stepButton = (key: 'up-step' | 'down-step', name: string, ...actions: ActionEntry[]) => ({
  key,
  name,
  nameI18n: text(name),
  events: [{ eventType: 'click', eventName: '点击事件', actions }],
})
/**
 * Has no actions, so one can go back from a step whose fields are still incomplete.
 */
const back = stepButton('up-step', '上一步')
const next = stepButton('down-step', '下一步', validate)
/**
 * The key has to equal the tabKey given to the nodes of that step, and the first one is also named
 * as currentTabKey.
 */
const step = (key: string, label: string, ...functions: ReturnType<typeof stepButton>[]) => ({
  key,
  label,
  labelI18n: text(label),
  functions,
})

/** Puts a component on a step. */
const on = (tabKey: string, ...nodes: ComponentNode[]) =>
  nodes.map(one => ({ ...one, compAttr: { ...one.compAttr, tabKey } }))

/**
 * The rules work together: 2.5 lies within 1 to 4 but fails the pattern, which accepts digits
 * alone. Built once outside wholeForm so that the change event can be attached; both forms
 * therefore start from this same node, and on() copies it and its compAttr instead of altering
 * them.
 */
const copies = field(compNames.number, 'circle-copies', '需要几册', {
  ...needed('请填写需要的册数'),
  defaultValue: '1',
  rules: [
    { type: 'MIN_VALUE', value: '1', message: '至少 1 册' },
    { type: 'MAX_VALUE', value: '4', message: '最多 4 册' },
    { type: 'REGEXP', value: '^\\d+$', message: '请填写整数' },
  ],
})
// Books without enough copies are not offered.
copies.actionModel = { actionData: [{ eventType: 'change', actions: [loadBooks] }] }

/**
 * Returns a new steps node per call. All fields sit in one flat child list, and the tabKey added
 * by on() decides which step each belongs to. Ids beginning with circle- or stage- must match the
 * two tables at the top, or loading and saving miss the field. The last day is bounded by the
 * first in two ways: its range starts from circle-first, and a MIN_DATE rule carries the message.
 * Stage dates have the range alone.
 */
const wholeForm = (): ComponentNode[] => [
  node(
    'layout',
    compNames.steps,
    'circle-steps',
    { ground: '#fff', padding: [16, 16, 0] },
    {
      label: '登记读书会',
      currentTabKey: 'book',
      typeVal: '1',
      tabOptions: [
        step('book', '选书', next),
        step('days', '时间', back, next),
        step('plan', '计划', back, stepButton('down-step', '提交', validate, save)),
      ],
      childList: [
        [
          ...on(
            'book',
            field(compNames.textInput, 'circle-number', '编号', {
              editType: 'disabled',
              fieldDetail: { dataType: 'AUTO_NUMBER', attrVals: { fieldPath: 'reading.circle.number' } },
            }),
            field(compNames.textInput, 'circle-name', '读书会名称', {
              ...needed('请填写读书会名称'),
              rules: [
                { type: 'MIN_LENGTH', value: '2', message: '至少 2 个字' },
                { type: 'MAX_LENGTH', value: '20', message: '最多 20 个字' },
              ],
            }),
            copies,
            field(compNames.select, 'circle-book', '读哪一本', {
              ...needed('请选择要读的书'),
              helpInfo: { type: 'bottom', text: '只列出册数足够的书' },
              helpInfoI18n: { type: 'bottom', text: text('只列出册数足够的书') },
            }),
            field(compNames.radio, 'circle-level', '读法', {
              ...needed('请选择读法'),
              options: levels,
            }),
            field(compNames.checkbox, 'circle-needs', '需要准备', { options: needs }),
          ),
          ...on(
            'days',
            field(compNames.date, 'circle-first', '第一天', {
              ...needed('请选择第一天'),
              dateRange: {
                dateType: 'custom',
                startDate: { operator: '>=', valueType: 'fixed', fixedDate: 'currDate+0' },
              },
            }),
            field(compNames.date, 'circle-last', '最后一天', {
              ...needed('请选择最后一天'),
              dateRange: notBefore('circle-first'),
              rules: [{ type: 'MIN_DATE', message: '不能早于第一天' }],
            }),
            field(compNames.time, 'circle-time', '几点开始', {
              ...needed('请选择几点开始'),
              timeformat: 5,
            }),
            field(compNames.switch, 'circle-open', '欢迎其他同事参加', {
              defaultValue: true,
            }),
            words(
              'look-up',
              '去图书角看看',
              { size: 13, color: 'var(--accent)', padding: [0, 0, 16] },
              { click: [openPage(pageIds.books, 3)] },
            ),
          ),
          ...on(
            'plan',
            node(
              'layout',
              compNames.stage,
              'circle-plan',
              {},
              {
                label: '计划',
                typeVal: '1',
                childList: [
                  [
                    field(compNames.textArea, 'stage-goal', '目标', {
                      ...needed('请填写目标'),
                      enableLineBreak: true,
                      rowCount: 2,
                      rules: [{ type: 'MAX_LENGTH', value: '100', message: '最多 100 个字' }],
                    }),
                    field(compNames.date, 'stage-day', '完成日期', { dateRange: notBefore('circle-first') }),
                  ],
                ],
              },
            ),
          ),
        ],
      ],
    },
  ),
]

/**
 * The one parameter, id, is read by loadBooks, loadCircle and save, and it decides whether a
 * circle is loaded at all.
 */
const settings = {
  paramList: [{ id: 'id', name: 'id', dataType: 'SHORT_TEXT', defaultValue: '' }],
}
/**
 * The books are requested in either case, listed ahead of the circle whose chosen book has to be
 * among the options. With a null id the condition fails and loadCircle is skipped, leaving the
 * fields at their defaults.
 */
const rest = {
  pageEvents: [
    {
      eventType: 'created',
      actions: [loadBooks, { conditionGroup: when([[parameter, 'id'], 'notNull']), actions: [loadCircle] }],
    },
  ],
}

/**
 * Shares settings and rest with the desktop page, so a change to the parameters or the opening
 * actions affects both.
 */
export const circlePage = page(pageIds.circle, '登记读书会', wholeForm(), settings, rest)

/** The same form for the desktop. */
export const circleAtDeskPage = (onDesktop: (one: ComponentNode) => ComponentNode) =>
  page(
    pageIds.circleAtDesk,
    '登记读书会',
    [columns('circle-desk', [wholeForm().map(onDesktop)], { padding: [24] })].map(onDesktop),
    settings,
    rest,
  )
