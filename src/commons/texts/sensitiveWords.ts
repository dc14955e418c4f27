import { commentAPI } from '@/api/comments'
import { postForm } from '../http/client'
import { t } from './i18n'
import { toast } from '../feedback/toast'

/** Whether a text may be published. The words that forbid it are named to the member. */
export async function hasOnlyAllowedWords(text: string): Promise<boolean> {
  const { body: words } = await postForm<string[] | undefined>(commentAPI.judgeUrl, { text })
  if (!words?.length) return true
  toast(t('lkh.213514982556569600', [words.join(',')]))
  return false
}
