/*
 * Checks what table cells show, how column headings are built and how columns are summed up. The
 * tests share one record and small builders for columns, formulas and rules, so that each case
 * states only what differs.
 */
import { expect, test } from 'vitest'
import type { SummaryMethod, TableColumn } from '../../../records/tables'
import { cellValue, getShowData, summaryText } from './cellText'
import { shownColumns } from './columns'

/**
 * The key 'a.b' is empty while a holds a b, so a dotted code must fall back to the nested value.
 */
const row = {
  title: '灯塔以北',
  copies: 3,
  due: 1_767_225_600_000,
  state: 'out',
  reader: { name: '林晓舟', team: {} },
  'a.b': '',
  a: { b: '里面' },
}
const column = (own: Partial<TableColumn>): TableColumn => ({ id: 'one', code: 'copies', ...own })
/**
 * The names listed must be those used in the text; each becomes a reference to a field of the row.
 */
const formula = (text: string, ...names: string[]) => ({
  formula: { formula: text, refrenceVars: names.map(name => ({ code: [5, name], dataName: name })) },
})
/**
 * One group with one condition: state equals the value. The state of the row is 'out', so
 * rules('out') hold and rules('in') do not.
 */
const rules = (value: string) => ({
  operator: 'and' as const,
  items: [
    {
      id: 'group',
      operator: 'and' as const,
      items: [
        {
          id: 'item',
          leftField: [5, 'state'],
          leftFieldAttr: { dataType: 'SHORT_TEXT' },
          dataOperator: 'eq',
          rightValue: value,
          rightValueType: 0,
        },
      ],
    },
  ],
})

// Each case gives a name, the column's own settings and the expected text. Where several formulas
// have rules, copies is 3, so the two that hold yield 4 and 5; the later one wins, and the 9 is
// skipped.
test.each<[string, Partial<TableColumn>, string]>([
  ['a value as it is', { code: 'title', dataType: 'SHORT_TEXT' }, '灯塔以北'],
  ['a value in a record inside', { code: 'name', parent: ['reader'] }, '林晓舟'],
  ['a missing step', { code: 'name', parent: ['reader', 'boss'] }, '--'],
  ['a dotted path where the own value is empty', { code: 'a.b' }, '里面'],
  ['nothing', { code: 'unknown' }, '--'],
  [
    'options by their names',
    { code: 'state', dataType: 'RADIO', attrVals: { options: [{ code: 'out', label: '借出' }] } },
    '借出',
  ],
  [
    'a formula, formatted by its type alone',
    { colComputed: [formula('copies * 1', 'copies')], colComputedDataType: 'DECIMAL' },
    '3.00',
  ],
  ['a formula that cannot be computed', { colComputed: [formula('copies +* 1', 'copies')] }, ''],
  [
    'the last formula whose rules hold',
    {
      dataType: 'INTEGER',
      colComputed: [
        { ...formula('copies + 1', 'copies'), rules: rules('out') },
        { ...formula('copies + 2', 'copies'), rules: rules('out') },
        { ...formula('9'), rules: rules('in') },
      ],
    },
    '5',
  ],
  [
    'the value where no rules hold',
    { dataType: 'INTEGER', colComputed: [{ ...formula('9'), rules: rules('in') }] },
    '3',
  ],
])('a cell shows %s', (_, own, shown) => {
  expect(getShowData(row, column(own), () => ({ partVariable: row }))).toBe(shown)
})

test('headings without columns are left out, and older names are read', () => {
  // The group without children disappears. The alias refers to 'copies', which is the column's
  // code and label, not its id 'one'.
  const columns = shownColumns({
    tableColConfig: [
      { id: 'empty', type: 'merge', children: [] },
      { id: 'group', type: 'merge', label: '读者', children: [column({ code: 'name', label: 'name' })] },
      column({ label: 'copies' }),
    ],
    tableColNameConfig: [{ colId: 'copies', alias: '册数' }],
  })
  expect(columns.map(({ labelI18n }) => labelI18n?.zhCn)).toEqual(['读者', '册数'])
  expect(columns[0]!.children![0]!.labelI18n?.zhCn).toBe('name')
})

test('a column is summed up by what its cells show; empty ones do not count', () => {
  // The second row has 5 copies and is due one day later; the third has neither value and an empty
  // title.
  const rows = [row, { ...row, copies: 5, due: row.due + 86_400_000 }, { title: '' }]
  const of = (own: Partial<TableColumn>, method: SummaryMethod) => {
    // Each row is also passed as the variables that a formula reads.
    const cells = rows.map(one => cellValue(one, column(own), () => ({ partVariable: one })))
    return summaryText(cells, method)
  }
  const due = { code: 'due', dataType: 'DATE', attrVals: { format: 'YEAR_MONTH_DAY' } }
  expect(of({ dataType: 'INTEGER' }, 'total')).toBe('8')
  // The missing value of the third row is left out; counted as 0, it would be the minimum.
  expect(of({ dataType: 'INTEGER' }, 'min')).toBe('3')
  // The formula is applied before summing up: 3 and 5 become 6 and 10.
  expect(of({ colComputed: [formula('copies * 2', 'copies')], dataType: 'INTEGER' }, 'max')).toBe('10')
  expect(of(due, 'max')).toBe('2026-01-02')
  // Dates have a maximum but no total, so the text is empty.
  expect(of(due, 'total')).toBe('')
  // Two titles are filled, and the empty one is not counted.
  expect(of({ code: 'title' }, 'count')).toBe('2')
})
