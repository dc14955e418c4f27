/*
 * Builds the order page with its two editable tables, and the page from which books are picked for
 * the second one. When the order page is created, one call fills both tables; the pick button
 * opens the other page, whose selected rows come back through the page variable "picked" and are
 * then placed in the "titles" table. Submitting validates first and then posts the rows of both
 * tables. The codes "wishes" and "titles" are table uids, keys in the answer and names in the
 * request body at once, so they must change together.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import type { FormTableAttr, FormTableColumn } from '../../../../src/lowcode/records/formTables'
import type { FieldRule } from '../../../../src/lowcode/records/fieldRules'
import { compNames } from '../../../../src/lowcode/records/nodes'
import type { ParamRow } from '../../../../src/lowcode/records/params'
import {
  api,
  button,
  component,
  from,
  node,
  openPage,
  page,
  pageVariable,
  set,
  text,
  tip,
  to,
  variable,
  words,
} from '../build'
import { pageIds } from '../pageIds'
import { onDesktop } from './more'

/**
 * The message is kept twice, as plain text and in the form that text() gives, so both come from
 * one argument. What the value holds depends on the type: true, a length or a pattern.
 */
const rule = (type: FieldRule['type'], value: unknown, message: string): FieldRule => ({
  type,
  value,
  message,
  messageI18n: text(message),
})

/**
 * Rules and attrVals are taken out of the options because they belong inside "field", as JSON
 * strings; without them the strings are "[]" and "{}". The remaining options are spread last and
 * so override the defaults: copies() replaces "none" with "custom" for defaultValueType this way.
 */
const column = (
  key: string,
  name: string,
  dataType: string,
  {
    rules = [],
    attrVals,
    ...more
  }: Partial<FormTableColumn> & { rules?: FieldRule[]; attrVals?: object } = {},
): FormTableColumn => ({
  key,
  columnType: 'primitive',
  name,
  nameI18n: text(name),
  fieldType: dataType,
  field: { dataType, rules: JSON.stringify(rules), attrVals: JSON.stringify(attrVals ?? {}) },
  enableEdit: true,
  defaultValueType: 'none',
  ...more,
})

/**
 * The key is a parameter because the tables name this column differently, "copies" and "number".
 * The pattern needs a first digit from 1 to 9 and allows two more, so 1 and 999 pass while 0, 007
 * and 1000 fail.
 */
const copies = (key: string) =>
  column(key, '册数', 'INTEGER', {
    rules: [
      rule('REQUIRED', true, '请填写册数'),
      rule('REGEXP', '^[1-9]\\d{0,2}$', '册数应为 1 到 999 的整数'),
    ],
    defaultValueType: 'custom',
    customDefaultValue: 1,
  })

/**
 * The limit of 50 rows also stands in both message texts, so change all three together. The
 * pattern for amounts takes one to five digits and, after a point, one or two more: 99999.99
 * passes, "12." and 1.234 do not.
 */
const wishes: FormTableAttr = {
  uid: 'wishes',
  type: 'pure',
  label: '想买的书',
  labelI18n: text('想买的书'),
  showSerialNumber: true,
  insertPosition: 'down',
  maxNumberOfRows: 50,
  messageOverLimitForMaxNumberOfRows: '每张购书单最多 50 行',
  messageOverLimitForMaxNumberOfRowsI18n: text('每张购书单最多 50 行'),
  columns: [
    column('title', '书名', 'SHORT_TEXT', {
      isUnique: true,
      rules: [rule('REQUIRED', true, '请填写书名'), rule('MAX_LENGTH', 60, '书名最多 60 个字')],
    }),
    copies('copies'),
    column('amount', '金额（元）', 'DECIMAL', {
      rules: [
        rule('REQUIRED', true, '请填写金额'),
        rule('REGEXP', '^\\d{1,5}(\\.\\d{1,2})?$', '金额应为数字，最多两位小数'),
      ],
    }),
    column('needed', '需要日期', 'DATE', { attrVals: { format: 'YEAR_MONTH_DAY' } }),
  ],
}

/**
 * The hidden "book" column carries the id of the picked book; name and author are shown but
 * locked, which leaves the number of copies as the one column to edit. The keys "book", "name" and
 * "author" must match the codes that addPicked fills.
 */
const titles: FormTableAttr = {
  uid: 'titles',
  type: 'mixed',
  label: '增购馆内的书',
  labelI18n: text('增购馆内的书'),
  showSerialNumber: true,
  insertPosition: 'up',
  columns: [
    column('book', '编号', 'SHORT_TEXT', { isUnique: true, hide: true, enableEdit: false }),
    column('name', '书名', 'SHORT_TEXT', { enableEdit: false }),
    column('author', '作者', 'SHORT_TEXT', { enableEdit: false }),
    copies('number'),
  ],
}

