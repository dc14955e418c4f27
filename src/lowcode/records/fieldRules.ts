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

/** What a field's value must keep to, and what is said when it doesn't. */
export interface FieldRule {
  type: RuleType
  /** The bound, mostly as text: the largest ones are more than a number can hold. */
  value?: unknown
  message?: string
  /** Older configurations hold the dictionary's key alone. */
  messageI18n?: I18nText | string
}
