import { t } from '@/commons/texts/i18n'
import { pageData, type PageInterface } from '../page/pageInterface'
import type { I18nText } from '../records/i18nText'
import { askMember } from '../service/words'
import { getI18nText, staticI18n } from '../texts'
import { fillText } from '../values/fillText'

/** A button that may ask for confirmation before it runs. */
export interface Confirmed {
  required?: boolean | number
  /** May contain page values. */
  requiredText?: string
  requiredTextI18n?: I18nText
}

/** Resolves to true if no confirmation is configured or the member has confirmed. */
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
