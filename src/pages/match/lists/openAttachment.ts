import type { MatchAttachment } from '@/api/match'
import { openWith } from '@/commons/items/handOver'

/** Opens a file of a competition or works, its owner, in the viewer. */
export const openAttachment = (
  { attachmentId, attachmentType, name, isCloud }: Omit<MatchAttachment, 'id'>,
  ownerId: string,
) =>
  openWith(
    {
      name: 'open-file',
      params: { attachmentId, attachmentType },
      query: { name, isCloud, notIncludesFilePath: 'true', courseId: ownerId },
    },
    { title: name },
  )
