/*
 * Turns a course or subject into the record that the share dialog's message is made of. The kind
 * picks the business type and the outside page, and both end up in the link.
 */
import { shareCourseDetailUrl } from '@/api/courseStudy'
import { subjectDetailShareUrl } from '@/api/subject'
import { convertShareUrlURL } from '@/commons/addresses/addresses'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import type { ShareRecord } from '@/components/share/shareMessage'

const kinds = {
  course: { businessType: 1, page: shareCourseDetailUrl },
  subject: { businessType: 2, page: subjectDetailShareUrl },
} as const

interface SharedItem {
  id?: string
  name?: string
  description?: string
  cover?: string
}

/** A course or subject as members share it: its card, with the page for those outside. */
export function shareOf(kind: keyof typeof kinds, { id, name, description, cover }: SharedItem): ShareRecord {
  // For a course with id 7 the page's address is followed by "id=7&type=1", so it must already end
  // where a field can start.
  const { businessType, page } = kinds[kind]
  return {
    id,
    title: name,
    description,
    thumb: getModuleCoverUrl(cover, kind, true),
    businessType,
    media: { webpageUrl: convertShareUrlURL(`${page}id=${id}&type=${businessType}`) },
  }
}
