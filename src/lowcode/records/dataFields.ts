import type { FieldRule } from './fieldRules'
import type { I18nText } from './i18nText'

/** A field of a data object, as its service answers it: the settings of its type and its rules are JSON text. */
export interface StoredField {
  id: string
  objectId?: string
  code: string
  label?: string
  dataType: string
  attrVals?: string
  rules?: string
  /** 2: under conditions. */
  required?: 0 | 1 | 2
  defaultValue?: unknown
  defaultValueI18n?: I18nText | string
  /** Some lists of fields have it in place of `required`. */
  valRequire?: 0 | 1 | 2
}

/** An option of a choice, or one of the two texts of a switch. */
export interface StoredOption {
  code?: string | number
  key?: string | number
  label?: string
  value?: string
  /** 0: switched off. */
  status?: 0 | 1
  i18nConfig?: I18nText | string
  i18nTrueConfig?: I18nText | string
  i18nFalseConfig?: I18nText | string
  labelI18n?: I18nText | string
  /** On a page: members see it. */
  show?: boolean
}

/** A kind of files, such as documents, with its own limits. */
export interface FileClass {
  /** Extensions in upper case. */
  fileFormat?: string[]
  /** In MB. */
  fileSize?: number | string
}

/** What a field says of its type. */
export interface FieldSettings {
  minLength?: number | string
  maxLength?: number | string
  min?: number | string
  max?: number | string
  precision?: number | string
  /** The name of a date or number format. */
  format?: string
  options?: StoredOption[]
  dictId?: string
  fileNum?: number
  template?: string
  picNum?: number
  picFormat?: string[]
  /** In MB. */
  picSize?: number | string
  associatedObjectId?: string
  associatedType?: 'ONE_TO_ONE' | 'ONE_TO_MANY'
  /** Whose ids the field holds. */
  secondType?: 'MEMBER' | 'ORG'
  fieldPath?: string
  /** Records of files, by their class. */
  [name: string]: unknown
}

/** The same with everything read. */
export interface DataFieldRecord extends Omit<StoredField, 'attrVals' | 'rules'> {
  settings: FieldSettings
  rules: FieldRule[]
}
