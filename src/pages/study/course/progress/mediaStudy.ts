import { effectScope, watch } from 'vue'
import type { CourseSection, ProgressCommitResult, VideoProgressBody } from '@/api/courseStudy'
import { errorCodeOf } from '@/commons/feedback/failure'
import type { HttpResponse } from '@/commons/http/response'
import { rootVm } from '@/commons/rootView'
import { countPlayTime } from '@/components/players/playTime'
import type { MediaEngine } from '@/components/players/types'
import { sectionsOf } from '@/store/study/progress'
import { isTold, tellRefusal, tellTimeLimit, type CommitRefusal } from '@/store/study/tips'
import { awaitLast } from '@/store/study/lastCommits'
import { studyCounts, type StudyMode, type SupervisedSection } from '../studyMode'
import { accessWay, usesNewRule } from './commitValues'
import { replayOfflineStudy } from './offlineReplay'
import { keptStudy } from './keptStudy'
import { openLogPatiently } from './openLog'
import { playedSeconds } from './playedSeconds'

export interface MediaStudyOptions {
  /** The section that the view was made for; it stays this one, whatever the page shows next. */
  section: CourseSection
  /** The engine that plays, as soon as there is one. */
  engine: () => MediaEngine | undefined
  /** Plays on, as soon as the player's page is the one shown. */
  goOn: () => void
  mode: StudyMode
  /** Seconds counted before this view took over. */
  changeDurationTime?: number
  /** The section has been played to its end, and the server knows. */
  onEnd: () => void
  /** Somebody checks who studies. */
  supervised?: SupervisedSection
}

/** Longer lists of learned stretches are not sent. */
const longestIntervals = 2500

/**
 * Counts what a member plays of a video or audio section and has the server know it: at each whole minute, at pauses,
 * at the end and when the view goes. The view passes its player's events on; everything else happens here.
 *
 * A study log's time is cumulative. The count therefore runs on from commit to commit, and only a new log takes off
 * what the old one has been credited with. Commits go one after another: with two under way, a log handed out by the
 * first reply would count again what the second commit has in the old one.
 */
