/*
 * Describes the form table to the rest of the editor: the data that others can refer to, the texts
 * and actions it contains, and the faults in its configuration. The data description mirrors the
 * value that storedRows writes, so codes such as 'column-statistics' must stay equal in both
 * places. Columns and functions are read from the component's attributes on each call, and nothing
 * is kept between calls.
 */
import type { FormTableAttr, FormTableColumn } from '../../../records/formTables'
import {
  formTableKeys,
  rowFunctionKeys,
  type FunctionKeys,
  type ListedFunction,
} from '../../../records/functions'
import { compNames } from '../../../records/nodes'
import { getLabelText } from '../../../texts'
import {
  fieldStates,
  titleText,
  type ActionPlace,
  type ComponentDefinition,
  type DataRow,
  type TextPlace,
} from '../../definition'
import { faultOf, listRow, renewed } from '../rowsData'
import { attrValsOf, getColumnName, isArray, isIndex, isNumber, isText, typeOf } from './columns'

/**
 * Describes the selected flag of a row, the one counted for selectedTotalDataLength. The codes are
 * real booleans here, unlike the text codes of a yes/no column.
 */
const selectedRow: DataRow = {
  code: 'selected',
  label: '已选中',
  dataType: 'LOGICAL',
  disabledSetValue: true,
  attrVals: {
    options: [
      { code: true, label: '是' },
      { code: false, label: '否' },
    ],
  },
}

/** Describes a cell for references. */
function cellRow(column: FormTableColumn): DataRow {
  const row = { code: column.key, label: getColumnName(column), disabledSetValue: false }
  // Without a field, attrVals stays undefined instead of becoming an empty object.
  if (!isArray(column))
    return { ...row, dataType: typeOf(column), attrVals: column.field ? attrValsOf(column.field) : undefined }
  // Items of an array column are referred to by name, which serves as both code and label. Their
  // id is not used.
  const items = column.arrayColumnDetail?.itemKeys ?? []
  return {
    ...row,
    ...listRow(
      column.key,
      row.label,
      items.map(({ name, dataType }) => ({ code: name, label: name, dataType })),
    ),
  }
}

/** Describes a row for references. */
export const rowFields = ({ columns = [] }: FormTableAttr): DataRow[] => [
  ...columns.map(cellRow),
  selectedRow,
]

/**
 * The names become part of the codes and must match those in the stored statistics, for example
 * 'price-total' for a column with the key 'price'.
 */
const sums = { total: '求和值', count: '计数值', max: '最大值', min: '最小值', average: '平均值' }

/** Describes the statistics of a column, such as its sum. */
function statisticsRows(column: FormTableColumn): DataRow[] {
  const { key, field } = column
  // Other kinds of columns, such as dates, have no statistics when rows are saved, so they are
  // left out here too.
  if (!field || !(isText(column) || isNumber(column))) return []
  // A number column gets all of the sums, a text column only its count. For a DECIMAL column
  // 'price', 'price-count' is an INTEGER and 'price-max' a DECIMAL.
  const children = Object.entries(sums)
    .filter(([name]) => isNumber(column) || name === 'count')
    .map(([name, label]) => ({
      code: `${key}-${name}`,
      label,
      dataType: name === 'count' ? 'INTEGER' : typeOf(column),
    }))
  const attrVals = field.attrVals ? attrValsOf(field) : undefined
  return [{ code: `${key}-statistics`, label: getColumnName(column), dataType: 'OBJECT', attrVals, children }]
}

/**
 * Lists the editable texts and the events of functions. Table functions and row functions store
 * these under different property names, so the caller passes the matching keys. The question is
 * listed only for functions that ask for confirmation.
 */
