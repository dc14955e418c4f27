/*
 * Builds the loan ledger, a shelf tree beside a table of loans, as two pages that differ in id,
 * title and page size. Choosing a shelf stores its id in the page variable shelf and refreshes the
 * table, whose query reads that variable along with the search fields. Row and bulk operations
 * post the chosen ids and refresh the table on success. The uids 'ledger' and 'shelves' are used
 * in queries and actions as well as on the components, so they must stay in step.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import type { ListedFunction } from '../../../../src/lowcode/records/functions'
import { compNames } from '../../../../src/lowcode/records/nodes'
import type { ParamRow } from '../../../../src/lowcode/records/params'
import type { DataTableAttr, TableColumn } from '../../../../src/lowcode/records/tables'
import type { TreeAttr } from '../../../../src/lowcode/records/trees'
import {
  api,
  component,
  columns,
  event,
  from,
  loopItem,
  node,
  page,
  pageVariable,
  reply,
  set,
  text,
  tip,
  to,
  variable,
  when,
} from '../build'
import { loanStates } from '../orders'
import { pageIds } from '../pageIds'
import { onDesktop } from './more'

/**
 * Set as authType on every operation of the table, for single rows and in bulk.
 */
const toEdit = 2
/**
 * Shared by the date columns and both ends of the period filter, so dates look the same where they
 * are shown and where they are searched.
 */
const date = { format: 'YEAR_MONTH_DAY' }
/**
 * Shared by the state column and the state filter, so both offer the same labels. The key of a
 * loan state becomes the code and its value the label.
 */
const states = {
  options: loanStates.map(({ key, value }) => ({ code: key, label: value, i18nConfig: text(value) })),
}

/**
 * Fills in what the columns have in common. More is spread last, so it can replace the text type:
 * column('due', '应还日期', { dataType: 'DATE' }) keeps the id ledger-due but becomes a date.
 */
const column = (code: string, label: string, more: Partial<TableColumn> = {}): TableColumn => ({
  id: `ledger-${code}`,
  code,
  label,
  labelI18n: text(label),
  dataType: 'SHORT_TEXT',
  ...more,
})
/**
 * Computed in the table rather than read from the record, and only for rows whose state is
 * overdue. The formula compares the current time with due; refrenceVars binds that name to the due
 * date of the row, so the name in the formula and the dataName have to match.
 */
const overdue: TableColumn = column('overdueDays', '逾期天数', {
  dataType: 'INTEGER',
  align: 'right',
  colComputed: [
    {
      rules: when([[loopItem, 'state'], 'eq', 'overdue']),
      formula: {
        formula: 'TimeToCompare(Systime(), due)',
        refrenceVars: [{ code: [loopItem, 'due'], dataName: 'due', dataType: 'DATE' }],
      },
    },
  ],
})

/**
 * Follows each successful change, so that the new state and reminder date of a loan are read
 * again.
 */
const refresh: ActionEntry = { type: 'setView', target: 'ledger', value: 'refresh' }
/**
 * Posts to a path under ledger with the ids as the only body parameter. The caller decides where
 * the ids come from: a row operation passes the id of its row, the bulk operation passes
 * selectedRowKeys, and both use the name ids, so remind serves one loan or many. On failure
 * neither the refresh nor the tip runs.
 */
const change = (path: string, ids: ParamRow, done: string): ActionEntry => ({
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('post', `ledger/${path}`),
  inputParams: { body: [ids] },
  outputParams: [],
  returnActions: { success: [refresh, tip(done)], fail: [] },
})
/**
 * Wraps actions as a clickable entry for itemOperatorConfig or bulkOperation. More comes last and
 * adds a display rule or a question to confirm.
 */
const operation = (id: string, name: string, actions: ActionEntry[], more: object = {}): ListedFunction => ({
  id,
  name,
  nameI18n: text(name),
  authType: toEdit,
  bindingInfo: [{ eventType: 'click', eventName: '点击事件', actions }],
  ...more,
})
/**
 * Hides returning and reminding on rows that are already returned. The bulk operation doesn't use
 * this rule, so its selection may include such rows.
 */
