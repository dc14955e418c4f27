import type { CourseSection, OfflineStudyRow } from '@/api/courseStudy'
import { errorCodeOf } from '@/commons/feedback/failure'
import { findOfflineStudy, removeOfflineStudy, sendInTurn } from '@/commons/study/offlineStudy'
import { rootVm } from '@/commons/rootView'
import type { StudyMode } from '../studyMode'
import { accessWay, usesNewRule } from './commitValues'
import { isMedia } from '@/store/study/order'

/** Logs opened for rows whose commit has not been accepted: a second try in the same log counts nothing twice. */
const openedLogs = new Map<string, string>()

async function logOf({ id, courseId, createTime }: OfflineStudyRow): Promise<string | undefined> {
  const key = `${id} ${createTime}`
  const known = openedLogs.get(key)
  if (known) return known
  const opened = await rootVm.$store.dispatch('beginStudyLog', { id, courseId, createTime })
  if (opened) openedLogs.set(key, opened)
  return opened
}

type StudiedSection = Pick<CourseSection, 'id' | 'sectionType'>

/**
 * Sends what the member studied of a section without network, in a log of its own that begins when that study did. The
 * device forgets it only when the server has accepted it.
 */
export const replayOfflineStudy = (section: StudiedSection, mode?: StudyMode) =>
  sendInTurn(() => replay(section, mode))

async function replay(section: StudiedSection, mode?: StudyMode): Promise<void> {
  const { dispatch } = rootVm.$store
  const { currentUser } = rootVm.global
  const memberId = currentUser?.id ?? ''
  const row = await findOfflineStudy(section.id, memberId)
  if (!row) return
  const { studyTime, lessonLocation, resourceTotalTime, completedLocation } = row
  try {
    const logId = await logOf(row)
    if (!logId) return
    const isNewRule = usesNewRule(isMedia(section) ? undefined : mode)
    const common = {
      encrypt: true as const,
      logId,
      studyTime,
      accessWay: accessWay(),
      ...(isNewRule && { useNewRule: true as const }),
    }
    if (isMedia(section)) {
      await dispatch('commitVideoProgress', {
        ...common,
        lessonLocation,
        resourceTotalTime,
        organizationId: currentUser?.organization?.id,
        ...(isNewRule && completedLocation && { completedLocation }),
      })
    } else await dispatch('commitDocProgress', common)
    await removeOfflineStudy(row)
  } catch (failure) {
    console.log('offline study:', errorCodeOf(failure) ?? failure)
  }
}
