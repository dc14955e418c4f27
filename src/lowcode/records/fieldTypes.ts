/**
 * Holds the labels of data types by code in three groups, and derives narrower lookups from them.
 * `fieldTypes` exposes the groups unchanged, `dataFieldTypes` leaves out some codes and adds one,
 * and `typeNames` flattens them into a single map from code to label. The derived maps read their
 * labels from these constants, so a label changed here changes there too. The values of
 * `schemaTypes` are checked against the keys of `basics`, so a code that it uses can't be removed
 * here without a type error.
 */
const basics = {
  SHORT_TEXT: '短文本',
  LONG_TEXT: '长文本',
  RICH_TEXT: '富文本',
  TEXT: '文本',
  INTEGER: '整数',
  DECIMAL: '小数',
  LOGICAL: '逻辑',
  DATE: '日期',
  TIME: '时间',
  FILE: '文件',
  PICTURE: '图片',
  RADIO: '单选',
  CHECK: '多选',
  OBJECT: 'object',
  ARRAY: 'array',
}
const complex = { REFERENCE: '引用字段', STATISTICS: '统计字段' }
const related = { ASSOCIATION: '关联关系', COMPLEX_ASSOCIATION: '复合关联', MASTER_DETAILS: '主子明细' }

/** The data types of form components, with the labels that administrators see. */
export const fieldTypes = { basics, complex, related }

/**
 * Copies `basics` without these three codes. The underscored names exist only to keep them out of
 * the rest object; `basics` itself still has them for form components.
 */
const { TEXT: _text, OBJECT: _object, ARRAY: _array, ...objectBasics } = basics
const { ASSOCIATION, COMPLEX_ASSOCIATION, MASTER_DETAILS } = related
/**
 * Kept apart from `complex`, because `fieldTypes` would otherwise offer it for form components
 * too.
 */
const AUTO_NUMBER = '自动编码'

/** The data types of a data object's fields. */
export const dataFieldTypes = {
  basics: objectBasics,
  complex: { ...complex, AUTO_NUMBER },
  related: { ASSOCIATION, MASTER_DETAILS },
}

/**
 * TEXT and OBJECT have no entry, so looking them up gives undefined. ARRAY has its own label here,
 * not the 'array' of `basics`.
 */
export const typeNames = {
  SHORT_TEXT: basics.SHORT_TEXT,
  LONG_TEXT: basics.LONG_TEXT,
  RICH_TEXT: basics.RICH_TEXT,
  LOGICAL: basics.LOGICAL,
  DATE: basics.DATE,
  INTEGER: basics.INTEGER,
  DECIMAL: basics.DECIMAL,
  TIME: basics.TIME,
  FILE: basics.FILE,
  PICTURE: basics.PICTURE,
  RADIO: basics.RADIO,
  CHECK: basics.CHECK,
  ASSOCIATION,
  COMPLEX_ASSOCIATION,
  REFERENCE: complex.REFERENCE,
  STATISTICS: complex.STATISTICS,
  MASTER_DETAILS,
  AUTO_NUMBER,
  ARRAY: '数组',
}

/** The labels for the stored codes of field attributes. */
export const fieldAttributes = {
  dateFormat: {
    DATE_FORMAT: '年-月-日 时:分:秒',
    YEAR_MONTH_DAY_HOUR_MINUTE: '年-月-日 时:分',
    YEAR_MONTH_DAY: '年-月-日',
    YEAR_MONTH: '年-月',
    YEAR: '年',
  },
  timeFormat: { HOUR_MINUTE: '时:分', HOUR_MINUTE_SECOND: '时:分:秒' },
  numberKind: { INTEGRAL_NUMBER: '整数', DECIMAL_NUMBER: '小数' },
  optionDisplay: { DROP_DOWN: '下拉', TILE: '平铺' },
  associatedType: { ONE_TO_ONE: '一对一', ONE_TO_MANY: '一对多' },
  storageType: { FLXTABLE: 'FLXTABLE', EXTABLE: 'EXTABLE', DYNTABLE: 'DYNTABLE' },
  shortTextKind: {
    COMMON_SHORT_TEXT: '自定义',
    IDENTITY_SHORT_TEXT: '身份证号',
    MAIL_SHORT_TEXT: '邮箱',
    PHONE_SHORT_TEXT: '电话号码',
    CELL_PHONE_SHORT_TEXT: '手机号码',
  },
  optionSource: { CUSTOM: '自定义', MEMBER: '人员', ORG: '部门' },
  fileSource: { CUSTOM: '自定义', COURSEWARE: '课件', ENCLOSURE: '附件' },
}

/** The data type for each type of a JSON schema. */
export const schemaTypes: Record<string, keyof typeof basics> = {
  object: 'OBJECT',
  array: 'ARRAY',
  integer: 'INTEGER',
  number: 'DECIMAL',
  string: 'SHORT_TEXT',
  boolean: 'LOGICAL',
}
