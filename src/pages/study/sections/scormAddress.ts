import { getResourceUrl } from '@/commons/addresses/addresses'
import { checkCloudFile } from '@/commons/addresses/cloudFiles'
import { getCloudFilePreUrl, isCloudFileOpen } from '@/commons/addresses/files'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { settings } from '@/commons/settings/settings'
import type { ScormItem, ScormPackage } from '@/store/study/state'

/** Where an item's own file lies. */
async function fileOf({ path, configId, cloudConfigId, source }: ScormPackage, { url, scormId }: ScormItem) {
  const file = `${path}/${url}`
  if (isCloudFileOpen() && (await checkCloudFile(scormId).catch(() => false)))
    return getCloudFilePreUrl({ url: file, configId: cloudConfigId, source })
  return getResourceUrl(configId, 'courseScormFileUrl') + file.replace(/^\/+/, '')
}

/** The item in its player, which reports to the platform for the member. Opens a visit to it. */
export async function scormAddress(scorm: ScormPackage, item: ScormItem): Promise<string> {
  const { sectionId, courseId = '' } = scorm
  const [file, visit] = await Promise.all([
    fileOf(scorm, item),
    rootVm.$store.dispatch('getCourseScorm', { sectionId, courseId, scormId: item.id, clientType: 1 }),
  ])
  const fields = {
    companyId: visit.id,
    courseId,
    scormId: item.scormId,
    scormItemId: item.id,
    userId: memberId(),
    saasWebUrl: settings().global.hostName,
  }
  const query = Object.entries(fields).map(([name, value]) => `&${name}=${value}`)
  // The player reads the file's address as it stands, but for what would end it or start another field.
  const scoUrl = file.replace(/[&#]/g, encodeURIComponent)
  return `${getResourceUrl(scorm.configId, 'courseScormWebUrl')}${item.page}?scoUrl=${scoUrl}${query.join('')}`
}

/** The item that opens by itself: the first one with a page of its own. */
export const firstItem = (items: readonly ScormItem[] = []): ScormItem | undefined => {
  for (const item of items) {
    const found = item.url ? item : firstItem(item.children)
    if (found) return found
  }
  return undefined
}
