/*
 * Describes the book corner's pages as plain data: trees of components, the variables they show
 * and the actions that clicks set off. The list page keeps the lending time, the chosen shelf and
 * the choosing mode in page variables; requests read these, and replies write the number of
 * available copies back. A card opens the book's page with parameters and takes the chosen lending
 * time from it on return. Components and actions find each other by plain string ids such as
 * "books" and "loans", so both sides have to be renamed together.
 */
import type { ActionEntry } from '../../../src/lowcode/records/actions'
import type { ComponentNode } from '../../../src/lowcode/records/nodes'
import type { PageConfig, PageSettings } from '../../../src/lowcode/records/pages'
import { companyId } from '../organizations'
import { categories } from './books'
import {
  api,
  button,
  cards,
  columns,
  fixed,
  from,
  loopItem,
  parameter,
  picture,
  reply,
  shownWhen,
  system,
  tag,
  text,
  tip,
  to,
  variable,
  when,
  words,
} from './build'
import { everyComponent } from './sample'

/**
 * The ids are strings because numbers of this length are beyond what a double holds exactly; as
 * numbers, neighbouring ids would run together.
 */
export const pageIds = {
  books: '186200000000001001',
  book: '186200000000001002',
  loans: '186200000000001003',
  components: '186200000000001004',
} as const

/**
 * Wraps components in the settings that the pages here share. The caller's settings are spread
 * after the title and can replace it. The last argument is spread over the whole result, so a key
 * given there replaces the default outright and is not merged with it. The error messages are
 * keyed by code and are the same for each page built here.
 */
const page = (
  id: string,
  title: string,
  pageInfor: ComponentNode[],
  settings: PageSettings = {},
  rest: Partial<PageConfig> = {},
): PageConfig => ({
  id,
  name: title,
  pageInfor,
  settings: { default: { title, titleI18n: text(title), ...settings } },
  pageEvents: [],
  global: {},
  currentApps: { appId: 'books', companyId, type: 1, belongType: 1 },
  pageActions: '',
  permissionsInfo: {},
  errorMessages: {
    51001: text('这本书刚刚借完了'),
    51002: text('每人最多借 5 本'),
    51003: text('这本书已经续借过一次'),
  },
  ...rest,
})

/**
 * The id doubles as the name, and expressions refer to the variable by it. The type is INTEGER
 * unless given, so text and yes-or-no variables have to name theirs.
 */
const pageVariable = (id: string, defaultValue: unknown, dataType = 'INTEGER') => ({
  id,
  name: id,
  dataType,
  defaultValue,
})

const soft = '#5c6470'
const faint = '#868e9c'
const accent = 'var(--accent)'
/**
 * The target is the id of the card list in booksPage. Choosing a shelf, borrowing several books
 * and pulling down the page all use this one action.
 */
const refreshBooks: ActionEntry = { type: 'setView', target: 'books', value: 'refreshAll' }
/**
 * The third argument is merged into targetPage, for what is passed to the page and taken back from
 * it; the fourth goes beside it into params, for how the page is presented. The book's page uses
 * both, the page of loans neither.
 */
const openPage = (id: string, jumpWay: number, more: object = {}, rest: object = {}): ActionEntry => ({
  type: 'setSystemAction',
  subType: 'jumpPage',
  params: { targetPage: { id, type: 1, ...more }, jumpWay, renderMode: 'notIframe', ...rest },
})

/** The copies left of one book change in the list without loading it anew. */
const takeCopiesLeft: ActionEntry = {
  type: 'setVal',
  setConfig: [
    {
      code: [2, 'books', 'data'],
      dataType: 'ARRAY',
      assignType: 7,
      rightValue: null,
      assignRules: when([['id'], 'eq', [loopItem, 'id']]),
      children: [
        { code: 'item', dataType: 'OBJECT', children: [from('left', [reply, 'data', 'left'], 'INTEGER')] },
      ],
    },
  ],
}
/**
 * The list request and both ways of borrowing share this mapping from data.available in the reply
 * to the page variable. That keeps the count in the page's head in step without a request of its
 * own.
 */
