/*
 * Builds the book corner: a header, a row of shelves, a bar for borrowing several books and the
 * list of cards. Page variables steer it: category filters the list, choosing switches between
 * looking and ticking, and days and available are shared with the cards. Actions change a variable
 * or the list's mode and then refresh the list where its contents depend on the change. The id
 * books ties the view actions, the selection paths and the list itself together.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import { categories } from '../books'
import {
  accent,
  api,
  button,
  cards,
  columns,
  fixed,
  from,
  openPage,
  page,
  pageVariable,
  pill,
  set,
  shownWhen,
  soft,
  tip,
  variable,
  words,
} from '../build'
import { pageIds } from '../pageIds'
import { bookCard, takeAvailable } from './bookCard'

/**
 * Used after a change of shelf or a joint loan, when the rows already shown may no longer fit.
 */
const refreshBooks: ActionEntry = { type: 'setView', target: 'books', value: 'refreshAll' }

/**
 * Switches the list and the variable choosing together; changing just one would leave the buttons
 * out of step with the tick boxes. Ticks are cleared in both directions, so a new round starts
 * with nothing selected.
 */
const chooseMode = (isOn: boolean): ActionEntry[] => [
  { type: 'setView', target: 'books', value: isOn ? 'switchToCheckMode' : 'switchToNoCheckMode' },
  { type: 'setView', target: 'books', value: 'cancelCheckAll' },
  set(fixed([variable, 'choosing'], isOn, 'LOGICAL')),
]

/**
 * Sends the keys of the ticked rows together with the page's lending time. On success it leaves
 * ticking mode, which also clears the selection, before the list is refreshed.
 */
const borrowChosen: ActionEntry = {
  type: 'setInterface',
  interfaceInfo: api('post', 'book/borrow-all'),
  inputParams: {
    body: [
      from('ids', [2, 'books', 'selectedRowKeys'], 'LONG_TEXT'),
      from('days', [variable, 'days'], 'INTEGER'),
    ],
  },
  outputParams: [takeAvailable],
  // After a refusal the books are still ticked, and some can be left out.
  returnActions: {
    success: [...chooseMode(false), refreshBooks, tip('借阅成功，请按时归还')],
    fail: [],
  },
}

/**
 * Shared by the header pills for ticking and the bar with the number of chosen books.
 */
const whileChoosing = shownWhen([[variable, 'choosing'], 'eq', true, 'LOGICAL'])
/**
 * The opposite test on the same variable, so the two sets of pills swap places. As choosing starts
 * out false, these are the ones shown first.
 */
const whileLooking = shownWhen([[variable, 'choosing'], 'notEq', true, 'LOGICAL'])

/** One shelf to choose, lit up while it is the chosen one. */
const shelf = (name: string, index: number) => {
  // The category must be set before the refresh, because the list's query takes it from this
  // variable.
  const chosen: ActionEntry[] = [set(fixed([variable, 'category'], name)), refreshBooks]
  const style = { width: 0, size: 13, padding: [6, 14], margin: [0, 8, 0, 0], round: 16 }
  // Called with eq for the lit version and notEq for the plain one, so one of the two shows at a
  // time.
  const isChosen = (operator: string) => shownWhen([[variable, 'category'], operator, name])
  // Each shelf is two nodes, since the colours are fixed per node. The index keeps their ids
  // apart: the first shelf gives shelf-0-on and shelf-0. The lit one has no click, so tapping the
  // current shelf does not load the list again.
  return [
    words(
      `shelf-${index}-on`,
      name,
      { ...style, ground: accent, color: '#fff' },
      { newLine: false, ...isChosen('eq') },
    ),
    words(
      `shelf-${index}`,
      name,
      { ...style, ground: '#fff', color: soft },
      { newLine: false, ...isChosen('notEq'), click: chosen },
    ),
  ]
}

/**
 * The starting category equals the first entry of the shelves row, so that shelf is lit from the
 * outset; the two texts must stay the same. available shows an ellipsis until the list's reply
 * fills it through takeAvailable. Pulling down uses refreshAll, while becoming visible again uses
 * refresh.
 */
export const booksPage = page(
  pageIds.books,
  '图书角',
  [
    columns(
      'head',
      [
        [
          words('available', `可借 {${variable},available,数量} 册`, { size: 17, weight: 600 }),
          words('days', `借期 {${variable},days,天数} 天`, { size: 13, color: soft, margin: [2, 0, 0] }),
        ],
        [
          pill('choose', '多选', chooseMode(true), whileLooking),
          pill('circles', '读书会', [openPage(pageIds.circles, 3)], whileLooking),
          pill('my-loans', '我的借阅', [openPage(pageIds.loans, 3)], whileLooking),
          pill(
            'choose-all',
            '全选',
            [{ type: 'setView', target: 'books', value: 'checkAll' }],
            whileChoosing,
          ),
          pill('choose-none', '取消', chooseMode(false), whileChoosing),
        ],
      ],
      { padding: [16, 16, 8] },
      {
        typeVal: '高级',
        advanceSettingData: [{ type: 'percentage', value: 1 }, { type: 'fixed' }],
        // The designer shows the buttons of both modes at once: they need a second line.
        childListAttr: [{}, { boxOptions: { flex: '0 0 auto', 'max-width': '70%' } }],
      },
    ),
    columns(
      'shelves',
      [['全部', ...categories].flatMap(shelf)],
      { padding: [4, 16, 12] },
      {
        typeVal: '无分栏',
        childListAttr: [
          {
            flexOptions: { 'flex-wrap': 'nowrap' },
            boxOptions: { 'overflow-x': 'auto', 'white-space': 'nowrap' },
          },
        ],
      },
    ),
    columns(
      'chosen',
      [
        [
          words('chosen-count', `已选 {2,books,selectedDataLength,已选} 本`, {
            size: 13,
            color: soft,
            padding: [8, 0],
          }),
        ],
        [
          button(
            'borrow-chosen',
            '借阅所选',
            [borrowChosen],
            {},
            { size: 'custom', btnHeight: 36, type: 'fashion' },
          ),
        ],
      ],
      { padding: [8, 16], ground: '#fff', margin: [0, 0, 8] },
      whileChoosing,
    ),
    cards('books', [bookCard], {
      yMargin: '1',
      checkType: 'multiple',
      interfaceInfo: api('get', 'book/list'),
      paramsConfig: {
        query: [{ code: 'current' }, { code: 'size' }, from('category', [variable, 'category'])],
      },
      dataKeys: ['data', 'records'],
      tableTotalConfig: ['data', 'total'],
      responseConfig: [takeAvailable],
    }),
  ],
  {
    variableConfig: [
      pageVariable('available', '…'),
      pageVariable('days', 30),
      pageVariable('category', '全部', 'SHORT_TEXT'),
      pageVariable('choosing', false, 'LOGICAL'),
    ],
    pullRefresh: { event: { eventType: 'pullRefresh', actions: [refreshBooks] } },
  },
  {
    // Loans may have come and gone meanwhile.
    pageEvents: [
      { eventType: 'pageVisible', actions: [{ type: 'setView', target: 'books', value: 'refresh' }] },
    ],
  },
)
