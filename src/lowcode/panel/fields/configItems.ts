/*
 * Describes, as plain data, which settings the panel of each form component offers and which data
 * fields it can be bound to. Items that several components need are constants, which the table at
 * the end combines, sometimes with extra conditions spread over them. Conditions such as `when` or
 * `isBound` are only declared here, and the code that builds a panel has to apply them. The values
 * of `field` are the keys under which settings are stored, so renaming one would lose touch with
 * saved pages and with the code that binds data fields.
 */
import type { RuleType } from '../../records/fieldRules'
import { compNames } from '../../records/nodes'
import type { FormItemDescriptor } from '../form/formItems'
import { dateFormats, monthFormat, timeFormats } from './formats'

/** The settings of each kind of field, from which the panels are built. A "slot" has its own editor. */

export interface ConfigItem extends FormItemDescriptor {
  /** Only for pages of this kind. */
  only?: 'phone' | 'desktop'
  /** Shown only if other settings have these values. */
  when?: Record<string, unknown>
  /** Not for read-only fields. */
  isOfInput?: boolean
  /** Only for fields that are bound to a data field. */
  isBound?: boolean
}

/** A limit in a field's own settings. `rule` is the validation rule that gets the same value. */
export interface OwnItem extends FormItemDescriptor {
  /**
   * Left out for settings such as `precision` or the slots, which have no rule here.
   */
  rule?: RuleType
}

/**
 * `items` and `own` complement each other. A radio, for example, has `layout` in both cases,
 * `boundOptions` when it is bound to a data field, and `ownOptions` when it has its own settings.
 */
export interface FieldKind {
  /** The data type if the field has its own settings. */
  dataType: string
  /** Types of data fields that can be bound. If empty, no binding is offered. */
  accepts: readonly string[]
  /** For associations: whether the field stores ids of members or of departments. */
  secondType?: 'MEMBER' | 'ORG'
  /** Placeholder texts. */
  prompts?: readonly ConfigItem[]
  /**
   * Settings of the component itself. They do not depend on a binding unless an item sets
   * `isBound`.
   */
  items?: readonly ConfigItem[]
  /**
   * Limits and options that a data field would otherwise bring.
   */
  own?: readonly OwnItem[]
  /** The component has no default value. */
  hasNoDefault?: boolean
  /** The value is chosen or uploaded, not typed. Its limits and messages are always stored on the component itself. */
  isChosen?: boolean
}

/**
 * The limit is inclusive: 100 characters pass, 101 do not. `length` counts UTF-16 units, so many
 * emoji count as two.
 */
const longestPrompt = 100
/**
 * The key `help` must stay the same as the key in `promptRules`, which holds the length check for
 * this item.
 */
const prompt: ConfigItem = {
  compType: 'i18n',
  label: '占位提示',
  field: 'help',
  i18nField: 'helpI18n',
}
export const promptRules = {
  help: [
    {
      trigger: 'blur' as const,
      // Returns the message on failure and undefined if the text is valid. A missing text counts
      // as empty and passes.
      validator: (text: unknown) =>
        String(text ?? '').length > longestPrompt ? `最多只能输入${longestPrompt}个字符` : undefined,
    },
  ],
}

/**
 * Both row counts depend on the switch above them. A cleared minimum falls back to 1, while a
 * cleared maximum becomes null, which leaves the input empty so that its placeholder shows. Only
 * the minimum is left out for read-only fields.
 */
const rows: ConfigItem[] = [
  { compType: 'aSwitch', label: '允许换行', field: 'enableLineBreak' },
  {
    compType: 'aInputNumber',
    label: '最小行数',
    field: 'rowCount',
    isOfInput: true,
    compAttr: { min: 1, precision: 0, placeholder: '不限制', valueOnClear: 1 },
    when: { enableLineBreak: true },
  },
  {
    compType: 'aInputNumber',
    label: '最大行数',
    field: 'maxRowCount',
    compAttr: { min: 0, precision: 0, placeholder: '不限制', valueOnClear: null },
    when: { enableLineBreak: true },
  },
]
/**
 * The keys match the settings of a text data field, where `bindField` reads `minLength` and
 * `maxLength` and writes them to the component as `min` and `max`. The maximum starts at 1,
 * because a limit of 0 would allow no text at all.
 */
