import type { AttachmentContent, Work, WorkAttachment } from '@/api/homework'
import { toast } from '@/commons/feedback/toast'
import { openWith } from '@/commons/items/handOver'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** What the viewer of attachments calls each content: document, picture, sound, film, e-book. */
const viewerTypes: Partial<Record<AttachmentContent, number>> = { 1: 1, 2: 2, 3: 5, 4: 6, 5: 7 }

const contents: [extensions: string, content: AttachmentContent][] = [
  ['zip 7z tar gz', 0],
  ['png jpg jpeg gif webp bmp', 2],
  ['mp3 wav m4a aac', 3],
  ['mp4 mov m3u8', 4],
  ['epub', 5],
]

export const nameOf = ({ name, fileName }: WorkAttachment) => name || fileName || ''

/** What an attachment holds. A rar archive is one whatever its record says; others go by their record first. */
export function contentOf(attachment: WorkAttachment): AttachmentContent {
  const extension =
    nameOf(attachment)
      .match(/\.(\w+)$/)?.[1]
      ?.toLowerCase() ?? ''
  if (extension === 'rar') return -1
  const known = contents.find(([extensions]) => extensions.split(' ').includes(extension))
  return attachment.contentType ?? known?.[1] ?? 1
}

/** Opens an attachment in its viewer. Archives have none. */
export function goKnowledge(attachment: WorkAttachment) {
  const content = contentOf(attachment)
  const attachmentType = viewerTypes[content]
  if (!attachmentType) return toast(t(content === -1 ? 'lkh.202421' : 'lkh.202422'))
  const name = nameOf(attachment)
  const params = { attachmentId: attachment.attachmentId, attachmentType }
  return openWith(
    { name: 'open-file', params, query: { name, notIncludesFilePath: 'true' } },
    { title: name },
  )
}

/** A work may be a file itself. It stands first among its attachments, under its own name or that of the work. */
export async function withOwnFile(work: Work): Promise<Work> {
  const { attachmentId, title = '', attachmentList = [] } = work
  if (!attachmentId || attachmentList.some(file => file.attachmentId === attachmentId)) return work
  const file = await rootVm.$store.dispatch('getLookWorkFile', attachmentId).catch(() => undefined)
  const name = file?.filename ?? [title, file?.extention].filter(Boolean).join('.')
  return { ...work, attachmentList: [{ attachmentId, name }, ...attachmentList] }
}
