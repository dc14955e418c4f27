import { sectionTypes } from '@/api/courseStudy'
import type { SubjectAttachment } from '@/api/subject'
import { tell } from '@/commons/feedback/dialogs'
import { openWith } from '@/commons/items/handOver'
import { t } from '@/commons/texts/i18n'
import { openUnlessProtected } from '@/store/knowledge/protectedPage'

/** Packages and unknown files are for computers. */
function openAttachment({ attachmentId, attachmentType, name, isCloud }: SubjectAttachment) {
  if (attachmentType === sectionTypes.scorm)
    return tell({ message: t(/rar/i.test(name) ? 'lkh.202421' : 'lkh.202422') })
  if (attachmentType === sectionTypes.other) return tell({ message: t('lkh.202416') })
  return openWith(
    { name: 'open-file', params: { attachmentId, attachmentType }, query: { name, isCloud } },
    { title: name },
  )
}

const { scorm, other, image, epub } = sectionTypes
/** Kinds that are never protected, or never opened. */
const openAtOnce: number[] = [scorm, other, image, epub]

/** Opens a file of a subject. A protected one opens at its own address, or not at all. */
export async function openProtected(attachment: SubjectAttachment) {
  const { attachmentId: id, attachmentType, name: title } = attachment
  if (openAtOnce.includes(attachmentType)) return openAttachment(attachment)
  return openUnlessProtected({ id, title }, () => openAttachment(attachment))
}
