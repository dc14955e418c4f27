import { tell } from '@/commons/feedback/dialogs'
import { openWith } from '@/commons/items/handOver'
import { t } from '@/commons/texts/i18n'

/** Opens the file that describes a position. */
export function openDescription(attachmentId?: string) {
  const name = t('lkh.102815')
  if (!attachmentId) return tell({ title: name, message: t('lkh.105149') })
  const params = { attachmentId, attachmentType: 1 }
  return openWith(
    { name: 'open-file', params, query: { name, notIncludesFilePath: 'true' } },
    { title: name },
  )
}

/** What the holder of a position has to be able to do. */
export const tellStandard = (standard?: string) =>
  tell({ title: t('lkh.198130'), message: standard || t('lkh.105149') })