const notReturned = {
  isShowByRule: true,
  rules: when([[loopItem, 'state'], 'notEq', 'returned']),
}
/**
 * Makes an operation ask before it runs. The question may hold placeholders, as the one for
 * returning does with the title of the row.
 */
const asked = (question: string) => ({
  required: true,
  requiredText: question,
  requiredTextI18n: text(question),
})

/**
 * The query has to follow filterConfig: a filter with one field is read directly, as
 * searchParams.title, while the two dates of period are read one level deeper, as
 * searchParams.period.from and searchParams.period.to. Sorting sends its choice under order, for
 * example 'due desc'. The pageSize of 50 is replaced by the one each page passes in.
 */
const ledger: Partial<DataTableAttr> = {
  label: '借阅台账',
  interfaceInfo: api('get', 'ledger/list'),
  paramsConfig: {
    query: [
      ...['current', 'size', 'order'].map(code => ({ code, dataType: 'SHORT_TEXT' })),
      from('shelf', [variable, 'shelf']),
      ...['title', 'reader', 'state'].map(code => from(code, [component, 'ledger', 'searchParams', code])),
      from('from', [component, 'ledger', 'searchParams', 'period', 'from']),
      from('to', [component, 'ledger', 'searchParams', 'period', 'to']),
    ],
  },
  dataKeys: ['data', 'records'],
  tableTotalConfig: ['data', 'total'],
  tableColConfig: [
    column('title', '书名', { colWidth: 220 }),
    {
      id: 'ledger-reader',
      type: 'merge',
      label: '读者',
      labelI18n: text('读者'),
      children: [
        column('name', '姓名', { parent: ['reader'] }),
        column('phone', '电话', { parent: ['reader'] }),
      ],
    },
    column('place', '位置'),
    column('from', '借出日期', { dataType: 'DATE', attrVals: date }),
    column('due', '应还日期', { dataType: 'DATE', attrVals: date }),
    column('state', '状态', { dataType: 'RADIO', attrVals: states, colWidth: 80 }),
    overdue,
    column('reminded', '提醒日期', { dataType: 'DATE', attrVals: date }),
  ],
  sortConfig: ['title', 'from', 'due'].map(colId => ({
    colId,
    code: 'order',
    defaultSortType: 1,
    ascValue: `${colId} asc`,
    descValue: `${colId} desc`,
  })),
  filterConfig: [
    {
      id: 'title',
      condition: '书名',
      conditionI18n: text('书名'),
      selectedParams: [search('title', '书名')],
    },
    {
      id: 'reader',
      condition: '读者',
      conditionI18n: text('读者'),
      selectedParams: [search('reader', '读者')],
    },
    {
      id: 'state',
      condition: '状态',
      conditionI18n: text('状态'),
      selectedParams: [{ ...search('state', '状态'), dataType: 'RADIO', attrVals: states }],
    },
    {
      id: 'period',
      condition: '借出日期',
      conditionI18n: text('借出日期'),
      selectedParams: [
        { ...search('from', '从'), dataType: 'DATE', attrVals: date },
        { ...search('to', '到'), dataType: 'DATE', attrVals: date },
      ],
    },
  ],
  freezeRow: 1,
  tableColIndex: true,
  canFullScreen: true,
  pageSize: 50,
  paginationType: 2,
  itemOperatorConfig: [
    operation('return', '归还', [change('returned', from('ids', [loopItem, 'id']), '已归还')], {
      ...notReturned,
      ...asked(`确定归还《{${loopItem},title,书名}》吗？`),
    }),
    operation('remind', '提醒', [change('remind', from('ids', [loopItem, 'id']), '已提醒读者')], notReturned),
  ],
  bulkOperation: [
    operation('remind-all', '批量提醒', [
      change('remind', from('ids', [component, 'ledger', 'selectedRowKeys']), '已提醒读者'),
    ]),
  ],
}
/**
 * A function declaration on purpose of order: it is hoisted, so the ledger constant above can
 * already call it while the module loads. A const arrow in this place would throw there.
 */
