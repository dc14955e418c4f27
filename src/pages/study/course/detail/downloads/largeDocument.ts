import type { CourseSection } from '@/api/courseStudy'
import { keepCopy } from '@/commons/device/keepCopy'
import { ask } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { toast } from '@/commons/feedback/toast'
import type { StudyMode } from '../../studyMode'
import { downloadSection, mayDownload } from './downloadSection'
import { localCopy } from './localCopy'

/** From here on a document takes long to show. */
const largeFrom = 20 * 1024 * 1024

async function isLarge({ resourceId }: CourseSection) {
  const [file] = await rootVm.$store.dispatch('getFileArr', resourceId).catch(() => [])
  return (file?.size ?? 0) >= largeFrom
}

/** Where there is a device to keep it, a large document is offered for download. True when the member takes it. */
export async function isDownloadedInstead(section: CourseSection, mode: StudyMode): Promise<boolean> {
  if (!hasShell() || (await localCopy(section)) || !(await isLarge(section))) return false
  const isWanted = await ask({
    message: t('lkh.103341'),
    confirm: t('lkh.103342'),
    cancel: t('lkh.103343'),
  })
  if (!isWanted) return false
  if (!(await mayDownload())) return true
  // The phone app reads it: mobile data were agreed to.
  if (!rootVm.isWifiNetwork) keepCopy('auto_data_tip', 'false')
  await downloadSection(section, mode)
  toast(t('lkh.103339'))
  return true
}
