import { computed } from 'vue'
import type { ExamPaper } from '@/api/exam'
import { fromJson } from '@/commons/device/fromJson'
import { readText, writeText } from '@/commons/keeping/storedText'
import { faceCollectAPI, pauseExamAPI } from '@/commons/media/uploads'
import { faceChecksKey } from '@/store/exam/answers'
import {
  afterFailure,
  checkPlaces,
  ended,
  failed,
  failedTooOften,
  inReview,
  passed,
  switchedOff,
} from './faceSteps'
import { useFacePanel } from './useFacePanel'

interface CheckPoint {
  /** The question, counted from 0. */
  subjectIndex: number
  isFace: boolean
  /** The number under which it was done. */
  count?: number
}

/** Long enough to read that the face has passed. */
const showPassed = 1200

/** Face checks while a paper is answered: each comes with the question that it is planned for. */
export function useFaceChecks(exam: ExamPaper, questionNum: number, failedForGood: () => void) {
  const panel = useFacePanel()
  const { id: examRecordId, examFaceStatistics } = exam.examRecord
  const key = faceChecksKey(examRecordId)
  const points = fromJson<CheckPoint[]>(
    readText(key),
    checkPlaces(questionNum, exam.faceMode ? (exam.faceLimitTimes ?? 0) : 0).map((subjectIndex, turn) => ({
      subjectIndex,
      isFace: turn === 0,
      count: turn === 0 ? 1 : undefined,
    })),
  )
  /** What the platform has confirmed. */
  let count = examFaceStatistics?.count || 1
  /** Looks that the invigilator has granted since the last face that passed. */
  let reviews = 0
  function nextCount() {
    const next = count + reviews
    return next + Number(points.some(point => point.count === next))
  }
  /** The member waits for the invigilator. */
  const isPaused = computed(() => panel.state.value?.step === 'review')
  let reached = 0

  const isDue = ({ subjectIndex, isFace }: CheckPoint) => !isFace && subjectIndex <= reached
  function done(at?: number) {
    for (const point of points.filter(isDue)) Object.assign(point, { isFace: true, count: at })
    writeText(key, JSON.stringify(points))
  }

  /** What follows when a face was not recognised too often. */
  async function giveUp() {
    done()
    if (!exam.faceFailedRule) return failedTooOften
    if (exam.faceFailedRule === 2) {
      failedForGood()
      return ended
    }
    await pauseExamAPI({ examId: exam.id, examRecordId })
    return inReview
  }

  async function verify(image: string) {
    const currentCount = nextCount()
    const reply = await faceCollectAPI({
      examId: exam.id,
      examRecordId,
      imageType: 1,
      currentCount,
      image,
    })
    count = reply.examFaceStatistics?.count || count
    if (!reply.companySupport) {
      done()
      return switchedOff
    }
    if (exam.faceMode !== 2 && reply.result !== 1)
      return reply.examFaceStatistics?.overLimit ? giveUp() : failed
    reviews = 0
    done(currentCount)
    if (exam.faceMode === 2) return undefined
    setTimeout(() => panel.state.value === passed && panel.hide(), showPassed)
    return passed
  }

  const look = () =>
    panel.open(image =>
      verify(image).catch(failure => {
        const step = afterFailure(failure, exam.faceMode)
        if (step === inReview) done()
        return step
      }),
    )
  // The platform may give the paper and still want a face.
  if (exam.faceMode === 1 && exam.faceFailedRule === 1 && examFaceStatistics?.needCollect) look()

  return {
    panel,
    isPaused,
    /** The member has come to a question. */
    reach(place: number) {
      reached = Math.max(reached, place)
      if (!panel.state.value && points.some(isDue)) look()
    },
    /** The invigilator lets the member go on. */
    resume() {
      reviews++
      panel.hide()
    },
  }
}
