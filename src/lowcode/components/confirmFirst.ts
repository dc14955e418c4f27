import { t } from '@/commons/texts/i18n'
import { pageData, type PageInterface } from '../page/pageInterface'
import type { I18nText } from '../records/i18nText'
import { askMember } from '../service/words'
import { getI18nText, staticI18n } from '../texts'
import { fillText } from '../values/fillText'

/** A button whose work the member may have to confirm. */
export interface Confirmed {
  required?: boolean | number
  /** May hold values of the page. */
  requiredText?: string
  requiredTextI18n?: I18nText
}

/** Whether the work may begin: the member has confirmed it where that is configured. */
export async function confirmFirst(
  { required, requiredText, requiredTextI18n }: Confirmed,
  page: PageInterface,
  value?: Record<string, any>,
): Promise<boolean> {
  if (!required) return true
  const question = fillText(requiredText, pageData(page, value), { i18n: requiredTextI18n })
  return askMember({
    title: '',
    message: question || t('lkh.1074028'),
    confirm: getI18nText(staticI18n.ok),
    cancel: getI18nText(staticI18n.cancel),
  })
}
