/*
 * Describes the data table to the page: the data it offers, the places of its texts and actions,
 * and the faults in its configuration. The parts work on a node's `compAttr`. The fields of a row
 * and the search conditions shape the data description, while the texts are gathered by walking
 * columns, conditions and functions. Text places keep a reference to the owning object and a key
 * instead of a copied text.
 */
import { itemFunctionKeys, type ListedFunction } from '../../../records/functions'
import type { DataTableAttr, SearchCondition, TableColumn } from '../../../records/tables'
import { getLabelText } from '../../../texts'
import { findsList } from '../../../values/replyFields'
import {
  titleText,
  viewStates,
  type ActionPlace,
  type ComponentDefinition,
  type DataRow,
  type TextPlace,
} from '../../definition'
import { faultOf, listRow, renewed } from '../rowsData'
import { rowFields } from './columns'

/** The values of a search, by condition id. A range has two fields. */
const getSearchSaaSData = (conditions: readonly SearchCondition[] = []): DataRow[] =>
  conditions.map(condition => {
    const { id, selectedParams = [] } = condition
    const label = getLabelText(condition as never, '', 'condition')
    const [first] = selectedParams
    // With one parameter the condition takes over that parameter's type and options. With two it
    // becomes an object holding copies of both, so a start and an end date give two children. Any
    // other number gives an object without children.
    if (selectedParams.length === 1)
      return { code: id, label, dataType: first!.dataType, attrVals: first!.attrVals }
    return {
      code: id,
      label,
      dataType: 'OBJECT',
      ...(selectedParams.length === 2 && { children: selectedParams.map(field => ({ ...field })) }),
    }
  })

/**
 * Goes down into headings, so the heading comes first and its columns follow it.
 */
const columnTexts = (columns: readonly TableColumn[]): TextPlace[] =>
  columns.flatMap(column => [
    { path: `显示列-${getLabelText(column as never)}`, owner: column, key: 'label' },
    ...columnTexts(column.children ?? []),
  ])

/**
 * A function yields its name and its events, and the question of the confirmation only if
 * `required` is set. Without a function list the result is empty.
 */
const functionTexts = (kind: string, functions: readonly ListedFunction[] = []) =>
  functions.flatMap((one): (TextPlace | ActionPlace)[] => {
    const path = `${kind}-${getLabelText(one as never, '', 'name')}`
    return [
      { path, owner: one, key: itemFunctionKeys.name },
      { path, events: one[itemFunctionKeys.events] ?? [] },
      ...(one.required ? [{ path: `${path}-确认框文案`, owner: one, key: itemFunctionKeys.question }] : []),
    ]
  })

export default {
  title: '数据表格',
  icon: 'table',
  group: '数据组件',
  fresh: { blankText: '暂无内容' },
  states: [
    ...viewStates,
    { code: 'refresh', label: '刷新当前页' },
    { code: 'refreshAll', label: '刷新列表' },
  ],
  events: ['tableMultiSelected', 'tableMultiCancelSelected', 'tableSingleCancelSelected'],
  data: ({ compAttr }) => {
    const { filterConfig, definedSaaSData } = compAttr as DataTableAttr
    const fields = rowFields(compAttr) as DataRow[]
    // The row fields are used twice, so the selected rows and all rows are described alike.
    return renewed(definedSaaSData, [
      { code: 'selectedRowKeys', label: '勾选行的id集合', dataType: 'SHORT_TEXT' },
      listRow('selectedRows', '已选数据', fields),
      { ...listRow('allData', '全部数据', fields), disabledSetValue: true },
      { code: 'totalDataLength', label: '数据总条数', dataType: 'INTEGER' },
      {
        code: 'searchParams',
        label: '查询对象',
        dataType: 'OBJECT',
        rwx: 4,
        // Tables without `filterConfig` keep the description that an older designer has stored.
        ...(filterConfig && { children: getSearchSaaSData(filterConfig) }),
      },
    ])
  },
  texts(node) {
    const attributes = node.compAttr as DataTableAttr
    const { returnActions, filterConfig = [], columnClickActionConfig = [] } = attributes
    return [
      titleText(node),
      { path: '空内容提示文案', owner: attributes, key: 'blankText' },
      ...columnTexts(attributes.tableColConfig ?? []),
      ...filterConfig.map(condition => ({ path: '查询条件', owner: condition, key: 'condition' })),
      ...(returnActions ? [{ path: '接口绑定', returnActions }] : []),
      ...functionTexts('行操作', attributes.itemOperatorConfig),
      ...functionTexts('表格操作', attributes.operatorConfig),
      ...functionTexts('批量操作', attributes.bulkOperation),
      ...columnClickActionConfig.map(({ columnName = '', eventBindingConfigList = [] }) => ({
        path: `列点击-${columnName}`,
        events: eventBindingConfigList,
      })),
    ]
  },
  // A missing text for empty content is reported before the other faults, but only once
  // `showBlank`, an interface and columns are set. An undefined `blankText` passes this test; an
  // empty one does not.
  check(node) {
    const attributes = node.compAttr as DataTableAttr
    const { interfaceInfo, tableColConfig, showBlank, selectModeConfig = {} } = attributes
    const name = getLabelText(attributes)
    const { selectModeEnable, selectType, selectLimit = {} } = selectModeConfig
    const { type, value, min, max } = selectLimit
    // A limit counts only when selection is on, allows several rows and has a type. Otherwise the
    // last four entries of the list below stay false.
    const isLimited = Boolean(selectModeEnable) && selectType === 'multiple' && Boolean(type)
    const isRange = isLimited && type === 'range'
    if (
      Number(showBlank) &&
      interfaceInfo?.reqUri &&
      tableColConfig?.length &&
      attributes.blankText !== undefined &&
      !getLabelText(attributes, '', 'blankText')
    )
      return '未设置空内容提示文案'
    // The name falls back to the node's title. The bounds are compared as numbers: 5 to 5 is
    // refused, 3 to 5 passes. An undefined bound becomes NaN, which makes the comparison false.
    return faultOf(name || (node.title ?? ''), [
      [attributes.showTitle && !name, '未设置组件名称'],
      [!interfaceInfo?.reqUri, '未绑定接口'],
      [!findsList(attributes), '未选择列表数据'],
      [!tableColConfig?.length, '未设置显示列'],
      [isLimited && !isRange && !value, '未填写选择数量'],
      [isRange && !min, '未填写选择数量最小值'],
      [isRange && !max, '未填写选择数量最大值'],
      [isRange && Number(min) >= Number(max), '输入整数不能小于等于第一个值'],
    ])
  },
} satisfies ComponentDefinition
