import type { CourseSection } from '@/api/courseStudy'
import { downloadKey, openLocalFile } from '@/commons/downloadManager'
import { rootVm } from '@/commons/rootView'
import { dl } from '@/commons/settings/settings'
import { memberId } from '@/commons/member/signedIn'

/** The address of a section's file on this device, where the member has downloaded it. */
export async function localCopy({ id, courseId }: CourseSection): Promise<string | undefined> {
  const userId = memberId()
  const key = downloadKey({ type: dl.dlcourse, parentId: userId + courseId, childId: id })
  const record = rootVm.$store.state.download.downloadListInfo[key]
  if (record?.status !== dl.finish) return undefined
  return new Promise(resolve => void openLocalFile(record.url, userId, resolve, () => resolve(undefined)))
}