const lengths: OwnItem[] = [
  {
    compType: 'aInputNumber',
    label: '最少字符数',
    field: 'minLength',
    rule: 'MIN_LENGTH',
    compAttr: { min: 0, precision: 0 },
  },
  {
    compType: 'aInputNumber',
    label: '最多字符数',
    field: 'maxLength',
    rule: 'MAX_LENGTH',
    compAttr: { min: 1, precision: 0 },
  },
]
/**
 * The doubled backslash is needed in the string literal. The administrator sees `^1\d{10}$`, which
 * matches a 1 followed by ten digits.
 */
const pattern: OwnItem = {
  compType: 'aInput',
  label: '正则校验',
  field: 'regexp',
  rule: 'REGEXP',
  compAttr: { type: 'textarea', placeholder: '例如：^1\\d{10}$' },
}
/**
 * Radios use this as it is. Checkboxes add a condition, because a drop-down list has no options to
 * lay out.
 */
const layout: ConfigItem = {
  compType: 'aRadio',
  label: '选项排列',
  field: 'layout',
  option: [
    { label: '横向平铺', value: 'inline' },
    { label: '纵向并列', value: 'block' },
  ],
}
/**
 * Edits the options that come from the data field. Its counterpart `ownOptions` is for fields that
 * define their options themselves.
 */
const boundOptions: ConfigItem = { compType: 'slot', label: '选项', slotName: 'boundOptions', isBound: true }
const ownOptions: OwnItem = { compType: 'slot', slotName: 'ownOptions' }

/**
 * Stores a format code under `timeformat`, the same key that `bindField` fills from the data
 * field's format. The table adds the month format for bound dates as a disabled option, so it is
 * listed but cannot be picked.
 */
const dateFormat: ConfigItem = {
  compType: 'aSelect',
  label: '时间格式',
  field: 'timeformat',
  option: dateFormats,
}
/**
 * Dates use this slot twice, once for bound fields and once among their own settings. Date periods
 * have it only in `own`, because they accept no data field.
 */
const selectableDate: ConfigItem = { compType: 'slot', label: '可选日期范围', slotName: 'selectableDate' }
/**
 * Without `as const`, `only` would widen to string and no longer fit `ConfigItem` when spread.
 */
const onDropDown = { only: 'desktop', when: { checkMode: 'select' } } as const

/**
 * `object` and `objects` share this very object, so changing it at runtime would affect both.
 * People and departments get copies with a `secondType`.
 */
const association = { dataType: 'ASSOCIATION', accepts: ['ASSOCIATION'], isChosen: true }
/**
 * Radio and select differ only in the parts added to this: a radio has a layout, a select has a
 * placeholder.
 */
const singleChoice = { dataType: 'RADIO', accepts: ['RADIO'], own: [ownOptions] }

/**
 * Keyed by component name; a name without an entry gives undefined. `accepts` is not symmetrical:
 * a text area can be bound to a short text, but a text input cannot be bound to a long one.
 * Ratings and date periods accept nothing. `Readonly` protects only the top level, and nested
 * arrays such as `rows` are shared between entries, so copy an item before adapting it for one
 * component.
 */
