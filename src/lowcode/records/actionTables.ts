import type { ActionEvent } from './actions'

/** What the editors of events offer. Values are stored, labels are shown. */

export const eventTypeOptions = (designer = 'page-designer') => {
  const owner = designer === 'page-designer' ? '页面' : '组件'
  return Object.entries({
    created: `${owner}创建后`,
    beforeDestroy: `${owner}销毁前`,
    pageCustom: '页面自定义事件',
    pageVisible: '页面激活事件',
    click: '点击事件',
    dblclick: '双击事件',
    change: '值变化',
    show: '显示时',
    hide: '隐藏时',
    focus: '获得焦点',
    blur: '失去焦点',
    enter: '回车事件',
    mouseenter: '鼠标移入',
    mouseleave: '鼠标移出',
    beforeStepChange: '步骤切换前',
    afterStepChange: '步骤切换后',
    hover: 'Hover样式',
    catalogue: '目录点击事件',
    pullRefresh: '下拉刷新',
    cardSingleBeforelSelect: '卡片选中前事件',
    cardSingleSelected: '卡片选中后事件',
    cardMultiSelected: '卡片选中事件',
    cardMultiCancelSelected: '卡片取消选中事件',
    afterUploadImg: '上传图片后事件',
    afterDeleteImg: '删除图片后事件',
    apartmentRequestCallback: '请求详情回调事件',
    personnelRequestCallback: '请求详情回调事件',
    tableMultiSelected: '表格选中事件',
    tableMultiCancelSelected: '表格取消选中事件',
    tableSingleCancelSelected: '表格选中值变化事件',
    addSelectOption: '新增词条',
  }).map(([value, label]) => ({ value, label, disabled: false }))
}

export const actionTypeLabels: Record<string, string> = {
  setVal: '赋值活动',
  setView: '视图活动',
  setSystemAction: '页面活动',
  setInterface: '网络接口',
  setCustomCode: '自定义代码',
  warningTip: '全局提示',
  setWorkflow: '发起流程',
  setLog: '日志打印',
  setCalculate: '公式计算',
}

const page = ['page-designer']
/** Which designers offer a type; one that is missing here is offered in both. */
export const actionDesignerScopes: Record<string, readonly string[]> = {
  jumpPage: page,
  closePage: page,
  setReturn: page,
  validate: page,
  refresh: page,
  setImExport: page,
  import: page,
  export: page,
  taskList: page,
  setWorkflow: page,
  setWorkfSubmit: page,
  setCustomPageEvent: page,
  setInterface: ['page-designer', 'comp-designer'],
  setCustomCode: ['page-designer', 'comp-designer'],
  setCompEvent: ['comp-designer'],
}

export const pageActionOptions = [
  { value: 'jumpPage', label: '跳转页面' },
  { value: 'jumpLink', label: '跳转链接' },
  { value: 'closePage', label: '关闭当前页面' },
  { value: 'setReturn', label: '回传页面数据' },
  { value: 'validate', label: '校验页面规则' },
  { value: 'confirm', label: '显示确认弹框' },
]

const popup = { value: 1, label: '弹窗打开' }
const inPlace = { value: 3, label: '当前页打开' }
const newTab = { value: 2, label: '新标签打开' }
export const jumpWays = {
  all: [popup, inPlace, newTab],
  popupOnly: [popup],
  withoutPopup: [inPlace, newTab],
}

export const renderModes = [
  { value: 'iframe', label: 'iframe' },
  { value: 'notIframe', label: '非iframe' },
]

export const tipTypes = [
  { value: 'success', label: '成功' },
  { value: 'error', label: '失败' },
  { value: 'info', label: '提醒' },
  { value: 'warning', label: '警告' },
]

const hidden = { value: 'hide', label: '隐藏' }
export const operatorOptions = {
  all: [{ value: 'edit', label: '可编辑' }, { value: 'disabled', label: '不可编辑' }, hidden],
  short: [{ value: 'edit', label: '显示' }, hidden],
}

/** What a new action of each type holds; `event` is the one that it is added to. */
export const actionTemplates = ({ eventName, eventType }: Pick<ActionEvent, 'eventName' | 'eventType'>) => {
  const pageAction = (subType: string, params?: object) => ({
    type: 'setSystemAction',
    subType,
    ...(params && { params }),
  })
  const scheme = (subType: string, params: object) => ({ type: 'setImExport', subType, params })
  return {
    setVal: { type: 'setVal', setConfig: [] },
    setView: { type: 'setView', target: '', value: '' },
    setSystemAction: {
      jumpPage: pageAction('jumpPage', {
        targetPage: { paramConfig: [], returnConfig: [], returnActions: [], userReturnActions: [] },
        jumpWay: 1,
        renderMode: 'notIframe',
        jumpPopConfig: { wholeStyle: 'default', titleWay: 1, title: '', style: 'right', size: 'big' },
      }),
      jumpLink: pageAction('jumpLink', { targetPage: '', jumpWay: 3 }),
      refresh: pageAction('refresh'),
      closePage: pageAction('closePage'),
      setReturn: pageAction('setReturn'),
      validate: pageAction('validate'),
      confirm: pageAction('confirm', {
        type: 'info',
        title: '',
        content: '确定执行该操作？',
        showCancel: true,
        ok: { text: '确定', actions: [] },
        cancel: { text: '取消', actions: [] },
      }),
    },
    setCustomCode: {
      type: 'setCustomCode',
      event: {
        actionData: [{ eventName, eventType, actions: [{ actionFunc: '', actionName: '', params: '{}' }] }],
      },
    },
    setInterface: {
      type: 'setInterface',
      inputParams: {},
      outputParams: {},
      interfaceInfo: {},
      returnActions: { success: [], fail: [] },
    },
    stopActions: { type: 'stopActions' },
    setWorkflow: { type: 'setWorkflow', workflowInfo: {} },
    warningTip: { type: 'warningTip', params: { content: '', type: 'success', duration: 2, top: 60 } },
    setLog: { type: 'setLog', params: { target: [], sign: '' } },
    setCalculate: {
      type: 'setCalculate',
      params: {
        target: [],
        calculate: {
          assignmentExpression: '',
          formula: '',
          assignmentExpressionName: '',
          refrenceVars: [],
          targetVar: {},
        },
      },
    },
    setHover: {
      type: 'setHover',
      params: {
        target: undefined,
        options: {
          scale: 'not',
          bg: 'not',
          background: '',
          shadow: 'not',
          display: 'not',
          fontColor: 'not',
          color: '',
        },
      },
    },
    setCustomPageEvent: { type: 'setCustomPageEvent', params: { eventName: '', eventType: '', actions: [] } },
    setWorkfSubmit: { type: 'setWorkfSubmit', params: {} },
    setImExport: {
      import: scheme('import', { bindInfo: {}, inputParams: {} }),
      export: scheme('export', { bindInfo: {}, inputParams: {} }),
      taskList: scheme('taskList', { bindInfo: [] }),
    },
    setCompEvent: { type: 'setCompEvent', params: { eventName: '', eventValue: '' } },
  }
}