const takeAvailable = to([variable, 'available'], ['data', 'available'])

/**
 * Borrows the book of the card that was pressed, for the number of days held in the page variable.
 * On success the reply's data.left is written into the list entry with the same id, so the other
 * cards and the reader's place in the list are left alone. The endpoint therefore has to return
 * both left and available.
 */
const borrow: ActionEntry = {
  type: 'setInterface',
  interfaceInfo: api('post', 'book/borrow'),
  inputParams: { body: [from('id', [loopItem, 'id']), from('days', [variable, 'days'], 'INTEGER')] },
  outputParams: [takeAvailable],
  returnActions: { success: [takeCopiesLeft, tip('借阅成功，请按时归还')], fail: [] },
}

/**
 * Sends the keys of all ticked cards in one request. Several entries change at once, so success
 * refreshes the list instead of patching one entry as borrow does. The button that uses this puts
 * it before chooseMode(false), because that clears the very selection from which the ids are read.
 */
const borrowChosen: ActionEntry = {
  type: 'setInterface',
  interfaceInfo: api('post', 'book/borrow-all'),
  inputParams: {
    body: [from('ids', [2, 'books', 'selectedRowKeys']), from('days', [variable, 'days'], 'INTEGER')],
  },
  outputParams: [takeAvailable],
  returnActions: { success: [refreshBooks, tip('借阅成功，请按时归还')], fail: [] },
}

/**
 * Keeps two things in step: the mode of the list itself and the page variable that decides which
 * buttons are visible. Ticks are cleared on the way in as well as on the way out, so a selection
 * does not carry over into the next round of choosing.
 */
const chooseMode = (isOn: boolean): ActionEntry[] => [
  { type: 'setView', target: 'books', value: isOn ? 'switchToCheckMode' : 'switchToNoCheckMode' },
  { type: 'setView', target: 'books', value: 'cancelCheckAll' },
  { type: 'setVal', setConfig: [fixed([variable, 'choosing'], isOn, 'LOGICAL')] },
]
/**
 * This condition and the next test the same variable with opposite operators, so one group of
 * buttons gives way to the other. The variable starts as false, which shows the buttons for
 * looking around first.
 */
const whileChoosing = shownWhen([[variable, 'choosing'], 'eq', true, 'LOGICAL'])
const whileLooking = shownWhen([[variable, 'choosing'], 'notEq', true, 'LOGICAL'])

