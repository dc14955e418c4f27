/*
 * Builds components and pages in two forms: with `null` under the keys that they can do without,
 * or with those keys left out. Components start lean, and `componentsOf` adds the nulls from lists
 * of key names when asked. Actions go the other way: they are written with their nulls, and
 * `pagesOfActions` strips them at the end. Both refer to a page by the id 'shelf', so `bookShelf`
 * has to be served along with them. The constants are shared between many records and must not be
 * changed in place.
 */
import {
  api,
  button,
  component,
  fixed,
  from,
  page as pageOf,
  pageVariable,
  tag,
  variable,
} from '../../../platform/data/lowcode/build'
import type { ActionEntry, ActionEvent } from '../../../src/lowcode/records/actions'
import type { ComponentNode } from '../../../src/lowcode/records/nodes'

/** Records of components and actions as companies' older pages hold them, with no more than they cannot do without. */

type Case = readonly [type: string, compName: string, needed: object, others: string]

/**
 * `dataKeys` is the path to the rows within the response: first `data`, then `records`.
 */
const books = { interfaceInfo: api('get', 'book/list'), dataKeys: ['data', 'records'] }
/**
 * The uid serves as label and value too, so a journey can find the component by the text it shows.
 * `more` is spread last and can replace any of the three. There is no `client` here; where one is
 * needed, the caller adds it.
 */
const text = (uid: string, more: object = {}): ComponentNode => ({
  type: 'base',
  compName: 'text-content',
  compAttr: { uid, label: uid, value: uid, ...more },
})
/**
 * The key is a number, while a field sends it as the string '1', as the entries in
 * `storedFields.ts` expect.
 */
const options = [{ key: 1, value: '一' }]

/** The designer asks for the data field of each. */
const bound = { field: 'name' }
/**
 * Wraps actions in a list with a single click event, the form that both `bindingEvents` and
 * `bindingInfo` take here.
 */
const on = (...actions: object[]) => [{ eventType: 'click', actions }]
/**
 * Makes a system action and no page; pages come from `pageOf`, which is imported under that name
 * to leave this one free. Without `params` the key holds undefined, which disappears when the
 * record is turned into JSON.
 */
const page = (subType: string, params?: object) => ({ type: 'setSystemAction', subType, params })

/** Where a member chooses a book: it gives back one record. */
export const bookShelf = pageOf(
  'shelf',
  '书架',
  [button('take', '就这本', [page('setReturn') as ActionEntry])],
  {
    variableConfig: [pageVariable('book', { id: 'b1', name: '西游记' }, 'OBJECT')],
    returnParams: [
      {
        ...from('book', [variable, 'book'], 'OBJECT'),
        children: ['id', 'name'].map(code => from(code, [variable, 'book', code])),
      },
    ],
  },
)
/**
 * The `code` has to equal the name under which `bookShelf` returns its record, and the id 'a' is
 * what `dataFormat` in `chosen` points to. Changing one of them alone breaks the link between the
 * field and the shelf.
 */
const toShelf = { id: 'shelf', type: 1, returnParams: [{ id: 'a', code: 'book', dataType: 'OBJECT' }] }
/**
 * What both selection fields need: a click opens the shelf over the page, `dataFormat` says which
 * returned parameter becomes the value, and `showField` which of its fields is displayed. For the
 * book of the shelf that is its name, 西游记.
 */
const chosen = {
  ...bound,
  bindingInfo: on(page('jumpPage', { jumpWay: 1, targetPage: toShelf })),
  dataFormat: 'a',
  showField: 'name',
}

/** What can stand at every component, and at every field. */
const common =
  'labelI18n operator operatorOptions dynamicShowRules dynamicHideRules styleConfig definedSaaSData customEvents width'
/**
 * Names of keys, parted by spaces. Field cases put their own keys after this list with a space
 * between; without that space two names would run together into one that no component knows.
 */
const field =
  'showLabel layoutMode titleWidth titleAlign editType ruleType fieldDetail customDetail required conditions rules help helpI18n helpInfo helpInfoI18n helpText helpTextI18n helpLayout placeholder placeholderI18n requiredMessage requiredMessageI18n REQUIRED_ERROR REQUIRED_ERRORI18n defaultValueSelectType defaultValueForCustom defaultValueForCustomI18n defaultValueForField defaultValueForFieldI18n typeOfValue apis'
/**
 * For components that hold others in `childList`. The children themselves are no part of this
 * list, since each such case gives them among what it needs.
 */
const container = 'childListAttr typeVal hasMinHeight minHeight minHeightSwitch'
/**
 * For components that load their rows from an interface. `interfaceInfo` and `dataKeys` are left
 * out, because the cases that need them give them real values.
 */
