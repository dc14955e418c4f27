/*
 * Finds the folder of a section's unpacked SCORM package and builds the tree of its items, as one
 * record for the store. Both requests run side by side, and the failure of either rejects the
 * whole.
 */
import type { CourseSection, ScormNode } from '@/api/courseStudy'
import { getCloudFilePreview } from '@/commons/addresses/cloudFiles'
import { treeFrom } from '@/commons/utils/lists'
import { rootVm } from '@/commons/rootView'
import type { ScormItem, ScormPackage } from '@/store/study/state'

/**
 * Only the exact type 'sco' gets `scorm_api.jsp`; a missing or other type gets `url_api.jsp`.
 */
const itemOf = ({ parentId, id, title, href, attachmentId, scormtype }: ScormNode): ScormItem => ({
  parentId,
  id,
  title,
  url: href,
  scormId: attachmentId,
  page: scormtype === 'sco' ? 'scorm_api.jsp' : 'url_api.jsp',
})

/** The package lies unpacked beside its file, in a folder of the same name. */
const folderOf = (file: string) => file.slice(0, file.lastIndexOf('.'))

async function placeOf(attachmentId: string, isCloud?: number) {
  const { dispatch, getters } = rootVm.$store
  if (getters.cloudFileOpenFlag) {
    const file = await getCloudFilePreview({ id: attachmentId, supportBase64Txt: 0, isCloud })
    return { path: folderOf(file.url), cloudConfigId: file.configId, source: file.source }
  }
  // Only this branch yields a `configId` beside `cloudConfigId`; a path such as `a/b.zip` becomes
  // `a/b`.
  const { path, configId, cloudConfigId, source } = (await dispatch('getFileInfo', attachmentId)).body
  return { path: folderOf(path), configId, cloudConfigId, source }
}

/** Where a section's SCORM package lies, and what is in it. */
export async function scormPackage(section: CourseSection): Promise<ScormPackage> {
  const { id: sectionId, courseId, attachmentId = '', isCloud } = section
  const [place, { body: nodes }] = await Promise.all([
    placeOf(attachmentId, isCloud),
    rootVm.$store.dispatch('getScormTree', attachmentId),
  ])
  // The first node's `parentId` serves as the root, so the order of the nodes matters. An empty
  // package has no first node to read.
  const items = nodes.length ? treeFrom(nodes.map(itemOf), nodes[0]!.parentId) : []
  return { ...place, items, courseId, sectionId, isCloud }
}
