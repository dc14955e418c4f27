import { computed } from 'vue'
import type { ExamPaper } from '@/api/exam'
import { fromJson } from '@/commons/device/fromJson'
import { readText, writeText } from '@/commons/keeping/storedText'
import { faceCollectAPI, pauseExamAPI } from '@/commons/media/uploads'
import { memberId } from '@/commons/member/signedIn'
import { checkPlaces, ended, failed, failedTooOften, inReview, passed, switchedOff } from './faceSteps'
import { useFacePanel } from './useFacePanel'

interface CheckPoint {
  /** The question, counted from 0. */
  subjectIndex: number
  isFace: boolean
}

/** Long enough to read that the face has passed. */
const showPassed = 1200

/** Face checks while a paper is answered: each comes with the question that it is planned for. */
export function useFaceChecks(exam: ExamPaper, questionNum: number, failedForGood: () => void) {
  const panel = useFacePanel()
  const { id: examRecordId, examFaceStatistics } = exam.examRecord
  const key = `app.exam.face.index.list-${examRecordId}-${memberId()}`
  const points = fromJson<CheckPoint[]>(
    readText(key),
    checkPlaces(questionNum, exam.faceMode ? (exam.faceLimitTimes ?? 0) : 0).map((subjectIndex, turn) => ({
      subjectIndex,
      isFace: turn === 0,
    })),
  )
  let count = examFaceStatistics?.count || 1
  /** The member waits for the invigilator. */
  const isPaused = computed(() => panel.state.value?.step === 'review')
  let reached = 0

  const isDue = ({ subjectIndex, isFace }: CheckPoint) => !isFace && subjectIndex <= reached
  function done() {
    for (const point of points) if (isDue(point)) point.isFace = true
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
    const reply = await faceCollectAPI({
      examId: exam.id,
      examRecordId,
      imageType: 1,
      currentCount: count,
      image,
    })
    count = reply.examFaceStatistics?.count || count
    if (!reply.companySupport) {
      done()
      return switchedOff
    }
    if (exam.faceMode !== 2 && reply.result !== 1)
      return reply.examFaceStatistics?.overLimit ? giveUp() : failed
    done()
    if (exam.faceMode === 2) return undefined
    setTimeout(() => panel.state.value === passed && panel.hide(), showPassed)
    return passed
  }

  return {
    panel,
    isPaused,
    /** The member has come to a question. */
    reach(place: number) {
      reached = Math.max(reached, place)
      if (!panel.state.value && points.some(isDue)) panel.open(verify)
    },
    /** The invigilator lets the member go on. */
    resume: panel.hide,
  }
}
