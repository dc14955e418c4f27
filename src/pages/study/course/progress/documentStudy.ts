import { tryOnBeforeUnmount, useIntervalFn, useTimeoutFn } from '@vueuse/core'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { awaitLast } from '@/store/study/lastCommits'
import { isCountedElsewhere } from '@/store/study/progress'
import { studyCounts } from '../studyMode'
import { documentLog, type StudiedDocument } from './documentLog'
import { replayOfflineStudy } from './offlineReplay'

export interface DocumentStudyOptions extends StudiedDocument {
  /** The document is shown outside the client: in a page of the phone shell, or in another tab. */
  isOutside?: boolean
}

/** So long at most does it take a new tab to cover this one, in milliseconds. */
const untilCovered = 2000
const firstCommit = 10_000
const commitEvery = 60_000
const keepEvery = 5000

/**
 * Has the server count how long a document is open: it hears of the member after 10 seconds, then each minute, when the
 * app goes to the background and when the document is closed. To be used in the view's setup; `start` when it shows.
 */
export function useDocumentStudy({ isOutside, ...studied }: DocumentStudyOptions) {
  const { section, mode } = studied
  const { state, dispatch } = rootVm.$store
  /** There is one while the document is open: of its own for each stretch. */
  let log: ReturnType<typeof documentLog> | undefined

  const commit = async () => log?.commit()
  const first = useTimeoutFn(commit, firstCommit, { immediate: false })
  const others = useIntervalFn(commit, commitEvery, { immediate: false })
  const keeping = useIntervalFn(() => log?.keep(), keepEvery, { immediate: false })
  function begin() {
    log?.release()
    log = documentLog(studied)
    first.start()
    others.resume()
    keeping.resume()
    return log
  }
  function rest() {
    first.stop()
    others.pause()
    keeping.pause()
  }

  /** The document was opened in a tab of its own; it is read there while the client is hidden. */
  let openedBesideAt = -Infinity
  let isReadBeside = false
  followApp(
    {
      pause() {
        isReadBeside = Date.now() - openedBesideAt < untilCovered
        if (isReadBeside) return
        rest()
        void commit()
      },
      resume() {
        if (log && !isReadBeside) begin().open()
        isReadBeside = false
      },
      report: () => void commit(),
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
    const last = log
    if (!last) return
    log = undefined
    rest()
    if (isCountedElsewhere(state, section.isCloud))
      await awaitLast(askPlatform().catch(error => console.log('client progress:', error)))
    else await awaitLast(last.commit(true))
    last.release()
  }
  tryOnBeforeUnmount(leave)

  return {
    /** Registers the member where that is due, and begins to count. `isBeside`: it is about to open in another tab. */
    async start(isBeside = false) {
      if (isBeside) openedBesideAt = Date.now()
      if (log || !studyCounts(mode)) return
      const opened = begin()
      await replayOfflineStudy(section, mode)
      await opened.open()
    },
    commit,
    leave,
  }
}
