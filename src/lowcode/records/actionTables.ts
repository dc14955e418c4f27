/** The options that the event editors offer: the value is stored, the label is shown. */

export const eventTypeOptions = (designer = 'page-designer') => {
  // Any other designer gets the wording for components. It affects the first two labels only:
  // `created` reads '页面创建后' or '组件创建后'.
  const owner = designer === 'page-designer' ? '页面' : '组件'
  // The options keep the order in which the keys are written here. Each call builds new objects,
  // so a caller that sets `disabled` on one doesn't affect other lists.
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

/**
 * These values must agree with `jumpWay` in `actions.ts` (popup 1, new tab 2, here 3), since the
 * numbers are repeated here and not imported.
 */
const popup = { value: 1, label: '弹窗打开' }
const inPlace = { value: 3, label: '当前页打开' }
const newTab = { value: 2, label: '新标签打开' }
/**
 * The lists share the same option objects, so a change to one option shows in every list that has
 * it.
 */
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
/**
 * The short list stores the same 'edit' but labels it as shown, because it has no read-only choice
 * to set it against.
 */
export const operatorOptions = {
  all: [{ value: 'edit', label: '可编辑' }, { value: 'disabled', label: '不可编辑' }, hidden],
  short: [{ value: 'edit', label: '显示' }, hidden],
}
