import { tryOnBeforeUnmount, useIntervalFn, useTimeoutFn } from '@vueuse/core'
import type { CourseSection } from '@/api/courseStudy'
import { errorCodeOf } from '@/commons/feedback/failure'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { isCountedElsewhere } from '@/store/study/progress'
import { studyCounts, type StudyMode } from '../studyMode'
import { accessWay, usesNewRule } from './commitValues'
import { replayOfflineStudy } from './offlineReplay'

export interface DocumentStudyOptions {
  section: Pick<CourseSection, 'id' | 'courseId' | 'sectionType' | 'isCloud'>
  mode: StudyMode
  /** The page that the member has reached, for documents that have pages. */
  page?: () => number | undefined
  /** The document is shown outside the client: in a page of the phone shell, or in another tab. */
  isOutside?: boolean
}

const firstCommit = 10_000
const commitEvery = 60_000

/**
 * Has the server count how long a document is open: it hears of the member after 10 seconds, then each minute, when the
 * app goes to the background and when the document is closed. To be used in the view's setup; `start` when it shows.
 */
export function useDocumentStudy({ section, mode, page, isOutside }: DocumentStudyOptions) {
  const { state, commit: mutate, dispatch } = rootVm.$store
  let isOpen = false

  async function commit(flush = false): Promise<void> {
    const logId = state.study.logIds[section.id]
    if (!logId) return
    try {
      const reply = await dispatch('commitDocProgress', {
        encrypt: true,
        logId,
        accessWay: accessWay(),
        isCloud: section.isCloud,
        ...(page && { lessonLocation: page() ?? 1 }),
        ...(usesNewRule(mode) && { useNewRule: true }),
        ...(flush && { flush: true }),
      })
      const next = reply?.studyTempLogId
      if (next && next !== state.study.logIds[section.id])
        mutate('SET_STUDY_LOG_ID', { key: section.id, val: next })
    } catch (failure) {
      console.log('study progress:', failure)
      if (errorCodeOf(failure) === 40920) rootVm.$emit('antiBrushingCourse')
    }
  }

  const first = useTimeoutFn(() => commit(), firstCommit, { immediate: false })
  const others = useIntervalFn(() => commit(), commitEvery, { immediate: false })
  function count() {
    first.start()
    others.resume()
  }
  function rest() {
    first.stop()
    others.pause()
  }

  /** A log of its own for each stretch. Documents whose log cannot be opened are shown all the same. */
  const openLog = () => dispatch('beginStudyLog', section).catch(error => console.log('study log:', error))

  const whileOpen = (act: () => unknown) => () => void (isOpen && act())
  followApp(
    {
      pause: whileOpen(() => {
        rest()
        return commit()
      }),
      resume: whileOpen(() => {
        count()
        return openLog()
      }),
      report: whileOpen(commit),
    },
    isOutside,
  )

  /** Has the resource platform say what came of this visit to one of its pages. */
  async function askPlatform() {
    const { id, learnSequence } = state.study.courseInfo
    const type = learnSequence === 1 ? 1 : 2
    await dispatch('updateClientProgress', { resourceId: id!, resourceType: 1, type })
    await dispatch('updateCourseProgress')
  }

  async function leave() {
    if (!isOpen) return
    isOpen = false
    rest()
    if (isCountedElsewhere(state, section.isCloud))
      await askPlatform().catch(error => console.log('client progress:', error))
    else await commit(true)
  }
  tryOnBeforeUnmount(leave)

  return {
    /** Registers the member where that is due, and begins to count. */
    async start() {
      if (isOpen || !studyCounts(mode)) return
      isOpen = true
      count()
      await replayOfflineStudy(section)
      await openLog()
    },
    commit,
    leave,
  }
}
