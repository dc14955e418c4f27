import type { I18nText } from './i18nText'

export type RuleType =
  | 'REQUIRED'
  | 'MAX_LENGTH'
  | 'MIN_LENGTH'
  | 'REGEXP'
  | 'MAX_VALUE'
  | 'MIN_VALUE'
  | 'MAX_CHOOSE'
  | 'MIN_CHOOSE'
  | 'MIN_DATE'
  | 'MAX_DATE'
  | 'MAX_FILE_NUM_LIMIT'
  | 'FILE_TYPE_ERROR'
  | 'MAX_FILE_SIZE_LIMIT'

/** A validation rule with its error message. */
export interface FieldRule {
  type: RuleType
  /** The limit, mostly as text: some are too large for a JavaScript number. */
  value?: unknown
  message?: string
  /** Older configurations store only the key of the translation. */
  messageI18n?: I18nText | string
  /** Only in the default rules for numbers: the kind of number, and the setting that the limit comes from. */
  keyName?: string
  key?: string
}

const fileTypes =
  'ZIP RAR XLS XLSX DOC DOCX PPT PPTX PDF TXT TEXT EPUB JPG JPEG PNG MP3 MP4 MPG MPEG MPE AVI RM 3GP RMVB WMV MOV MKV H5 SCORM1.2 M4V FLV'
const missing: FieldRule = { type: 'REQUIRED', value: 'true', message: '字段未填写' }
const wholeNumbers: FieldRule[] = [
  {
    type: 'MAX_VALUE',
    value: '9223372036854775807',
    message: '整数值需小于等于9223372036854775807',
    keyName: '整数',
    key: 'max',
  },
  {
    type: 'MIN_VALUE',
    value: '-9223372036854775808',
    message: '整数需大于等于-9223372036854775808',
    keyName: '整数',
    key: 'min',
  },
]

/** The default rules for new fields of each type. */
export const defaultFieldRules: Readonly<Record<string, readonly FieldRule[]>> = {
  SHORT_TEXT: [
    { type: 'MAX_LENGTH', value: '500', message: '短文本长度需小于等于100个字符' },
    { type: 'MIN_LENGTH', value: '0', message: '短文本长度需大于等于1个字符' },
  ],
  LONG_TEXT: [
    { type: 'MAX_LENGTH', value: '500', message: '长文本长度需小于等于2000个字符' },
    { type: 'MIN_LENGTH', value: '0', message: '长文本长度需大于等于1个字符' },
  ],
  DATE: [missing],
  TIME: [missing],
  FILE: [
    { type: 'MAX_FILE_NUM_LIMIT', value: '10', message: '上传文件超出数量限制' },
    { type: 'FILE_TYPE_ERROR', value: JSON.stringify(fileTypes.split(' ')), message: '不支持该类型文件' },
    { type: 'MAX_FILE_SIZE_LIMIT', value: '10', message: '上传文件超出大小' },
  ],
  PICTURE: [
    { type: 'MAX_FILE_NUM_LIMIT', value: '1', message: '上传图片超出数量限制' },
    { type: 'FILE_TYPE_ERROR', value: 'BMP,JPG,JPEG,PNG,GIF', message: '不支持该类型图片' },
    { type: 'MAX_FILE_SIZE_LIMIT', value: '2', message: '上传图片超出大小' },
  ],
  CHECK: [
    { type: 'MIN_CHOOSE', value: '0', message: '选项最少要选择1项' },
    { type: 'MAX_CHOOSE', value: '3', message: '选项最多可选择3项' },
  ],
  INTEGER: wholeNumbers,
  LONG: wholeNumbers,
  DECIMAL: [
    { type: 'MAX_VALUE', value: '99999999.00', message: '小数值需小于等于', keyName: '小数', key: 'max' },
    { type: 'MIN_VALUE', value: '0.00', message: '小数值需大于等于', keyName: '小数', key: 'min' },
  ],
}
