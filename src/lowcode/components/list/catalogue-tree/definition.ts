/*
 * Describes the tree: the icons of a new one, its states and events, the data it offers, its texts
 * and the faults in its configuration. The actions after loading can rename the fields of an
 * entry, so rowFields derives them from returnActions on each call, and the change event, both
 * data lists and eventFields build on its result.
 */
import type { ReturnActions } from '../../../records/actions'
import { treeIconKeys } from '../../../records/functions'
import type { TreeAttr } from '../../../records/trees'
import { getLabelText } from '../../../texts'
import { titleText, viewStates, type ComponentDefinition, type DataRow } from '../../definition'
import { faultOf, listRow } from '../rowsData'
import { mappedFields } from './nameMapping'

/** The fields of every entry. */
const treeFields: DataRow[] = [
  { code: 'id', label: '目录id', dataType: 'SHORT_TEXT' },
  { code: 'parentId', label: '父目录id', dataType: 'SHORT_TEXT' },
  { code: 'title', label: '目录名称', dataType: 'SHORT_TEXT' },
  { code: 'status', label: '是否启用', dataType: 'SHORT_TEXT' },
  { code: 'treeLevel', label: '目录层级', dataType: 'INTEGER' },
  { code: 'treeOrder', label: '目录顺序', dataType: 'INTEGER' },
]

/** The fields of an entry. The actions after loading can rename them. */
const rowFields = (returnActions?: ReturnActions): DataRow[] => {
  // An empty result means that no assignment names the fields, so the standard ones apply.
  const mapped = mappedFields(returnActions)
  // A label comes from the mapping, else from the standard field with the same code, else from the
  // name. A field with the code title and no label thus gets 目录名称, the label by which eventFields
  // finds the title.
  return mapped.length
    ? mapped.map(({ code, name, label, dataType = 'SHORT_TEXT' }) => ({
        code: String(code),
        label: label ?? treeFields.find(field => field.code === code)?.label ?? name ?? String(code),
        dataType,
      }))
    : treeFields
}

/** The parameters of an entry's events. */
export const eventFields = (returnActions?: ReturnActions): DataRow[] => [
  { code: 'id', label: '当前目录id', dataType: 'SHORT_TEXT' },
  { code: 'parentId', label: '当前父目录id', dataType: 'SHORT_TEXT' },
  {
    code: rowFields(returnActions).find(({ label }) => label === '目录名称')?.code ?? 'title',
    label: '当前目录名称',
    dataType: 'SHORT_TEXT',
  },
  { code: 'children', label: '是否有子目录', dataType: 'ARRAY' },
  {
    code: 'disabledItem',
    label: '是否禁用',
    dataType: 'RADIO',
    attrVals: {
      options: [
        { code: '1', label: '启用' },
        { code: '0', label: '禁用' },
      ],
    },
  },
  { code: 'treeLevel', label: '当前目录层级', dataType: 'INTEGER' },
]

/** The default icons of a new tree. */
const iconList = [
  { id: 1, type: 'plus', iconName: '新增' },
  { id: 2, type: 'form', iconName: '编辑' },
  { id: 3, type: 'delete', iconName: '删除' },
].map(icon => ({
  ...icon,
  isShowByRule: false,
  rules: {},
  [treeIconKeys.events]: [{ ...treeIconKeys.event!, actions: [] }],
}))

export default {
  title: '目录树',
  icon: 'apartment',
  group: '数据组件',
  fresh: { iconList },
  states: [
    ...viewStates,
    { code: 'refreshTree', label: '刷新当前目录' },
    { code: 'refreshAllTree', label: '刷新全部目录' },
  ],
  events: ['change'],
  // The event passes the chosen entry itself, so its fields are those of a row.
  eventData: ({ compAttr: { returnActions } }) => ({ change: rowFields(returnActions) }),
  // The codes are the keys that useTreeSelection and useTreeData write to the page's data; id is
  // that of the first entry.
  data: ({ compAttr: { returnActions } }) => [
    listRow('selectedTree', '已选数据', rowFields(returnActions)),
    listRow('allTreeData', '全部数据', rowFields(returnActions)),
    { code: 'id', label: '第一条数据', dataType: 'SHORT_TEXT' },
  ],
  texts(node) {
    const { returnActions, dragReturnActions, iconList = [] } = node.compAttr as TreeAttr
    return [
      titleText(node),
      ...(returnActions ? [{ path: '接口绑定', returnActions }] : []),
      ...(dragReturnActions ? [{ path: '拖拽接口', returnActions: dragReturnActions }] : []),
      ...iconList.flatMap(icon => [
        { path: `操作按钮-${getLabelText(icon as never, '', 'iconName')}`, owner: icon, key: 'iconName' },
        { path: '操作按钮', events: icon.bindingEvents ?? [] },
      ]),
    ]
  },
  // Each pair holds the condition of a fault and its message.
  check(node) {
    const attributes = node.compAttr as TreeAttr
    const { showLabel, interfaceInfo, dragData, dragInterfaceInfo } = attributes
    const { LazyData, layersNumber, layersopen } = attributes
    const name = getLabelText(attributes)
    // With lazy loading, fewer levels must be expanded than loaded: 1 loaded and 0 expanded
    // passes, 2 and 2 does not. Without Number, two strings would be compared as text, where '10'
    // comes before '9'.
    return faultOf(name || (node.title ?? ''), [
      [showLabel && !name, '未设置组件名称'],
      [!interfaceInfo?.reqUri, '未绑定接口'],
      [dragData && !dragInterfaceInfo?.reqUri, '未绑定拖拽接口'],
      [LazyData && Number(layersNumber) <= Number(layersopen), '默认展开数不能大于等于默认加载数'],
    ])
  },
} satisfies ComponentDefinition
