/*
 * Holds the form item descriptors and option lists that panels combine into their settings forms.
 * Functions build the items whose visibility depends on the state of a component, while the option
 * lists and sharedFormItems are plain data, and formItemHelpers gathers both. That data lives at
 * module level, so a change made directly to one of its objects reaches every panel that holds the
 * same object.
 */
import { defaultTitleWidth, getTitleStyle } from '../../components/form/titleStyle'
import type { FormItemDescriptor } from './formItems'

/** The states for visibility and editing, as actions use them. */
const state = {
  show: { label: '显示', code: 'show' },
  hide: { label: '隐藏', code: 'hide' },
  edit: { label: '可编辑', code: 'edit' },
  disabled: { label: '不可编辑', code: 'disabled' },
  showText: { label: '只读', code: 'showText' },
}

/**
 * mediaEditTypeOptions is filtered from this list by the value "disabled", so renaming that value
 * here alone would bring the choice back for media fields.
 */
const editTypeOptions = [
  { label: '可编辑', value: 'edit' },
  { label: '不可编辑', value: 'disabled' },
  { label: '只读', value: 'showText' },
]
/**
 * titleFormItems compares the value "horizinal" literally; another spelling here alone would keep
 * the width and alignment items hidden.
 */
const layoutModeOptions = [
  { label: '上下排列', value: 'vertical' },
  { label: '左右排列', value: 'horizinal' },
]
const titleAlignOptions = [
  { label: '左对齐', value: 'left' },
  { label: '居中对齐', value: 'center' },
  { label: '右对齐', value: 'right' },
]
const compOperator: FormItemDescriptor = { compType: 'slot', label: '显示属性', slotName: 'compOperator' }

/**
 * Returns four descriptors in a fixed order and hides those that do not apply instead of leaving
 * them out. An undefined showLabel counts as true.
 */
const titleFormItems = (showLabel = true, layoutMode?: string): FormItemDescriptor[] => {
  // Width and alignment matter only for a title beside its input. For example, (undefined,
  // 'horizinal') shows all four items, (true, 'vertical') hides the last two, and (false,
  // 'horizinal') leaves just the title text.
  const isBeside = showLabel && layoutMode === 'horizinal'
  return [
    { compType: 'i18n', label: '组件标题', field: 'label', i18nField: 'labelI18n', btnField: 'showLabel' },
    {
      compType: 'aSelect',
      label: '标签排列方式',
      field: 'layoutMode',
      option: layoutModeOptions,
      hide: !showLabel,
    },
    {
      compType: 'aInputNumber',
      label: '标题宽度',
      field: 'titleWidth',
      compAttr: { min: 1, max: 10_000, precision: 0, controls: false, placeholder: '自适应', suffix: 'px' },
      hide: !isBeside,
    },
    {
      compType: 'aSelect',
      label: '标题对齐方式',
      field: 'titleAlign',
      option: titleAlignOptions,
      hide: !isBeside,
    },
  ]
}

/**
 * Builds the error message items of file fields, with kindWord put into three of the labels. By
 * default all four are hidden, because hasField is false.
 */
function fileRuleMessageItems(
  kindWord = '文件',
  hasField = false,
  isRequired = false,
  isCustomDetail = false,
): FormItemDescriptor[] {
  // The translation key is derived from the field: FILE_TYPE_ERROR gives FILE_TYPE_ERRORI18n. An
  // item with isOwn stays editable, but needs isRequired to be visible.
  const item = (label: string, field: string, isOwn = false): FormItemDescriptor => ({
    compType: 'i18n',
    label,
    field,
    i18nField: `${field}I18n`,
    // Values from the data field are read-only.
    ...(!isOwn && { compAttr: { disabled: true } }),
    hide: !hasField || isCustomDetail || (isOwn && !isRequired),
  })
  // For a bound field that is not required, the first item is hidden and the three read-only ones
  // show.
  return [
    item('字段为空', 'REQUIRED_ERROR', true),
    item(`超出${kindWord}数量限制`, 'MAX_FILE_NUM_LIMIT'),
    item(`${kindWord}类型不符`, 'FILE_TYPE_ERROR'),
    item(`超出${kindWord}大小限制`, 'MAX_FILE_SIZE_LIMIT'),
  ]
}

/** Settings that many panels share. A panel gets its own copy, in which it can change `hide` and `option`. */
const sharedFormItems = {
  ruleType: {
    compType: 'aRadio',
    label: '字段设置',
    field: 'ruleType',
    option: [
      { label: '绑定字段', value: 'fieldDetail' },
      { label: '自定义', value: 'customDetail' },
    ],
  },
  selectField: { compType: 'slot', field: 'field', slotName: 'selectField' },
  editType: { compType: 'aRadio', label: '编辑属性', field: 'editType', option: editTypeOptions },
  placeholder: { compType: 'i18n', label: '占位提示', field: 'placeholder', i18nField: 'placeholderI18n' },
  helpLayout: {
    compType: 'aRadio',
    label: '帮助信息位置',
    field: 'helpLayout',
    option: [
      { label: '右侧', value: 'right' },
      { label: '下方', value: 'bottom' },
    ],
  },
  helpText: { compType: 'i18n', label: '帮助信息', field: 'helpText', i18nField: 'helpTextI18n' },
  typeOfValue: {
    compType: 'aRadio',
    label: '默认值',
    field: 'typeOfValue',
    option: [
      { label: '无', value: 'none' },
      { label: '固定值', value: 'value' },
    ],
  },
  width: {
    compType: 'aInputNumber',
    label: '宽度',
    field: 'width',
    compAttr: { min: 1, max: 100, controls: false, placeholder: '100', suffix: '%' },
  },
  /** The width as a share of the row. */
  rowShare: {
    compType: 'aRadio',
    label: '宽度',
    field: 'width',
    option: [
      { label: '1/3', value: '33.33' },
      { label: '1/2', value: '50' },
      { label: '2/3', value: '66.66' },
      { label: '1', value: '100' },
    ],
  },
  /** For buttons. */
  iconPosition: {
    compType: 'aRadio',
    label: '图标位置',
    field: 'iconPosition',
    option: [
      { label: '文本头部', value: 'left' },
      { label: '文本尾部', value: 'right' },
    ],
  },
  required: {
    compType: 'aRadio',
    label: '是否必填',
    field: 'required',
    option: [
      { label: '否', value: 0 },
      { label: '是', value: 1 },
      { label: '满足条件时', value: 2 },
    ],
  },
  addConditions: { compType: 'slot', slotName: 'addConditions' },
} satisfies Record<string, FormItemDescriptor>

/** Shared by the panels of fields. */
export const formItemHelpers = {
  titleFormItems,
  fileRuleMessageItems,
  // Copied on each call, so that a panel can set hide on its item without affecting others. A
  // shallow copy is enough, as the values are strings.
  operatorFormItems: () => [{ ...compOperator }],
  sharedFormItems,
  operatorOptions: [state.show, state.hide],
  fieldOperatorOptions: [state.show, state.hide, state.edit, state.disabled, state.showText],
  mediaOperatorOptions: [state.show, state.hide, state.edit, state.showText],
  menuOperatorOptions: [state.show, state.hide],
  editTypeOptions,
  mediaEditTypeOptions: editTypeOptions.filter(({ value }) => value !== 'disabled'),
  layoutModeOptions,
  titleAlignOptions,
  defaultTitleWidth,
  getTitleStyle,
}
