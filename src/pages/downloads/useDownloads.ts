/*
 * Picks the signed-in member's downloads out of the store and splits them into courses, with their
 * sections grouped, and single documents. All lists are computed from the same records, so they
 * follow the store together.
 */
import { computed } from 'vue'
import { downloadCourseBubbleSort } from '@/commons/study/algorithmUtils'
import { downloadKey, type DownloadRecord } from '@/commons/downloadManager'
import { rootVm } from '@/commons/rootView'
import { dl } from '@/commons/settings/settings'
import { useStore } from '@/store/useStore'

/** The downloaded sections of one course. */
export interface CourseDownloads {
  parentId: string
  parentName: string
  cover: string
  sections: DownloadRecord[]
}

export const keysOf = (records: readonly DownloadRecord[]) => records.map(downloadKey)

function byCourse(records: readonly DownloadRecord[]): CourseDownloads[] {
  // A Map keeps the order of insertion, so courses stand in the order of their first record, which
  // also gives the name and cover.
  const courses = new Map<string, CourseDownloads>()
  for (const record of records) {
    const { parentId, parentName, cover } = record
    const course = courses.get(parentId) ?? { parentId, parentName, cover, sections: [] }
    course.sections.push(record)
    courses.set(parentId, course)
  }
  // The return value is not used: the order rests on sorting the array in place.
  for (const { sections } of courses.values()) downloadCourseBubbleSort(sections)
  return [...courses.values()]
}

/** The signed-in member's downloads: those on the device, or those that are still to come. */
export function useDownloads(isFinished: boolean) {
  const { state } = useStore()
  // With isFinished false, every status but finish passes, failed downloads included.
  const records = computed(() =>
    Object.values(state.download.downloadListInfo).filter(
      ({ userId, status }) =>
        userId === rootVm.global.currentUser?.id && (status === dl.finish) === isFinished,
    ),
  )
  const courses = computed(() => byCourse(records.value.filter(({ type }) => type === dl.dlcourse)))
  const documents = computed(() => records.value.filter(({ type }) => type !== dl.dlcourse))
  // A course counts once: three sections of one course and two documents make 3.
  const count = computed(() => courses.value.length + documents.value.length)
  return { records, courses, documents, count }
}