const binding =
  'paramsConfig tableTotalConfig responseConfig returnActions isShowLoading isOpenPaging pageSize allResData'

/**
 * Kinds for both clients. The third part of a case is present in either form; the fourth names the
 * keys that get `null` when nulls are wanted. The `null` within the `childList` of 'layout'
 * belongs to the third part: it is a column without content and stays even in the lean form. Each
 * child has a text of its own, so a journey can tell which container failed to show it.
 */
const onBoth: readonly Case[] = [
  ['base', 'text-content', { value: '文字' }, 'valueI18n paasIcon newLine clamp'],
  ['base', 'app-picture', { value: '/media/brand/logo.svg' }, 'showLabel canPreview showMode ratio'],
  [
    'base',
    'button',
    { text: '按钮', bindingEvents: on({ type: 'stopActions' }) },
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
  ...Object.entries({
    'tab-column-layout': '页签栏',
    'float-container': '悬浮里',
    'drop-container': '底部',
    'top-drop-container': '顶部',
    'plain-drop-container': '底边',
    'plain-top-drop-container': '顶边',
  }).map(([name, words]): Case => ['layout', name, { childList: [[text(words)]] }, container]),
  ['base', 'dynamic-page', { pageInfo: { id: 'shelf', type: 1 } }, 'currentPage'],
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
/**
 * Added for client 1 only. 'progress-component' needs nothing beyond the uid and label that
 * `componentsOf` gives to every component.
 */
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
/**
 * Added for client 0 only. The column key 'column-1' of 'form-table' is also the key under which
 * an entered row travels, so `storedFields.ts` has to name the same one.
 */
const atDesks: readonly Case[] = [
  ['base', 'paas-icon', { value: 'book' }, 'showLabel layoutMode iconInfo'],
  ['base', 'paas-progress', {}, 'percent progressType strokeColor strokeWidth'],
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
    {
      type: 'pure',
      columns: [{ key: 'column-1', name: '名称', field: { dataType: 'SHORT_TEXT' }, enableEdit: true }],
    },
    'showLabel layoutMode titleWidth titleAlign editType showSerialNumber showOperator maxNumberOfRows messageOverLimitForMaxNumberOfRows insertPosition disDraggable enableRowSelect functionList rowFunctions',
  ],
]

/**
 * Turns 'min max' into `{ min: null, max: null }`. Trimming and splitting at runs of spaces
 * matter, since some lists end with a space or have two in a row, which would otherwise give keys
 * without a name. `componentsOf` spreads the result before the real values, so a key that is in
 * both keeps its value.
 */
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

/** Sends what the fields of a page hold. */
export const sendFields = (names: readonly string[]): ActionEntry => ({
  type: 'setInterface',
  interfaceInfo: { reqUri: 'old/send', reqMethod: 'post' },
  inputParams: { body: names.map(name => from(name, [component, name], '')) },
})

/** What a configuration holds without its `null`s. */
const lean = <T>(record: T): T =>
  JSON.parse(JSON.stringify(record, (_, value: unknown) => value ?? undefined)) as T

/**
 * The type is a string here, while `toShelf` and the case of 'dynamic-page' have the number 1.
 * Keep both forms: together they make the client read either. A caller that wants something
 * returned spreads this first and replaces `returnConfig`.
 */
const to = (id: string) => ({
  id,
  type: '1',
  paramConfig: null,
  returnConfig: null,
  returnActions: null,
  userReturnActions: null,
})
/**
 * Shared by the import and the export in `staying`; the export adds only a `strategy` to it.
 */
const scheme = { bindInfo: api('post', 'loan/export'), inputParams: null, schemeId: null }

/** An action of each type that leaves the page where it is, with `null` for all that it can do without. */
export const staying: readonly object[] = [
  { type: 'setVal', setConfig: [fixed([variable, 'name'], '新')], data: null },
  { type: 'setView', target: 'name', value: 'show', icon: null, data: null },
  page('validate', { validComps: null }),
  page('jumpLink', { targetPage: '/app/wechat/empty.html', jumpWay: '2' }),
  page('confirm', {
    content: '确定吗',
    contentI18n: null,
    title: null,
    titleI18n: null,
    type: null,
    showCancel: null,
    ok: { text: null, textI18n: null, actions: null },
    cancel: null,
  }),
  page('jumpPage', { targetPage: to('shelf'), jumpWay: '1', jumpPopConfig: null, renderMode: null }),
  {
    type: 'setInterface',
    interfaceInfo: api('get', 'book/list'),
    inputParams: null,
    outputParams: null,
    isShowLoading: null,
    notes: null,
    returnActions: { success: null, fail: [{ type: 'warningTip', params: { content: '失败' } }] },
  },
  {
    type: 'setCustomCode',
    event: {
      actionData: [{ eventName: null, eventType: null, actions: [{ actionFunc: 'count', params: null }] }],
    },
  },
  {
    type: 'setCalculate',
    params: { target: [variable, 'name'], calculate: { formula: '1 + 1', refrenceVars: null } },
  },
  { type: 'setLog', params: { target: [variable, 'name'], sign: null, currentCompUid: null } },
  { type: 'setCompEvent', params: { eventName: null, eventValue: 'none' } },
  {
    type: 'setWorkflow',
    workflowInfo: { id: 'flow', name: null, nameI18n: null, procdefKey: null, formKey: 'form', status: null },
  },
  { type: 'setWorkfSubmit', params: { id: 'flow', formKey: 'form', inputParams: null }, isShowLoading: null },
  { type: 'setImExport', subType: 'taskList', params: null },
  { type: 'setImExport', subType: 'import', params: scheme },
  { type: 'setImExport', subType: 'export', params: { ...scheme, strategy: null } },
  {
    type: 'warningTip',
    params: { content: '都做完了', contentI18n: null, type: null, duration: null, top: null },
  },
]
/**
 * The target is the uid of a component on the same page; `press` passes the uid of the button
 * itself, so each button reacts to the pointer above it.
 */
const hoverOf = (target: string) => ({
  type: 'setHover',
  params: { target, options: { scale: 'enlarge', bg: null } },
})

/** What scripts of others may run on the page. */
const forOthers = {
  eventType: 'pageCustom',
  eventName: null,
  actions: [
    {
      type: 'setCustomPageEvent',
      params: {
        eventType: 'greet',
        eventName: '打招呼',
        actions: [{ type: 'setVal', setConfig: [fixed([variable, 'name'], '你好')], data: null }],
      },
    },
  ],
} as unknown as ActionEvent

/** Pages with a button for all actions that stay, and one for each that leaves. */
export function pagesOfActions(client: 0 | 1, hasNulls: boolean) {
  // The name serves as uid, label and text, so names must be unique within a page, and a journey
  // finds a button by the same word that its hover action targets. Clicks are kept under
  // `bindingEvents`, hovering under `actionModel`: both places for events are thereby in use on
  // one component.
  const press = (name: string, ...actions: object[]) =>
    ({
      type: 'base',
      compName: 'button',
      client,
      compAttr: { uid: name, label: name, text: name, bindingEvents: on(...actions) },
      actionModel: { actionData: [{ eventType: 'hover', eventName: null, actions: [hoverOf(name)] }] },
    }) as unknown as ComponentNode
  // Shows the variable `name` within its text, which makes the effect of actions visible: after
  // `setVal` in `staying` has run, the text should read 名称：新. Its uid is 'name' as well, and
  // `setView` in `staying` targets the component by it.
  const name = { ...text('name', { value: `名称：${tag('名称', variable, 'name')}` }), client }
  // Maps the field `name` of the returned `book` to the page's variable `name`. With the record
  // from `bookShelf` the text above the buttons should then read 名称：西游记.
  const returned = [
    { code: [variable, 'name'], dataType: null, assignType: '2', rightValue: ['book', 'name'] },
  ]
  // All staying actions share one button, so one press runs the list, which ends with the tip
  // 都做完了. Actions that leave or reload the page have a button each, because nothing after them
  // could be relied on. The notes are reached in two ways, with `jumpWay` 1 and 3, and have a
  // button to close them. `count` in `pageActions` is the function that `setCustomCode` names, so
  // the two must be renamed together.
  const pages = [
    pageOf(
      'actions',
      '活动',
      [
        name,
        press('全部', ...staying),
        press(
          '选书',
          page('jumpPage', { targetPage: { ...to('shelf'), returnConfig: returned }, jumpWay: 1 }),
        ),
        press('看说明', page('jumpPage', { targetPage: to('notes'), jumpWay: 1 })),
        press('去说明', page('jumpPage', { targetPage: to('notes'), jumpWay: 3 })),
        press('刷新', page('refresh')),
        press('去首页', page('jumpLink', { targetPage: '/app/wechat/#/paasrend/notes', jumpWay: 3 })),
      ],
      { variableConfig: [{ id: 'name', name: 'name', dataType: 'SHORT_TEXT' }] },
      { pageActions: 'function count() {}', pageEvents: [forOthers] },
    ),
    pageOf('notes', '说明', [press('关闭', page('closePage'))]),
  ]
  // `lean` goes through JSON and so returns a copy, which leaves the shared `staying` with its
  // nulls. A key with `null` disappears, while 0, false and empty texts stay: `ok: { text: null,
  // textI18n: null, actions: null }` becomes `ok: {}`. A `null` that is itself a member of an
  // array would remain, since JSON writes it back to keep the positions.
  return hasNulls ? pages : lean(pages)
}