export const configItems: Readonly<Record<string, FieldKind>> = {
  [compNames.textInput]: {
    dataType: 'SHORT_TEXT',
    accepts: ['SHORT_TEXT', 'AUTO_NUMBER'],
    prompts: [prompt],
    items: [
      ...rows,
      {
        compType: 'aRadio',
        label: '文本框风格',
        field: 'inputType',
        isOfInput: true,
        option: [
          { label: '默认', value: 'default' },
          { label: '搜索', value: 'search' },
        ],
        only: 'phone',
      },
    ],
    own: [...lengths, pattern],
  },
  [compNames.textArea]: {
    dataType: 'LONG_TEXT',
    accepts: ['LONG_TEXT', 'SHORT_TEXT'],
    prompts: [prompt],
    items: rows,
    own: [...lengths, pattern],
  },
  [compNames.number]: {
    dataType: 'DECIMAL',
    accepts: ['INTEGER', 'DECIMAL'],
    prompts: [prompt],
    items: [
      {
        compType: 'aSwitch',
        label: '是否显示计步器',
        field: 'isShowStep',
        compAttr: { activeValue: '1', inactiveValue: '2' },
        only: 'desktop',
      },
      {
        compType: 'aInputNumber',
        label: '步长',
        field: 'step',
        compAttr: { min: 0 },
        only: 'desktop',
        when: { isShowStep: '1' },
      },
    ],
    own: [
      // Text inputs, because large values would lose digits as numbers.
      { compType: 'aInput', label: '最小值', field: 'min', rule: 'MIN_VALUE' },
      { compType: 'aInput', label: '最大值', field: 'max', rule: 'MAX_VALUE' },
      {
        compType: 'aInputNumber',
        label: '小数位数',
        field: 'precision',
        compAttr: { min: 0, max: 10, precision: 0, placeholder: '不限制' },
      },
    ],
  },
  [compNames.date]: {
    dataType: 'DATE',
    accepts: ['DATE'],
    prompts: [prompt],
    items: [
      { ...dateFormat, option: [...dateFormats, { ...monthFormat, disabled: true }], isBound: true },
      { ...selectableDate, isBound: true },
    ],
    own: [dateFormat, selectableDate],
  },
  [compNames.time]: {
    dataType: 'TIME',
    accepts: ['TIME'],
    prompts: [prompt],
    items: [{ compType: 'slot', label: '可选时间范围设置', slotName: 'timeRange' }],
    own: [{ compType: 'aRadio', label: '时间格式', field: 'timeformat', option: timeFormats }],
  },
  [compNames.switch]: {
    dataType: 'LOGICAL',
    accepts: ['LOGICAL'],
    own: [{ compType: 'slot', label: '选择文案', slotName: 'switchTexts' }],
  },
  [compNames.radio]: { ...singleChoice, items: [layout, boundOptions] },
  [compNames.select]: { ...singleChoice, prompts: [prompt], items: [boundOptions] },
  [compNames.checkbox]: {
    dataType: 'CHECK',
    accepts: ['CHECK'],
    prompts: [{ ...prompt, when: { checkMode: 'select' } }],
    items: [
      {
        compType: 'aRadio',
        label: '选项展示模式',
        field: 'checkMode',
        option: [
          { label: '平铺展示', value: 'check' },
          { label: '下拉勾选', value: 'select' },
        ],
      },
      { ...layout, when: { checkMode: 'check' } },
      { compType: 'aSwitch', label: '允许动态新增词条', field: 'addExtraItem', ...onDropDown },
      { compType: 'aSwitch', label: '简洁样式', field: 'isSimpleStyle', ...onDropDown },
      boundOptions,
    ],
    own: [
      ownOptions,
      {
        compType: 'aInputNumber',
        label: '最少选择数量',
        field: 'min',
        rule: 'MIN_CHOOSE',
        compAttr: { min: 0, precision: 0 },
      },
      {
        compType: 'aInputNumber',
        label: '最多选择数量',
        field: 'max',
        rule: 'MAX_CHOOSE',
        compAttr: { min: 1, precision: 0 },
      },
    ],
  },
  [compNames.rate]: {
    dataType: 'INTEGER',
    accepts: [],
    items: [
      {
        compType: 'aInputNumber',
        label: '最高分',
        field: 'rateNumber',
        compAttr: { min: 1, max: 10, precision: 0 },
      },
    ],
  },
  [compNames.richText]: { dataType: 'RICH_TEXT', accepts: ['RICH_TEXT'], own: lengths, isChosen: true },
  [compNames.files]: { dataType: 'FILE', accepts: ['FILE'], isChosen: true },
  [compNames.pictures]: { dataType: 'PICTURE', accepts: ['PICTURE'], isChosen: true },
  [compNames.people]: { ...association, secondType: 'MEMBER' },
  [compNames.departments]: { ...association, secondType: 'ORG' },
  [compNames.object]: association,
  [compNames.objects]: association,
  [compNames.datePeriod]: {
    dataType: 'DATE_PERIOD',
    accepts: [],
    prompts: [
      { compType: 'i18n', label: '开始日期占位提示', field: 'start', i18nField: 'startI18n' },
      { compType: 'i18n', label: '结束日期占位提示', field: 'end', i18nField: 'endI18n' },
    ],
    items: [dateFormat],
    own: [selectableDate],
    hasNoDefault: true,
  },
}
