import { commentAPI } from '@/api/comments'
import { postForm } from '../http/client'
import { t } from './i18n'
import { toast } from '../feedback/toast'

/** The forbidden words in a text. */
export async function sensitiveWordsIn(text: string): Promise<string[]> {
  const { body: words } = await postForm(commentAPI.judgeUrl, { text })
  return words || []
}

/** Whether a text may be published. If not, the member is shown the forbidden words. */
export async function hasOnlyAllowedWords(text: string): Promise<boolean> {
  const words = await sensitiveWordsIn(text)
  if (!words.length) return true
  toast(t('lkh.213514982556569600', [words.join(',')]))
  return false
}
