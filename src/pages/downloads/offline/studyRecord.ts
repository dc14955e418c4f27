import { dbAccessAdapter, insertOffksInfo, selectOffksInfo, updateOffksInfo } from '@/commons/device/dbUtils'
import { addStudyTime, insertOffcsInfo, selectOffcsInfo } from '@/commons/device/OffCSDao'
import { learnedOffline } from '@/commons/study/offlineCourseInfo'
import { rootVm } from '@/commons/rootView'
import { memberId } from '@/commons/member/signedIn'

/** What the offline page opens. */
export interface OfflineItem {
  /** The download's address, or that of a file on the device. */
  url: string
  /** The section or document, by which its study is kept. */
  id: string
  /** Study of "none" is not kept. */
  type: 'course' | 'knowledge' | 'none'
  /** "mp4", "mp3", "pdf", "epub" or a kind of web page. */
  resType: string
  noTimeFlag?: boolean
  /** The download's key. */
  key?: string
  name?: string
  courseId?: string
  resourceId?: string
}

/** Study of one item, kept on the device until the server has it. */
export interface StudyRecord {
  /** Where the member stopped. */
  position: number
  add(seconds: number, position: number, total: number): Promise<unknown>
}

async function courseRecord({ id, courseId = '', resourceId = '' }: OfflineItem): Promise<StudyRecord> {
  const row = dbAccessAdapter(await selectOffcsInfo({ id }, memberId()))
  rootVm.$store.commit('CUR_OFF_LINE_DATA', row)
  // The row goes to the server; the place stays here.
  const known = row ?? learnedOffline({ userId: memberId(), courseId, resourceId })
  return {
    position: Number(known?.lessonLocation) || 0,
    add(studyTime, lessonLocation, resourceTotalTime) {
      const place = { id, lessonLocation, resourceTotalTime }
      // The row may have been sent meanwhile. Both are queued at once, so that nothing comes between them.
      const createTime = Date.now() - studyTime * 1000
      insertOffcsInfo({ ...place, courseId, resourceId, studyTime: 0, createTime }, memberId())
      return addStudyTime({ ...place, studyTime }, memberId())
    },
  }
}

async function knowledgeRecord({ id, resourceId = '' }: OfflineItem): Promise<StudyRecord> {
  await insertOffksInfo({ id, resourceId }, memberId())
  const row = dbAccessAdapter(await selectOffksInfo({ id }, memberId()))
  rootVm.$store.commit('CUR_OFF_LINE_DATA', row)
  let studyTime = Number(row?.studyTime) || 0
  return {
    position: Number(row?.lessonLocation) || 0,
    add(seconds, lessonLocation, resourceTotalTime) {
      studyTime += seconds
      return updateOffksInfo({ id, lessonLocation, resourceTotalTime, studyTime }, memberId())
    },
  }
}

export async function openStudyRecord(item: OfflineItem): Promise<StudyRecord> {
  if (item.noTimeFlag || item.type === 'none') {
    rootVm.$store.commit('CUR_OFF_LINE_DATA', item)
    return { position: 0, add: async () => undefined }
  }
  return item.type === 'course' ? courseRecord(item) : knowledgeRecord(item)
}
