import type { FieldRule } from './fieldRules'
import type { I18nText } from './i18nText'

/** A field of a data object as the server stores it. `attrVals` and `rules` are JSON text. */
export interface StoredField {
  id: string
  objectId?: string
  code: string
  label?: string
  dataType: string
  attrVals?: string
  rules?: string
  /** 2: required only under conditions. */
  required?: 0 | 1 | 2
  defaultValue?: unknown
  defaultValueI18n?: I18nText | string
  /** Some responses use this name instead of `required`. */
  valRequire?: 0 | 1 | 2
}

/** An option of a choice, or one of the two labels of a switch. */
export interface StoredOption {
  code?: string | number
  key?: string | number
  label?: string
  value?: string
  /** 0: disabled. */
  status?: 0 | 1
  i18nConfig?: I18nText | string
  i18nTrueConfig?: I18nText | string
  i18nFalseConfig?: I18nText | string
  labelI18n?: I18nText | string
  /** Whether members see it on a page. */
  show?: boolean
}

/** A group of file types, such as documents, with its own limits. */
export interface FileClass {
  /** Extensions in upper case. */
  fileFormat?: string[]
  /** In MB. */
  fileSize?: number | string
}

/** The settings of a field, depending on its type. */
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
  /** Whether the field stores ids of members or of organisations. */
  secondType?: 'MEMBER' | 'ORG'
  fieldPath?: string
  /** The `FileClass` records, by their name. */
  [name: string]: unknown
}

/** The same field with its JSON parsed. */
export interface DataFieldRecord extends Omit<StoredField, 'attrVals' | 'rules'> {
  settings: FieldSettings
  rules: FieldRule[]
}
