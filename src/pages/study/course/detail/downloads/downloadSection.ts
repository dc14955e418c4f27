/*
 * Decides which sections can be downloaded, asks for consent to mobile data, and queues one
 * section. downloadSection asks nothing itself: callers settle consent through mayDownload first,
 * so a run over many sections asks once. Course and chapters come from the store, so the section
 * must belong to the course that is open there.
 */
import { sectionTypes, type CourseSection } from '@/api/courseStudy'
import { ask } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { keepLearnedOffline, nothingLearned } from '@/commons/study/offlineCourseInfo'
import { rootVm } from '@/commons/rootView'
import { dl } from '@/commons/settings/settings'
import { memberId } from '@/commons/member/signedIn'
import { readMemberSetting } from '@/commons/device/storageKeys'
import { sectionsOf } from '@/store/study/progress'
import { tipsMap } from '@/store/study/tipsMap'
import { sectionName } from '@/store/study/labels'
import type { StudyMode } from '../../studyMode'
import { sectionFile } from './sectionFile'

const { mp4, mp3, pdf, epub } = sectionTypes
const downloadable: readonly number[] = [mp4, mp3, pdf, epub]
export const isDownloadable = ({ sectionType }: CourseSection) => downloadable.includes(sectionType)

/** True where the member agrees that mobile data is used, now or by their setting. */
export async function mayDownload() {
  if (rootVm.isWifiNetwork || readMemberSetting(memberId(), 'S_ALLOW_WIFI_DOWNLOAD')) return true
  return ask({ message: t(tipsMap.msg2) })
}

/** Puts a section of the open course into the queue of downloads. What is only looked at leaves no study behind. */
export async function downloadSection(section: CourseSection, { preview }: StudyMode) {
  const { state, dispatch } = rootVm.$store
  const { courseInfo, courseChapters } = state.study
  const { id: childId, resourceId, totalTime = 0, completedLocation, studyTotalTime } = section
  const userId = memberId()
  // Awaited before anything is stored: if this rejects, neither offline study nor a queued
  // download is left behind.
  const file = await sectionFile(section)
  if (!preview)
    keepLearnedOffline(
      { userId, courseId: courseInfo.id!, resourceId },
      { completedLocation: completedLocation || nothingLearned, studyTime: studyTotalTime ?? 0 },
    )
  // Type, parentId and childId must match what downloadOf builds its key from, or the copy is not
  // found again. The index counts downloadable sections only: with a video, an exam and a PDF in
  // that order, the PDF gets 1.
  await dispatch('startDownload', {
    type: dl.dlcourse,
    downSection: {
      ...file,
      userId,
      parentId: userId + courseInfo.id,
      parentName: courseInfo.name ?? '',
      cover: courseInfo.cover ?? '',
      childId,
      childName: sectionName(section),
      resourceId,
      index: sectionsOf(courseChapters)
        .filter(isDownloadable)
        .findIndex(({ id }) => id === childId),
      totalTime,
    },
  })
}
