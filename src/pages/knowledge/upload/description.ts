import { validators } from '@/commons/formats/validators'
import { t } from '@/commons/texts/i18n'

export const longestDescription = 3000

/** What is wrong with a document's description; nothing when it can stand. */
export function wrongDescription(text: string) {
  if (!validators.checkEmoji.test(text)) return validators.checkEmoji.message
  return text.length > longestDescription ? t('lkh.213535146538831872') : undefined
}
