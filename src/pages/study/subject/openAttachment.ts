import { sectionTypes } from '@/api/courseStudy'
import type { SubjectAttachment } from '@/api/subject'
import { tell } from '@/commons/feedback/dialogs'
import { openWith } from '@/commons/items/handOver'
import { t } from '@/commons/texts/i18n'

/** Opens a file of a subject. Packages and unknown files are for computers. */
export function openAttachment({ attachmentId, attachmentType, name, isCloud }: SubjectAttachment) {
  if (attachmentType === sectionTypes.scorm)
    return tell({ message: t(/rar/i.test(name) ? 'lkh.202421' : 'lkh.202422') })
  if (attachmentType === sectionTypes.other) return tell({ message: t('lkh.202416') })
  return openWith(
    { name: 'open-file', params: { attachmentId, attachmentType }, query: { name, isCloud } },
    { title: name },
  )
}