function functionTexts(kind: string, keys: FunctionKeys, functions: readonly ListedFunction[] = []) {
  return functions.flatMap((one): (TextPlace | ActionPlace)[] => {
    const path = `${kind}-${getLabelText(one as never, '', keys.name)}`
    return [
      { path, owner: one, key: keys.name },
      { path, events: one[keys.events] ?? [] },
      ...(one[keys.asks] ? [{ path: `${path}-确认框文案`, owner: one, key: keys.question }] : []),
    ]
  })
}

/**
 * A set drops equal names: 'a', 'b', 'a' leaves 2 of 3, so there is a repeat.
 */
const hasRepeats = (names: readonly string[]) => new Set(names).size < names.length

export default {
  title: '表单表格',
  icon: 'insert-row-below',
  group: '录入组件',
  states: fieldStates,
  events: ['change'],
  // The count of selected rows is offered only when rows can be selected, although it is stored in
  // any case. The stage entries exist only for a table placed directly in a stage, as the stored
  // value has them only there.
  data({ compAttr, layoutInfo }) {
    const { columns = [], enableRowSelect, definedSaaSData } = compAttr as FormTableAttr
    return renewed(definedSaaSData, [
      listRow('columns', '列信息', rowFields(compAttr as FormTableAttr)),
      {
        code: 'column-statistics',
        label: '列汇总数据',
        dataType: 'OBJECT',
        children: columns.flatMap(statisticsRows),
      },
      { code: 'totalDataLength', label: '数据总条数', dataType: 'INTEGER' },
      ...(enableRowSelect
        ? [{ code: 'selectedTotalDataLength', label: '已选数据条数', dataType: 'INTEGER' }]
        : []),
      ...(layoutInfo?.belongto === compNames.stage
        ? [
            { code: 'currentStageIndex', label: '当前所处阶段索引', dataType: 'INTEGER' },
            { code: 'currentStageId', label: '当前所处阶段id', dataType: 'SHORT_TEXT' },
          ]
        : []),
    ])
  },
  texts(node) {
    const attributes = node.compAttr as FormTableAttr
    return [
      titleText(node),
      { path: '内容超出提示', owner: attributes, key: 'messageOverLimitForMaxNumberOfRows' },
      ...(attributes.columns ?? []).flatMap(column => {
        const path = `列-${getColumnName(column)}`
        // Only text columns have a default worth translating, and only when it is the custom one
        // in use.
        const hasDefault = isText(column) && column.defaultValueType === 'custom'
        return [
          { path, owner: column, key: isIndex(column) ? 'nameForIndexType' : 'name' },
          ...(hasDefault ? [{ path: `${path}-默认值`, owner: column, key: 'customDefaultValue' }] : []),
        ]
      }),
      ...functionTexts('功能', formTableKeys, attributes.functionList),
      ...functionTexts('行功能', rowFunctionKeys, attributes.rowFunctions),
    ]
  },
  // Gathers pairs of a condition and its message. Unnamed functions are a fault in any table, but
  // repeated function names only in a mixed one. A function that asks for confirmation needs a
  // question text.
  check(node) {
    const attributes = node.compAttr as FormTableAttr
    const { columns = [], functionList = [], type } = attributes
    const name = getLabelText(attributes)
    const names = columns.map(getColumnName)
    const functions = functionList.map(one => getLabelText(one as never, '', formTableKeys.name))
    // When the label is missing, the node's title identifies the table in the report.
    return faultOf(name || (node.title ?? ''), [
      [!name, '【组件标题】不可为空'],
      [!attributes.messageOverLimitForMaxNumberOfRows, '【内容超出提示】不可为空'],
      [!columns.length, '未设置列'],
      [names.some(one => !one), '【列名称】不可为空'],
      [hasRepeats(names), '【列名称】不可重复'],
      [type === 'mixed' && hasRepeats(functions), '【功能名称】不可重复'],
      [functions.some(one => !one), '存在没有名称的功能'],
      [
        functionList.some(one => one[formTableKeys.asks] && !one[formTableKeys.question]),
        '存在没有确认框文字的功能',
      ],
    ])
  },
} satisfies ComponentDefinition