function search(code: string, label: string) {
  return { code, label, dataType: 'SHORT_TEXT' }
}

/**
 * Copies one field of a shelf, under another name if a source is given: taken('title', 'name')
 * stores the reply's name as title. Wrap it in an arrow function inside map, or the index would
 * arrive as the source.
 */
const taken = (code: string, source = code): ParamRow => ({
  code,
  dataType: 'SHORT_TEXT',
  assignType: 2,
  rightValue: [source],
})

/**
 * The reply isn't used as it comes. The success action copies each shelf into allTreeData, keeping
 * the fields that place it in the tree and turning name into title. Dragging a shelf posts its id,
 * parent, level and order to shelf/move.
 */
const shelves: Partial<TreeAttr> = {
  label: '书架',
  labelI18n: text('书架'),
  interfaceInfo: api('get', 'shelf/list'),
  paramsConfig: {
    query: ['parentId', 'levelUpperLimit', 'title'].map(code => ({ code, dataType: 'SHORT_TEXT' })),
  },
  returnActions: {
    success: [
      set({
        code: [component, 'shelves', 'allTreeData'],
        dataType: 'ARRAY',
        assignType: 4,
        rightValue: [reply, 'data'],
        children: [
          {
            code: 'item',
            dataType: 'OBJECT',
            rightValue: ['item'],
            children: [
              ...['id', 'parentId', 'status', 'treeLevel', 'treeOrder', 'isParent'].map(code => taken(code)),
              taken('title', 'name'),
            ],
          },
        ],
      }),
    ],
    fail: [],
  },
  LazyData: true,
  layersNumber: 2,
  layersopen: 1,
  dragData: true,
  dragInterfaceInfo: api('post', 'shelf/move'),
  dragParamsConfig: {
    body: ['id', 'parentId', 'treeLevel', 'treeOrder'].map(code => ({ code, dataType: 'SHORT_TEXT' })),
  },
  selectType: true,
  checkType: 'radio',
  searchBoolean: true,
  iconList: [],
}

/**
 * The set action stands before refreshAll because the table's query reads the shelf variable; the
 * other way round it could load with the previous shelf. The variable is declared in
 * variableConfig below, under the same name. The tree keeps a fixed 260px and the table takes the
 * remaining width. Spreading ledger first lets pageSize override its default, giving pages of 50
 * or 1000 rows.
 */
const ledgerPage = (id: string, title: string, pageSize: number) =>
  page(
    id,
    title,
    [
      columns(
        'ledger-columns',
        [
          [
            {
              ...node('list', compNames.tree, 'shelves', { padding: [16], ground: '#fff' }, shelves),
              actionModel: {
                actionData: [
                  {
                    eventType: 'change',
                    eventName: '值变化',
                    actions: [
                      set(to([variable, 'shelf'], [event, 'id'], 'SHORT_TEXT')),
                      { type: 'setView', target: 'ledger', value: 'refreshAll' },
                    ],
                  },
                ],
              },
            },
          ],
          [
            node(
              'list',
              compNames.dataTable,
              'ledger',
              { padding: [16], ground: '#fff' },
              {
                ...ledger,
                labelI18n: text('借阅台账'),
                pageSize,
              },
            ),
          ],
        ],
        { padding: [12] },
        {
          typeVal: '高级',
          advanceSettingData: [{ type: 'fixed' }, { type: 'percentage', value: 1 }],
          childListAttr: [
            { boxOptions: { flex: '0 0 auto', width: '260px', 'margin-inline-end': '12px' } },
            {},
          ],
        },
      ),
    ].map(onDesktop),
    { variableConfig: [pageVariable('shelf', '', 'SHORT_TEXT')] },
  )

/** What the keepers of the book corner work with, and the same with long pages. */
export const ledgerPages = [
  ledgerPage(pageIds.ledger, '借阅台账', 50),
  ledgerPage(pageIds.longLedger, '借阅台账（每页 1000 行）', 1000),
]
