import type { ActionEvent } from '../../../records/actions'
import type { I18nText } from '../../../records/i18nText'

/** Menus have at most this many levels. */
export const deepestLevel = 3

export interface MenuItem {
  key: string
  title?: string
  titleI18n?: I18nText
  icon?: string
  bindingInfo?: ActionEvent[]
  children?: MenuItem[]
}
