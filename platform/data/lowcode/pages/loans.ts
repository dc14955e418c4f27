/*
 * Builds the reader's own loans page: a greeting line, a list of loans whose cards can be swiped
 * left to extend or return, and a row of pills for importing, exporting, the task list and wishing
 * for a book. A swipe posts the change for that loan and then refreshes the list through its uid
 * 'loans', so the cards show the new state.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import {
  api,
  beside,
  cards,
  columns,
  faint,
  from,
  loopItem,
  openPage,
  page,
  picture,
  pill,
  soft,
  system,
  tag,
  text,
  tip,
  when,
  words,
} from '../build'
import { pageIds } from '../pageIds'

/**
 * The path becomes, for instance, loan/{id}/extend, and the params entry named id supplies the
 * placeholder from the swiped row, so the two names must match. On failure the list isn't
 * refreshed and no tip is shown by these actions.
 */
const changeLoan = (path: 'extend' | 'return', done: string): ActionEntry => ({
  type: 'setInterface',
  interfaceInfo: api('post', `loan/{id}/${path}`),
  inputParams: { params: [from('id', [loopItem, 'id'])] },
  outputParams: [],
  returnActions: { success: [{ type: 'setView', target: 'loans', value: 'refresh' }, tip(done)], fail: [] },
})

/**
 * The subType serves both as the pill's key and as the kind of action, so use each one once on a
 * page. Without a path, as for taskList, bindInfo is an empty list instead of an interface.
 */
const rowsAction = (subType: 'import' | 'export' | 'taskList', name: string, path?: string) =>
  pill(subType, name, [
    {
      type: 'setImExport',
      subType,
      params: { bindInfo: path ? api('post', path) : [], inputParams: {}, strategy: 1 },
    },
  ])

/**
 * Extending is offered only while the loan's extended field is false, so after the refresh a loan
 * that has been extended no longer shows it. Returning has no such rule but asks for confirmation
 * first.
 */
export const loansPage = page(pageIds.loans, '我的借阅', [
  words('reader', `{${system},fullName,姓名}`, { size: 17, weight: 600, padding: [16, 16, 2] }),
  words('hint', '向左滑动可以续借或归还', { size: 13, color: faint, padding: [0, 16, 12] }),
  cards(
    'loans',
    [
      columns(
        'loan',
        [
          [picture('loan-cover', tag('封面', loopItem, 'cover'), { height: 64, round: 4 })],
          [
            words('loan-title', `{${loopItem},title,书名}`, { size: 15, weight: 600 }, { clamp: 2 }),
            words('loan-due', `{${loopItem},due,日期} 前归还`, { size: 13, color: soft, margin: [6, 0, 0] }),
          ],
        ],
        { padding: [12, 16], ground: '#fff' },
        {
          ...beside(48, 12),
        },
      ),
    ],
    {
      yMargin: '1',
      interfaceInfo: api('get', 'loan/list'),
      paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
      dataKeys: ['data', 'records'],
      isOpenCardSwipeLeft: true,
      itemSwipeLeftOperatorConfig: [
        {
          name: '续借',
          nameI18n: text('续借'),
          type: 'info',
          isShowByRule: true,
          rules: when([[loopItem, 'extended'], 'eq', false, 'LOGICAL']),
          bindingInfo: [{ eventType: 'click', actions: [changeLoan('extend', '已续借 14 天')] }],
        },
        {
          name: '归还',
          nameI18n: text('归还'),
          type: 'danger',
          required: true,
          requiredText: '确定归还吗？',
          requiredTextI18n: text(`确定归还《{${loopItem},title,书名}》吗？`),
          bindingInfo: [{ eventType: 'click', actions: [changeLoan('return', '已归还，谢谢')] }],
        },
      ],
    },
  ),
  columns(
    'rows-in-and-out',
    [
      [
        rowsAction('import', '导入书单', 'loan/import'),
        rowsAction('export', '导出', 'loan/export'),
        rowsAction('taskList', '任务队列'),
        pill('wish', '荐书', [
          { type: 'setWorkflow', workflowInfo: { id: 'wish', name: '荐书', formKey: pageIds.wish } },
        ]),
      ],
    ],
    { padding: [16, 16, 0, 8] },
    { typeVal: '无分栏' },
  ),
  words(
    'components',
    '样式一览',
    { size: 13, color: faint, align: 'center', padding: [24, 16] },
    { click: [openPage(pageIds.components, 3)] },
  ),
])
