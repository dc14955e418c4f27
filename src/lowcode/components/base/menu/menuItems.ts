import type { ActionEvent } from '../../../records/actions'
import type { I18nText } from '../../../records/i18nText'

export interface MenuItem {
  key: string
  title?: string
  titleI18n?: I18nText
  icon?: string
  bindingInfo?: ActionEvent[]
  children?: MenuItem[]
}