export function studyMedia({
  section,
  engine,
  goOn,
  mode,
  changeDurationTime = 0,
  onEnd,
  supervised,
}: MediaStudyOptions) {
  const { state, commit: mutate, dispatch } = rootVm.$store
  const { currentUser } = rootVm.global
  const isNewRule = usesNewRule(mode)
  const played = playedSeconds(section, intervals => engine()?.updateCompletedProgress?.(intervals))

  let logId: string | undefined
  /** The log has had its last commit. */
  let isLogOver = false
  let opening: Promise<void> | undefined
  /** What was studied without network goes first: it may register the member. */
  let replayed = Promise.resolve()
  /** What was played since the log began, and how many seconds of it the server has accepted. */
  const playTime = countPlayTime(() => commit())
  playTime.reset(-changeDurationTime)
  let accepted = 0
  let lastSent: VideoProgressBody | undefined
  let sending = Promise.resolve()

  let position = 0
  let duration = 0
  let isPlaying = false
  let isHeld = false
  let isEnded = false
  let hasLeft = false
  /** The member reads a box about the study time; no commit goes out meanwhile. */
  let isReading = false
  /** The day's time limit is reached: the study bar stands still. */
  let isBarStill = false
  /** Another device has taken over. */
  let isOver = false

  const counts = () => !isOver && studyCounts(mode)

  function lookAtEngine() {
    position = Math.floor(engine()?.currentTime() ?? position)
    duration = Math.floor(engine()?.duration() ?? duration)
  }

  function count() {
    if (!isPlaying || isHeld || !counts()) return
    lookAtEngine()
    played.mark(position)
    playTime.report()
  }

  function stand(isAtEnd = false) {
    count()
    lookAtEngine()
    if (isAtEnd && counts()) played.markEnd()
    isPlaying = false
    playTime.rest()
  }

  const bodyOf = (flush: boolean): VideoProgressBody => ({
    encrypt: true,
    logId,
    studyTime: playTime.seconds(),
    lessonLocation: position,
    resourceTotalTime: duration,
    organizationId: currentUser?.organization?.id,
    accessWay: accessWay(),
    ...(isNewRule && { completedLocation: played.text(), useNewRule: true }),
    ...(flush && { flush: true }),
    ...(supervised && { isSupervise: true }),
  })

  const kept = keptStudy(section)
  const keep = (flush = false) => counts() && kept.keep(bodyOf(flush))

  /** The catalogue follows what plays. Whether the section is finished is the server's word. */
  function showProgress() {
    const { resourceId } = section
    const { finishStatus } = sectionsOf(state.study.courseChapters).find(({ id }) => id === section.id) ?? {}
    const progress = { resourceId, finishStatus: finishStatus || 1, completedRate: played.rate() }
    dispatch('changeProgress', { progress: [progress] })
  }

  function takeLog(id: string) {
    kept.forget()
    playTime.reset(accepted)
    accepted = 0
    logId = id
    isLogOver = false
    lastSent = undefined
    // What the log before had no place for: this may have been the last reply that arrives.
    keep()
  }

  /** A log handed out by a reply. */
  function changeLog(id: string | undefined) {
    if (!id || id === logId) return
    mutate('SET_STUDY_LOG_ID', { key: section.id, val: id })
    takeLog(id)
  }

  async function openLog(): Promise<void> {
    // What is on the device plays without a network, and is reported when it is back.
    if (!counts() || (logId && !isLogOver) || !rootVm.isConnectNetwork) return
    opening ??= replayed
      .then(() => openLogPatiently(section, { play: goOn, pause: () => engine()?.pause() }))
      .then(
        id => id && takeLog(id),
        error => console.log('study log:', error),
      )
      .then(() => void (opening = undefined))
    return opening
  }

  async function whileReading(read: Promise<unknown>) {
    isReading = true
    engine()?.pause()
    await read
    isReading = false
  }

  async function refused(code: CommitRefusal) {
    kept.forget()
    await whileReading(tellRefusal(code))
    played.forgetUnconfirmed()
    if (code !== 40907 && code !== 40911) {
      // The count begins anew, in a log of its own.
      playTime.reset(playTime.seconds() - accepted)
      isLogOver = true
    } else if (!hasLeft) {
      engine()?.seek(0)
      goOn()
    }
  }

  async function acceptedBy(reply: ProgressCommitResult, sent: VideoProgressBody) {
    accepted = sent.studyTime!
    lastSent = sent
    if (sent.flush) {
      kept.forget()
      isLogOver = true
    }
    if (isNewRule && reply.completedLocation) {
      played.confirm(reply.completedLocation)
      changeLog(reply.studyTempLogId)
    }
    if (isPlaying) openLog()
    const limit = reply.courseTimeOverflowType
    if (limit) isBarStill = limit === 2 || limit === 4
    const reading = tellTimeLimit(reply)
    if (!reading) return
    await whileReading(reading)
    if (!hasLeft && !isEnded) goOn()
  }

  async function refusedBy(failure: HttpResponse) {
    console.log('study progress:', failure)
    changeLog(failure.body?.studyTempLogId)
    const code = errorCodeOf(failure)
    if (isTold(code)) return refused(code)
    if (code !== 40920) return
    isOver = true
    kept.forget()
    rootVm.$emit('antiBrushingCourse')
  }

  async function send(flush: boolean) {
    await opening
    if (!counts() || !logId || !rootVm.isConnectNetwork || (isHeld && !hasLeft)) return
    const body = bodyOf(flush)
    const isKnown =
      lastSent?.studyTime === body.studyTime &&
      lastSent?.lessonLocation === body.lessonLocation &&
      (lastSent?.flush || !flush)
    if (!body.studyTime) return
    if (isKnown) return kept.forget()
    if ((body.completedLocation?.length ?? 0) > longestIntervals) return refused(40907)
    supervised?.report({ lessonLocation: position, studyTime: body.studyTime })
    await dispatch('commitVideoProgress', body).then(
      reply => acceptedBy(reply.body, body),
      (failure: HttpResponse) => refusedBy(failure),
    )
  }

  /** Resolves when this commit and those before it are settled. */
  function commit(flush = false): Promise<void> {
    if (isReading) return sending
    keep(flush)
    return (sending = sending.then(() => send(flush)))
  }

  const following = effectScope(true)
  following.run(() =>
    watch(
      () => rootVm.isConnectNetwork,
      isConnected => {
        if (!isConnected) return
        if (isPlaying) openLog()
        commit(isEnded)
      },
    ),
  )

  return {
    /** The media can be played. */
    async loaded() {
      if (!counts()) return
      await (replayed = replayOfflineStudy(section))
      if (state.study.course.isRegisterCourse) await openLog()
      await supervised?.start()
    },
    /** It really plays. The first play registers the member. */
    played() {
      isPlaying = true
      isEnded = false
      playTime.start()
      openLog()
    },
    timeUpdated() {
      const before = playTime.seconds()
      count()
      if (playTime.seconds() > before) {
        keep()
        if (!isBarStill) showProgress()
      }
      if (!isBarStill) played.redrawNowAndThen()
    },
    paused(isNearEnd: boolean) {
      stand(isNearEnd)
      commit(isNearEnd)
    },
    /** Tells the end once the last commit is settled; at once when there is none to wait for. */
    async ended() {
      stand(true)
      isEnded = true
      await commit(true)
      void supervised?.end()
      if (isEnded && !hasLeft) onEnd()
    },
    /** While the member drags the progress bar nothing is played. */
    held(flag: boolean) {
      count()
      isHeld = flag
      playTime.rest()
    },
    commit,
    /** Draws the study bar, for when it comes into view. */
    redraw: played.redraw,
    /**
     * The view goes away: the last word on its section. To be called while the player still stands on it; the page may
     * show another section at once.
     */
    async leave() {
      if (hasLeft) return
      stand()
      hasLeft = true
      played.leave()
      following.stop()
      // Members who are back before the server has answered go on from here.
      if (duration && counts())
        dispatch('changeProgress', {
          progress: [{ resourceId: section.resourceId, lessonLocation: position }],
        })
      await awaitLast(commit(true).then(supervised?.end))
      kept.release()
    },
  }
}

declare module '@/commons/rootView' {
  interface AppEvents {
    /** Another device studies now; this one has to stop. */
    antiBrushingCourse: undefined
  }
}
