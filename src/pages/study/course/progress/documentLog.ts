import type { CourseSection, DocProgressBody } from '@/api/courseStudy'
import { errorCodeOf } from '@/commons/feedback/failure'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { rootVm } from '@/commons/rootView'
import { countPlayTime } from '@/components/players/playTime'
import { isCountedElsewhere } from '@/store/study/progress'
import type { StudyMode } from '../studyMode'
import { accessWay, usesNewRule } from './commitValues'
import { keptStudy } from './keptStudy'

export interface StudiedDocument {
  section: Pick<CourseSection, 'id' | 'courseId' | 'sectionType' | 'isCloud'>
  mode: StudyMode
  /** The page that the member has reached, for documents that have pages. */
  page?: () => number | undefined
}

/** Without a sign of life for so long the device slept. */
const longestSilence = 90_000

/**
 * One stretch of study of a document. The server counts it from the opening of its log to the last commit; where
 * something was lost on the way, it is told the seconds.
 */
export function documentLog({ section, mode, page }: StudiedDocument) {
  const { state, commit: mutate, dispatch } = rootVm.$store
  const kept = keptStudy(section)
  const openTime = countPlayTime(() => undefined, longestSilence)
  openTime.start()

  let logId: string | undefined
  let opening: Promise<unknown> | undefined
  let isBehind = false
  /** The viewer may be gone before the last commit is. */
  let lastPage: number | undefined

  const bodyOf = (flush: boolean): DocProgressBody => ({
    encrypt: true,
    logId,
    accessWay: accessWay(),
    isCloud: section.isCloud,
    ...(page && { lessonLocation: (lastPage = page() ?? lastPage) ?? 1 }),
    ...(usesNewRule(mode) && { useNewRule: true }),
    ...(flush && { flush: true }),
  })

  /** Documents whose log cannot be opened are shown all the same; the next commit tries again. */
  async function open() {
    if (logId) return
    opening ??= dispatch('beginStudyLog', section).then(
      id => (logId = id),
      error => {
        isBehind = true
        console.log('study log:', error)
      },
    )
    await opening
    opening = undefined
  }

  function keep() {
    openTime.report()
    if (isCountedElsewhere(state, section.isCloud)) return
    kept.keep({ ...bodyOf(false), studyTime: openTime.seconds(), isDocument: true })
  }

  async function commit(flush = false): Promise<void> {
    keep()
    await open()
    if (!logId) return
    const studyTime = openTime.seconds()
    try {
      const reply = await dispatch('commitDocProgress', { ...bodyOf(flush), ...(isBehind && { studyTime }) })
      isBehind = false
      kept.forget()
      const next = reply?.studyTempLogId
      if (!next || next === logId) return
      mutate('SET_STUDY_LOG_ID', { key: section.id, val: next })
      logId = next
      openTime.reset(studyTime)
    } catch (failure) {
      console.log('study progress:', failure)
      isBehind = true
      if (isRefusal(failure)) kept.forget()
      if (errorCodeOf(failure) === 40920) rootVm.$emit('antiBrushingCourse')
    }
  }

  return { open, keep, commit, release: kept.release }
}
