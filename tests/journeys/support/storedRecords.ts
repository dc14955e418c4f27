import { api, fixed, parameter, variable } from '../../../platform/data/lowcode/build'
import type { ComponentNode } from '../../../src/lowcode/records/nodes'

/** Records of components and actions as companies' older pages hold them, with no more than they cannot do without. */

type Case = readonly [type: string, compName: string, needed: object, others: string]

const books = { interfaceInfo: api('get', 'book/list'), dataKeys: ['data', 'records'] }
const text = (uid: string, more: object = {}): ComponentNode => ({
  type: 'base',
  compName: 'text-content',
  compAttr: { uid, label: uid, value: uid, ...more },
})
const options = [{ key: 1, value: '一' }]

/** The designer asks for the data field of each. */
const bound = { field: 'name' }
const click = [{ eventType: 'click', actions: [{ type: 'stopActions' }] }]
const chosen = { ...bound, bindingInfo: click, dataFormat: 'a', showField: 'name' }

/** What can stand at every component, and at every field. */
const common =
  'labelI18n operator operatorOptions dynamicShowRules dynamicHideRules styleConfig definedSaaSData customEvents width'
const field =
  'showLabel layoutMode titleWidth titleAlign editType ruleType fieldDetail customDetail required conditions rules help helpI18n helpInfo helpInfoI18n helpText helpTextI18n helpLayout placeholder placeholderI18n requiredMessage requiredMessageI18n REQUIRED_ERROR REQUIRED_ERRORI18n defaultValueSelectType defaultValueForCustom defaultValueForCustomI18n defaultValueForField defaultValueForFieldI18n typeOfValue apis'
const container = 'childListAttr typeVal hasMinHeight minHeight minHeightSwitch'
const binding =
  'paramsConfig tableTotalConfig responseConfig returnActions isShowLoading isOpenPaging pageSize allResData'

const onBoth: readonly Case[] = [
  ['base', 'text-content', { value: '文字' }, 'valueI18n paasIcon newLine clamp'],
  ['base', 'app-picture', { value: '/media/brand/logo.svg' }, 'showLabel canPreview showMode ratio'],
  [
    'base',
    'button',
    { text: '按钮', bindingEvents: click },
    'textI18n type size btnWidth btnHeight btnBorderRadius btnAlign paasIcon iconPosition editType authType required requiredText requiredTextI18n isShowByRule rules',
  ],
  ['base', 'menu', { menuList: [{ title: '首页', key: 5 }] }, 'layoutMode align logo'],
  ['base', 'qrcode', { value: '码' }, 'minWidth maxWidth foregroundColor backgroundColor download'],
  ['form', 'input', bound, `${field} inputType rowCount enableLineBreak maxRowCount showTextCount`],
  ['form', 'textarea', bound, `${field} rowCount enableLineBreak maxRowCount showTextCount`],
  ['form', 'number', bound, `${field} isShowStep step min max precision`],
  ['form', 'radio', { ...bound, options }, `${field} layout`],
  ['form', 'select', { ...bound, options }, field],
  ['form', 'checkbox', { ...bound, options }, `${field} checkMode layout addExtraItem isSimpleStyle`],
  ['form', 'switch', bound, field],
  ['form', 'rate', {}, `${field} rateNumber`],
  ['form', 'datetime', bound, `${field} timeformat format dateRange min max`],
  ['form', 'timeselect', bound, `${field} timeformat range`],
  ['form', 'upload-file', bound, `${field} fileNum fileFormat showCreateTime`],
  [
    'form',
    'uploadimg-comp',
    bound,
    `${field} type fileNum fileSize ext openCropper cropperRadioType cropperRadio avatar`,
  ],
  ['form', 'personnel-component', bound, `${field} type isAuth rootOrganization limitCount`],
  ['form', 'apartment-component', bound, `${field} type isAuth rootOrganization limitCount`],
  ['form', 'object-selection-single', chosen, `${field} `],
  ['form', 'object-selection-multiple', chosen, `${field}  limitCount`],
  ['form', 'rich-text', bound, `${field} textCount maxTextCount value toolbar editorHeight contentStyle`],
  ['layout', 'layout', { childList: [[text('栏一')], null] }, `${container} advanceSettingData`],
  [
    'layout',
    'tabs',
    { childList: [[text('标签里', { tabKey: 1 })]] },
    `${container} tabOptions currentTabKey defaultTabKey tabPosition cornerType`,
  ],
  [
    'layout',
    'card-multiple',
    { childList: [[text('卡片里', { tabKey: 1 })]] },
    `${container} tabOptions currentTabKey defaultTabKey tabPosition cornerType`,
  ],
  [
    'layout',
    'steps-container',
    { tabOptions: [{ key: 1, label: '第一步' }], childList: [[text('步骤里')]] },
    `${container} currentTabKey clickTabs`,
  ],
  ['layout', 'titled-layout', { childList: [[text('标题下')]] }, `${container} showTitle`],
  [
    'layout',
    'title-bar-layout',
    { childList: [[text('标题栏下')]] },
    `${container} titleType titleText borderColor`,
  ],
  ['layout', 'stage-container', { childList: [[text('阶段里')]] }, container],
  ['layout', 'position-container', { childList: [[text('定位里')]] }, container],
  ['layout', 'drop-container', { childList: [[text('底部')]] }, container],
  ['layout', 'top-drop-container', { childList: [[text('顶部')]] }, container],
  // No place fixes the types of these.
  [
    'base',
    'carousel',
    { ...books, childList: [[text('轮播里')]] },
    `${container} ${binding} perViewItems autoPlay autoPlayInterval`,
  ],
  ['layout', 'calendar', { childList: [[text('日历里')]] }, `${container} themeStyle`],
  [
    'base',
    'card-list',
    { ...books, childList: [[text('列表里')]] },
    `${container} ${binding} openInterfaceBind colLength rowLength cardLayoutMode pageStyle xMargin yMargin isOpenShowEmpty hasViewMore viewMoreTagName viewMoreTagNameI18n bindingInfo isOpenCheckMode checkType checkStyle isOpenCardSwipeLeft itemSwipeLeftOperatorConfig`,
  ],
  [
    'layout',
    'catalogue-tree',
    { interfaceInfo: api('get', 'shelf/list') },
    `${binding} showLabel layoutMode titleWidth titleAlign editType LazyData layersNumber layersopen dragData dragInterfaceInfo getDetadil selectType checkType searchBoolean showBlank iconList`,
  ],
]
const onPhones: readonly Case[] = [
  ['base', 'app-icon', { value: 'book' }, 'showLabel layoutMode'],
  ['base', 'edit-button-bar', { buttons: [{ name: '编辑', show: true }] }, ''],
  [
    'base',
    'progress-component',
    {},
    'showLabel layoutMode percent progressType strokeColor strokeWidth circleWidth percentagePosition checked',
  ],
]
const atDesks: readonly Case[] = [
  ['base', 'paas-icon', { value: 'book' }, 'showLabel layoutMode iconInfo'],
  ['form', 'date-period', {}, `${field} timeformat format dateRange start end`],
  [
    'form',
    'data-table',
    { ...books, tableColConfig: [{ id: 'a', code: 'title', label: '书名' }] },
    `${binding} showTitle tableColSet sortConfig freezeRow tableColIndex itemOperatorConfig operatorConfig bulkOperation filterConfig searchStyleMode paginationType isShowPagination selectModeConfig showBlank blankText blankTextI18n canFullScreen tableColNameConfig columnClickActionConfig`,
  ],
  [
    'form',
    'form-table',
    { type: 'pure', columns: [{ key: 'column-1', name: '名称' }] },
    'showLabel layoutMode titleWidth titleAlign editType showSerialNumber showOperator maxNumberOfRows messageOverLimitForMaxNumberOfRows insertPosition disDraggable enableRowSelect functionList rowFunctions',
  ],
]

