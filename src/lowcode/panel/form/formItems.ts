import type { CompAttr } from '../../records/nodes'

export interface Choice {
  label: string
  value: string | number | boolean
  disabled?: boolean
}

/** One setting in the form of a panel. */
export interface FormItemDescriptor {
  compType: 'i18n' | 'aInput' | 'aInputNumber' | 'aSelect' | 'aRadio' | 'aCheckbox' | 'aSwitch' | 'slot'
  /** Without a text there is no label. */
  label?: string
  /** The key to edit. Validation rules use the same key. */
  field?: string
  /** For translatable texts: the key of the translations, which also adds a language button to the label. */
  i18nField?: string
  btnField?: string
  option?: readonly Choice[]
  /** Props of the input. */
  compAttr?: Record<string, unknown>
  formItemAttr?: { required?: boolean; style?: string | object; [attribute: string]: unknown }
  /** Names of slots that replace the label or the input. */
  labelSlot?: string
  slotName?: string
  hide?: boolean
  itemStyle?: string | object
  defaultChecked?: boolean
}

/** A validation rule. It may correct the value directly before it returns a message. */
export interface FormRule {
  required?: boolean
  message?: string
  trigger?: 'blur' | 'change'
  validator?: (value: any, compAttr: CompAttr) => string | undefined
}
export type FormRules = Record<string, readonly FormRule[]>
