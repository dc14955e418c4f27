import type { CourseSection } from '@/api/courseStudy'
import {
  learnedIntervals,
  learnedPoints,
  readIntervals,
  resetCanvasArray,
  startingIntervals,
} from '@/commons/study/learnedIntervals'
import { rootVm } from '@/commons/rootView'

/** Seconds between two redraws of the study bar. */
const redrawEvery = (total: number) => (total <= 60 ? 1 : total <= 600 ? 2 : total <= 1200 ? 4 : 5)

/**
 * The seconds of a section that the member has played. They start from what the server knows; the picture and the sound
 * of one section share them. `draw` is for engines that draw the learned stretches themselves.
 */
export function playedSeconds(section: CourseSection, draw: (intervals: string) => void) {
  const { state, commit } = rootVm.$store
  const total = Math.floor(section.totalTime ?? 0)
  const shared = state.study.canvasArray
  let seconds =
    shared.sectionId === section.id
      ? shared.seconds
      : resetCanvasArray(total, readIntervals(startingIntervals(section)))
  let confirmed = section.completedLocation
  let drawnAt = Date.now()
  /** The page shows another section by now. */
  let isPast = false

  function redraw() {
    if (isPast) return
    const intervals = learnedIntervals(seconds)
    commit('SET_LEARNED_BAR', { intervals, totalTime: total })
    draw(JSON.stringify(intervals))
  }
  function share() {
    if (!isPast) commit('SET_CANVAS_ARRAY', { sectionId: section.id, seconds })
    redraw()
  }
  share()

  const mark = (second: number) => void (seconds[second] = 1)

  return {
    mark,
    /** The second behind the last whole one, which no player reports. */
    markEnd: () => void (seconds[total] = 1),
    /** As commits send them. */
    text: () => JSON.stringify(learnedIntervals(seconds)),
    /** Per cent of the section, as the server counts them. */
    rate() {
      const learned = learnedIntervals(seconds).reduce((sum, [, length]) => sum + length, 0)
      return total ? Math.min(100, Math.round((learned / total) * 100)) : 0
    },
    redraw,
    redrawNowAndThen() {
      if (Date.now() - drawnAt < redrawEvery(total) * 1000) return
      drawnAt = Date.now()
      redraw()
    },
    /** The server's word, with what the member has learned elsewhere meanwhile. */
    confirm(intervals: string) {
      confirmed = intervals
      learnedPoints(resetCanvasArray(total, readIntervals(intervals))).forEach(mark)
      redraw()
    },
    /** Back to what the server confirmed. */
    forgetUnconfirmed() {
      seconds = resetCanvasArray(total, readIntervals(confirmed))
      share()
    },
    leave: () => void (isPast = true),
  }
}