const nothing = (keys: string) =>
  Object.fromEntries(
    keys
      .trim()
      .split(/ +/)
      .map(key => [key, null]),
  )

/** A component of each kind: without the keys that it can do without, or with `null` under them. */
export const componentsOf = (client: 0 | 1, hasNulls: boolean): ComponentNode[] =>
  [...onBoth, ...(client ? onPhones : atDesks)].map(
    ([type, compName, needed, others]) =>
      ({
        type,
        compName,
        client,
        ...(hasNulls && { title: null, boxOptions: null, actionModel: null }),
        compAttr: {
          ...(hasNulls && nothing(`${common} ${others}`)),
          uid: compName,
          label: compName,
          ...needed,
        },
      }) as ComponentNode,
  )

const page = (subType: string, params?: object) => ({ type: 'setSystemAction', subType, params })

/** An action of each type that leaves the page where it is. */
export const actions: readonly object[] = [
  { type: 'setVal', setConfig: [fixed([variable, 'name'], '新')] },
  { type: 'setView', target: 'name', value: 'show', icon: null, data: null },
  page('validate'),
  page('jumpLink', { targetPage: '', jumpWay: null }),
  page('confirm', { content: '确定吗', ok: null, cancel: null, title: null, type: null }),
  page('jumpPage', {
    targetPage: { id: 'empty', type: '1', paramConfig: null, returnConfig: null, returnActions: null },
    jumpWay: '1',
    jumpPopConfig: null,
    renderMode: null,
  }),
  {
    type: 'setInterface',
    interfaceInfo: api('get', 'book/list'),
    inputParams: null,
    outputParams: null,
    returnActions: { success: null, fail: [{ type: 'warningTip', params: { content: '失败' } }] },
  },
  {
    type: 'setCustomCode',
    event: { actionData: [{ actions: [{ actionFunc: 'none', params: null }] }] },
  },
  {
    type: 'setCalculate',
    params: { target: [variable, 'name'], calculate: { formula: '1 + 1', refrenceVars: null } },
  },
  { type: 'setLog', params: { target: [parameter, 'name'], sign: null } },
  { type: 'setCompEvent', params: { eventName: null, eventValue: 'none' } },
  { type: 'setImExport', subType: 'taskList', params: null },
]
