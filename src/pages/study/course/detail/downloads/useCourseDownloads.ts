import { computed, ref } from 'vue'
import type { CourseSection } from '@/api/courseStudy'
import { showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { useStore } from '@/store/useStore'
import type { StudyMode } from '../../studyMode'
import { downloadSection, isDownloadable, mayDownload } from './downloadSection'
import { downloadOf } from './localCopy'

const tell = (key: string) => toast({ message: t(key), duration: 500 })

/** What the member can take along of the open course. */
export function useCourseDownloads(mode: StudyMode) {
  const { state, dispatch } = useStore()
  const study = computed(() => state.study)

  /** What is on the device or on its way; what has failed can be chosen again. */
  function recordOf(section: CourseSection) {
    const record = downloadOf(section)
    return record?.hold === 'failed' ? undefined : record
  }

  const chapters = computed(() =>
    study.value.courseChapters
      .map(({ id, name, courseChapterSections }) => ({
        id,
        name,
        sections: courseChapterSections.filter(isDownloadable),
      }))
      .filter(({ sections }) => sections.length),
  )
  const sections = computed(() => chapters.value.flatMap(chapter => chapter.sections))
  const missing = computed(() => sections.value.filter(section => !recordOf(section)))

  /** Ids of the sections that the member marked. */
  const chosen = ref<string[]>([])

  /** One after another, so that they are queued in the course's order. A section without a file stays to be chosen. */
  async function start(wanted: CourseSection[]) {
    for (const section of wanted)
      await downloadSection(section, mode).catch(failure => showFailure(failure, t('lkh.202435')))
  }

  /** Downloads what is marked, or everything that is not on the device yet. */
  async function downloadsAction(all: boolean) {
    if (!missing.value.length) return tell('lkh.103337')
    const wanted = all ? missing.value : missing.value.filter(({ id }) => chosen.value.includes(id))
    if (!wanted.length) return tell('lkh.103338')
    dispatch('offlineCount', study.value.courseInfo.id!)
    if (!(await mayDownload())) return
    tell('lkh.103339')
    chosen.value = []
    await start(wanted)
  }

  /** Bytes by section, as far as the platform knows them. */
  const sizes = ref<Record<string, number | undefined>>({})
  async function loadSizes() {
    const asked = sections.value
    if (!asked.length) return
    const files = await dispatch('getFileArr', asked.map(({ resourceId }) => resourceId).join(','))
    // Where the records do not name their files, they can only be told apart by their order.
    const isNamed = files.some(({ id }) => id)
    const fileOf = ({ attachmentId, resourceId }: CourseSection, place: number) =>
      isNamed ? files.find(({ id }) => id && [attachmentId, resourceId].includes(id)) : files[place]
    if (isNamed || files.length === asked.length)
      sizes.value = Object.fromEntries(
        asked.map((section, place) => [section.id, fileOf(section, place)?.size]),
      )
  }

  return { chapters, missing, chosen, sizes, loadSizes, recordOf, downloadsAction }
}