/** One shelf to choose, lit up while it is the chosen one. */
const shelf = (name: string, index: number) => {
  // The variable has to be set before the refresh, because the list's query reads the category
  // from it. In the other order the list would be asked for the shelf chosen before.
  const chosen: ActionEntry[] = [
    { type: 'setVal', setConfig: [fixed([variable, 'category'], name)] },
    refreshBooks,
  ]
  // Both versions of a shelf share this style and differ in colours alone, so the row does not
  // shift when another shelf lights up.
  const style = { width: 0, size: 13, padding: [6, 14], margin: [0, 8, 0, 0], round: 16 }
  // Each shelf is made as two components with opposite conditions, and one of them shows at a
  // time. With "全部" chosen, "shelf-0-on" is visible and "shelf-0" hidden, while the other shelves
  // show their plain version. The lit one has no click action, so pressing it again does not
  // reload the list.
  const isChosen = (operator: string) => shownWhen([[variable, 'category'], operator, name])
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
 * One entry of the list: a cover column fixed at 72px and a text column that takes the remaining
 * width. With left above 0 the card shows the count and the borrow button; at 0 or below it shows
 * "已借完" instead. A click on the card opens the book's page with five texts of the entry and the
 * current days. What comes back as days is written into the page variable, so it applies to later
 * borrowings of any book, not just this one.
 */
const bookCard = columns(
  'card',
  [
    [picture('cover', tag('封面', loopItem, 'cover'), { height: 96, round: 4 })],
    [
      words('title', `{${loopItem},title,书名}`, { size: 15, weight: 600 }, { clamp: 2 }),
      words(
        'author',
        `{${loopItem},author,作者} · {${loopItem},category,分类}`,
        { size: 12, color: faint, margin: [4, 0, 10] },
        { clamp: 1 },
      ),
      words(
        'left',
        `剩 {${loopItem},left,剩余} 册`,
        { width: 6, size: 13, color: soft, padding: [6, 0] },
        shownWhen([[loopItem, 'left'], 'gt', 0, 'INTEGER']),
      ),
      button(
        'borrow',
        '借阅',
        [borrow],
        { width: 6 },
        {
          type: 'defaultcontracted',
          size: 'small',
          btnAlign: 'right',
          ...shownWhen([[loopItem, 'left'], 'gt', 0, 'INTEGER']),
        },
      ),
      words(
        'out',
        '已借完',
        { size: 13, color: faint, padding: [6, 0] },
        shownWhen([[loopItem, 'left'], 'lte', 0, 'INTEGER']),
      ),
    ],
  ],
  { padding: [12, 16], ground: '#fff' },
  {
    typeVal: '高级',
    advanceSettingData: [{ type: 'fixed' }, { type: 'percentage', value: 1 }],
    childListAttr: [{ boxOptions: { flex: '0 0 auto', width: '72px', 'margin-inline-end': '14px' } }, {}],
    click: [
      openPage(
        pageIds.book,
        1,
        {
          paramConfig: ['id', 'title', 'author', 'summary', 'cover']
            .map(name => from(name, [loopItem, name], 'LONG_TEXT'))
            .concat(from('days', [variable, 'days'], 'INTEGER')),
          returnConfig: [to([variable, 'days'], ['days'])],
        },
        {
          jumpPopConfig: {
            wholeStyle: 'default',
            titleWay: 3,
            title: [loopItem, 'category'],
            style: 'bottom',
            size: 'middle',
          },
        },
      ),
    ],
  },
)

/**
 * The list asks for its entries by page, size and category, and its reply also fills in the
 * available count, which is empty until then. The shelves are built from "全部" followed by the
 * categories; flatMap hands over the position too, which makes the component ids unique. "全部" is
 * also the starting value of the category variable, so the two spellings have to agree for that
 * shelf to be lit at first. The bar with the number of chosen books appears just while choosing.
 */
const booksPage = page(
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
          button(
            'choose',
            '多选',
            chooseMode(true),
            { width: 6 },
            { type: 'defaultcontracted', size: 'small', btnAlign: 'right', ...whileLooking },
          ),
          button(
            'my-loans',
            '我的借阅',
            [openPage(pageIds.loans, 3)],
            { width: 6 },
            { type: 'defaultcontracted', size: 'small', btnAlign: 'right', ...whileLooking },
          ),
          button(
            'choose-all',
            '全选',
            [{ type: 'setView', target: 'books', value: 'checkAll' }],
            { width: 6 },
            { type: 'defaultcontracted', size: 'small', btnAlign: 'right', ...whileChoosing },
          ),
          button(
            'choose-none',
            '取消',
            chooseMode(false),
            { width: 6 },
            { type: 'defaultcontracted', size: 'small', btnAlign: 'right', ...whileChoosing },
          ),
        ],
      ],
      { padding: [16, 16, 8] },
      { typeVal: '1:1' },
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
            [borrowChosen, ...chooseMode(false)],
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
      pageVariable('available', ''),
      pageVariable('days', 30),
      pageVariable('category', '全部', 'SHORT_TEXT'),
      pageVariable('choosing', false, 'LOGICAL'),
    ],
    pullRefresh: { event: { eventType: 'pullRefresh', actions: [refreshBooks] } },
  },
)

