import type { MatchAttachment } from '@/api/match'
import { openWith } from '@/commons/items/handOver'

/** Opens a competition's file in the viewer. */
export const openAttachment = (
  { attachmentId, attachmentType, name, isCloud }: Omit<MatchAttachment, 'id'>,
  competitionId: string,
) =>
  openWith(
    {
      name: 'open-file',
      params: { attachmentId, attachmentType },
      query: { name, isCloud, notIncludesFilePath: 'true', courseId: competitionId },
    },
    { title: name },
  )
