import { commentAPI } from '@/api/comments'
import { postForm } from '../http/client'
import { t } from './i18n'
import { toast } from '../feedback/toast'

/** The words of a text that may not be said. */
export async function sensitiveWordsIn(text: string): Promise<string[]> {
  const { body: words } = await postForm(commentAPI.judgeUrl, { text })
  return words || []
}

/** Whether a text may be published. The words that forbid it are named to the member. */
export async function hasOnlyAllowedWords(text: string): Promise<boolean> {
  const words = await sensitiveWordsIn(text)
  if (!words.length) return true
  toast(t('lkh.213514982556569600', [words.join(',')]))
  return false
}
