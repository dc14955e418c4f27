import { courseAPI, sectionTypes, type Clip } from '@/api/courseStudy'
import { convertFileURL, serviceAddress } from '@/commons/addresses/addresses'
import { isCloudFileOpen } from '@/commons/addresses/files'
import { request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { accessToken } from '@/commons/member/signedIn'

/** What each of the courses plays outside its own page, by course id. Nothing for visitors. */
export async function fetchClips(courseIds: readonly string[]): Promise<Record<string, Clip[]>> {
  const ids = courseIds.join(',')
  if (!ids || !accessToken()) return {}
  const { body } = await request(courseAPI.getStudyVideoList, { params: { ids } })
  return Object.fromEntries(body.map(({ id, courseChapterSections }) => [id, courseChapterSections ?? []]))
}

/** Where a section plays from; empty when it cannot be played here. */
export async function clipAddress({ sectionType, resourceId, isCloud = 0 }: Clip, blockId: string) {
  if (sectionType === sectionTypes.mp3) {
    const { body } = await rootVm.$store.dispatch('getFileInfo', resourceId)
    return convertFileURL(body.path ?? '')
  }
  if (sectionType !== sectionTypes.mp4) return ''
  const root = isCloudFileOpen() ? courseAPI.previewLimitCloud : courseAPI.previewLimit
  const query = new URLSearchParams({
    attachmentId: resourceId,
    isCloud: String(isCloud),
    homeModuleConfigId: blockId,
    access_token: accessToken(),
  })
  return `${serviceAddress(root)}?${query}`
}