/** A lending time to choose. The book's page hands it back and closes. */
const period = (days: number) =>
  button(
    `days-${days}`,
    `${days} 天`,
    [
      { type: 'setVal', setConfig: [fixed([parameter, 'days'], days, 'INTEGER')] },
      { type: 'setSystemAction', subType: 'setReturn' },
    ],
    { width: 4, padding: [0, 4] },
    { type: 'contracted' },
  )

/**
 * Shows nothing but the parameters handed over by bookCard, so the names in paramList have to
 * match those in its paramConfig. Borrowing does not happen here. Pressing "60 天" sets the
 * parameter days to 60 and then returns; returnParams passes the 60 on, the list page stores it,
 * and its next borrow request sends it. Setting the parameter has to come before returning, or the
 * old number would go back.
 */
const bookPage = page(
  pageIds.book,
  '图书',
  [
    columns(
      'book',
      [
        [
          picture(
            'book-cover',
            tag('封面', parameter, 'cover'),
            { height: 144, round: 6 },
            { canPreview: true },
          ),
        ],
        [
          words('book-title', `{${parameter},title,书名}`, { size: 17, weight: 600 }),
          words('book-author', `{${parameter},author,作者}`, { size: 13, color: soft, margin: [6, 0] }),
        ],
      ],
      { padding: [4, 20, 12] },
      {
        typeVal: '高级',
        advanceSettingData: [{ type: 'fixed' }, { type: 'percentage', value: 1 }],
        childListAttr: [
          { boxOptions: { flex: '0 0 auto', width: '108px', 'margin-inline-end': '16px' } },
          {},
        ],
      },
    ),
    words('book-summary', `{${parameter},summary,简介}`, { size: 14, color: soft, padding: [0, 20, 16] }),
    words('how-long', '打算借多久？', { size: 15, weight: 600, padding: [0, 20, 8] }),
    columns('periods', [[14, 30, 60].map(period)], { padding: [0, 16, 16] }, { typeVal: '无分栏' }),
  ],
  {
    paramList: ['id', 'title', 'author', 'summary', 'cover', 'days'].map(name => ({
      id: name,
      name,
      dataType: 'SHORT_TEXT',
    })),
    returnParams: [from('days', [parameter, 'days'], 'INTEGER')],
  },
  { styleConfig: { background: { type: 'color', colorValue: '#fff' } } },
)

/**
 * The {id} in the path is filled from the params entry of the same name, so "extend" on loan 7
 * calls loan/7/extend. Success refreshes the list of loans, which brings in the new due date or
 * drops what no longer belongs there, and then shows the given words.
 */
const changeLoan = (path: string, done: string): ActionEntry => ({
  type: 'setInterface',
  interfaceInfo: api('post', `loan/{id}/${path}`),
  inputParams: { params: [from('id', [loopItem, 'id'])] },
  outputParams: [],
  returnActions: { success: [{ type: 'setView', target: 'loans', value: 'refresh' }, tip(done)], fail: [] },
})

/**
 * Each loan offers its actions when swiped to the left. Extending shows just while the loan's
 * extended value is false, and returning asks for confirmation with the book's title first. The 14
 * days in the message are fixed text and do not come from the reply, so they have to be changed by
 * hand if the extension ever differs.
 */
const loansPage = page(pageIds.loans, '我的借阅', [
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
          typeVal: '高级',
          advanceSettingData: [{ type: 'fixed' }, { type: 'percentage', value: 1 }],
          childListAttr: [
            { boxOptions: { flex: '0 0 auto', width: '48px', 'margin-inline-end': '12px' } },
            {},
          ],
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
])

/**
 * Both targets of openPage, the book and the loans, are in this list under the ids used to open
 * them. The last page gathers the sample components and takes the default settings.
 */
export const pages: PageConfig[] = [
  booksPage,
  bookPage,
  loansPage,
  page(pageIds.components, '样式一览', everyComponent),
]