/** Rows made of those that somebody picked, in front of the present ones. */
const addPicked: ParamRow = {
  code: [component, 'titles', 'columns'],
  dataType: 'ARRAY',
  assignType: 5,
  rightValue: [variable, 'picked'],
  children: [
    {
      code: 'item',
      dataType: 'OBJECT',
      rightValue: ['item'],
      children: [
        { code: 'book', dataType: 'SHORT_TEXT', assignType: 2, rightValue: ['id'] },
        { code: 'name', dataType: 'SHORT_TEXT', assignType: 2, rightValue: ['title'] },
        { code: 'author', dataType: 'SHORT_TEXT', assignType: 2, rightValue: ['author'] },
      ],
    },
  ],
}
/**
 * The name "rows" is what titlesPage declares in its returnParams. It is stored in "picked", and
 * addPicked then reads that variable, so the return action depends on the assignment before it.
 */
const pick = openPage(
  pageIds.titles,
  1,
  {
    returnConfig: [to([variable, 'picked'], ['rows'], 'ARRAY')],
    returnActions: [set(addPicked)],
  },
  {
    jumpPopConfig: {
      titleWay: 2,
      title: '选择书目',
      titleI18n: text('选择书目'),
      style: 'center',
      size: 'big',
    },
  },
)

/**
 * For "wishes" the mapping reads data.wishes of the answer and writes it to the columns of the
 * component "wishes"; "titles" works alike.
 */
const load: ActionEntry = {
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('get', 'order/open'),
  inputParams: {},
  outputParams: ['wishes', 'titles'].map(code => to([component, code, 'columns'], ['data', code], 'ARRAY')),
}
/**
 * The counterpart of the mapping in load: the rows are read from the same path that load writes
 * and sent under the table's own code.
 */
const rows = (code: string): ParamRow => from(code, [component, code, 'columns'], 'ARRAY')
/**
 * A failed call has no follow-up action here; the thanks appear on success alone.
 */
const save: ActionEntry = {
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('post', 'order/save'),
  inputParams: { body: [rows('wishes'), rows('titles')] },
  returnActions: { success: [tip('购书单已提交')], fail: [] },
}

/**
 * The table's uid also becomes the uid of the node. Paths such as component, "wishes", "columns"
 * find the table through it.
 */
const formTable = (attributes: FormTableAttr) =>
  node(
    'list',
    compNames.formTable,
    attributes.uid,
    { padding: [16], ground: '#fff', margin: [12, 12, 0] },
    attributes,
  )

/**
 * For "copies" the path runs through copies-statistics to copies-total, so the name has to be the
 * key of a column in the wishes table.
 */
const sum = (name: string) => `{${component},wishes,column-statistics,${name}-statistics,${name}-total,合计}`

/** What members want the corner to buy: books of their own choice, and more copies of those it has. */
export const orderPage = page(
  pageIds.order,
  '购书单',
  [
    formTable(wishes),
    words(
      'order-sum',
      `共 {${component},wishes,totalDataLength,行数} 行，${sum('copies')} 册，${sum('amount')} 元`,
      { size: 15, weight: 600, padding: [12, 28, 0] },
    ),
    formTable({
      ...titles,
      functionList: [
        {
          key: 'function-pick',
          name: '选择书目',
          nameI18n: text('选择书目'),
          type: 'primary',
          authType: 0,
          events: [{ eventType: 'click', eventName: '点击事件', actions: [pick] }],
        },
      ],
    }),
    button('send-order', '提交购书单', [{ type: 'setSystemAction', subType: 'validate' }, save], {
      padding: [16, 12],
    }),
  ].map(onDesktop),
  { variableConfig: [pageVariable('picked', [], 'ARRAY')] },
  { pageEvents: [{ eventType: 'created', actions: [load] }] },
)

/**
 * The code names a property of the rows that the list answers with, while the id gets a prefix:
 * "title" becomes titles-title.
 */
const cell = (code: string, label: string) => ({
  id: `titles-${code}`,
  code,
  label,
  labelI18n: text(label),
  dataType: 'SHORT_TEXT',
})

/** The books of the corner, to choose from. */
export const titlesPage = page(
  pageIds.titles,
  '选择书目',
  [
    node(
      'list',
      compNames.dataTable,
      'book-choice',
      { padding: [16], ground: '#fff' },
      {
        label: '书目',
        interfaceInfo: api('get', 'book/list'),
        paramsConfig: {
          query: [
            { code: 'current', dataType: 'INTEGER' },
            { code: 'size', dataType: 'INTEGER' },
          ],
        },
        dataKeys: ['data', 'records'],
        tableTotalConfig: ['data', 'total'],
        tableColConfig: [cell('title', '书名'), cell('author', '作者'), cell('category', '分类')],
        selectModeConfig: {
          selectModeEnable: true,
          selectType: 'multiple',
          selectLimit: { type: 'equalOrMore', value: 1 },
        },
        pageSize: 20,
      },
    ),
    button(
      'take-books',
      '加入购书单',
      [
        { type: 'setSystemAction', subType: 'validate' },
        { type: 'setSystemAction', subType: 'setReturn' },
      ],
      { padding: [0, 16, 16] },
    ),
  ].map(onDesktop),
  {
    returnParams: [from('rows', [component, 'book-choice', 'selectedRows'], 'ARRAY')],
  },
)
