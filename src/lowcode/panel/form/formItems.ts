import type { CompAttr } from '../../records/nodes'

export interface Choice {
  label: string
  value: string | number | boolean
  disabled?: boolean
}

/** One item of a panel's form. */
export interface FormItemDescriptor {
  compType: 'i18n' | 'aInput' | 'aInputNumber' | 'aSelect' | 'aRadio' | 'aCheckbox' | 'aSwitch' | 'slot'
  /** Without a text there is no label. */
  label?: string
  /** The key that the item edits; the form's rules lie under it, too. */
  field?: string
  /** Of a translatable text: its record, and a switch beside the label. */
  i18nField?: string
  btnField?: string
  option?: readonly Choice[]
  /** Goes to the input itself. */
  compAttr?: Record<string, unknown>
  formItemAttr?: { required?: boolean; style?: string | object; [attribute: string]: unknown }
  /** The panel's own slots, in place of the label and of the input. */
  labelSlot?: string
  slotName?: string
  hide?: boolean
  itemStyle?: string | object
  defaultChecked?: boolean
}

/** A check of one key. A step may correct the value in place before it says what it did. */
export interface FormRule {
  required?: boolean
  message?: string
  trigger?: 'blur' | 'change'
  validator?: (value: any, compAttr: CompAttr) => string | undefined
}
export type FormRules = Record<string, readonly FormRule[]>
