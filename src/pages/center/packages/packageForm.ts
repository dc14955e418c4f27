/*
 * Turns the package being edited into the fields that are sent, and tells what still keeps it from
 * being published. `savedForm` and `publishedForm` both send their lists as JSON text and number
 * items and attachments by their present position, whatever `sequence` they had. Saving passes the
 * remaining fields on and sends an empty list as empty text; publishing picks its fields and sends
 * '[]'.
 */
import type { AudienceEntry, PackageAttachment, PackageItem } from '@/api/learningPackages'
import type { EditedPackage } from '@/store/study/learningPackage'

export const mostAttachments = 10
export const mostItems = 100
export const mostMembers = 200

type FileKind = [attachmentType: number, contentType: number]
/**
 * An ending is compared with whole words, and the first row that holds it wins.
 */
const fileKinds: [endings: string, kind: FileKind][] = [
  ['doc docx xls xlsx ppt pptx txt pdf', [1, 1]],
  ['jpg jpeg png gif', [2, 2]],
  ['zip rar', [4, 10]],
  ['mp3', [5, 3]],
  ['mp4', [6, 4]],
  ['epub', [7, 5]],
]
const otherFile: FileKind = [10, 10]

/** An uploaded file as the next attachment of a package. */
export function attachmentOf(
  { id, filename = '' }: { id: string; filename?: string },
  { id: pushId = '', attachments }: Pick<EditedPackage, 'id' | 'attachments'>,
): PackageAttachment {
  // Without the check for a dot, a file named just 'pdf' would be its own ending. No row holds the
  // empty ending.
  const ending = filename.includes('.') ? filename.split('.').at(-1)!.toLowerCase() : ''
  const [attachmentType, contentType] =
    fileKinds.find(([endings]) => endings.split(' ').includes(ending))?.[1] ?? otherFile
  return {
    name: filename,
    pushId,
    attachmentId: id,
    attachmentType,
    contentType,
    sequence: attachments.length + 1,
  }
}

/**
 * Numbers copies, so the edited list stays as it is. With the second of three removed, the others
 * go out as 1 and 2, not 1 and 3.
 */
const numbered = (attachments: EditedPackage['attachments']) =>
  [...attachments].map((attachment, index) => ({ ...(attachment as PackageAttachment), sequence: index + 1 }))

/**
 * A newly picked item may have `id` and `name` where others have `businessId` and `businessName`;
 * both leave in the same shape.
 */
const sent = (item: PackageItem, index: number) => ({
  businessId: item.businessId || item.id,
  businessName: item.name || item.businessName,
  businessType: item.businessType,
  isRequired: item.isRequired,
  sequence: index + 1,
})
const textOf = (list: readonly unknown[], empty = '') => (list.length ? JSON.stringify(list) : empty)

/** What is sent to store a package. */
export const savedForm = (
  { pushObjects, attachments, members: _, ...edited }: EditedPackage,
  audience: readonly AudienceEntry[],
) => ({
  ...edited,
  pushObjects: textOf(pushObjects.map(sent)),
  attachments: textOf(numbered(attachments)),
  audienceItems: textOf(audience),
})

/** What is sent to publish it. */
export const publishedForm = (
  { id, name, finishTime, coverPath, description, shelves, attachments, pushObjects }: EditedPackage,
  audience: readonly AudienceEntry[],
) => ({
  ...(id && { id }),
  name,
  finishTime,
  coverPath,
  description,
  shelves,
  attachments: textOf(numbered(attachments), '[]'),
  pushObjects: JSON.stringify(
    pushObjects.map((item, index) => ({ ...sent(item, index), isRequired: item.isRequired ? 1 : 0 })),
  ),
  audienceItems: JSON.stringify(
    audience.map(({ joinId, joinName, joinType }) => ({ joinId, joinName, joinType })),
  ),
})

/** The text key of what still keeps a package from being published. */
export function lackOf(
  { name, pushObjects, finishTime }: EditedPackage,
  audience: readonly AudienceEntry[],
  now: number,
): string | undefined {
  // Checks run in this order and only the first lack is told. A name of blanks counts as none.
  if (!name.trim() || !pushObjects.length || !audience.length) return 'lkh.102299'
  if (!pushObjects.some(({ isRequired }) => isRequired)) return 'lkh.102354'
  // A finish time of 0 or none means no end, so it never holds a package back.
  return finishTime && finishTime <= now ? 'lkh.102356' : undefined
}
