import type { CourseSection } from '@/api/courseStudy'
import { downloadKey, openLocalFile } from '@/commons/downloadManager'
import { rootVm } from '@/commons/rootView'
import { dl } from '@/commons/settings/settings'
import { memberId } from '@/commons/member/signedIn'

/** The download of a section. One that the course has replaced since is only good without a network. */
export function downloadOf({ id, courseId, resourceId }: CourseSection) {
  const key = downloadKey({ type: dl.dlcourse, parentId: memberId() + courseId, childId: id })
  const record = rootVm.$store.state.download.downloadListInfo[key]
  return record?.resourceId === resourceId || !rootVm.isConnectNetwork ? record : undefined
}

/** The address of a section's file on this device, where the member has downloaded it. */
export async function localCopy(section: CourseSection): Promise<string | undefined> {
  const record = downloadOf(section)
  if (record?.status !== dl.finish) return undefined
  return new Promise(
    resolve => void openLocalFile(record.url, record.userId, resolve, () => resolve(undefined)),
  )
}
