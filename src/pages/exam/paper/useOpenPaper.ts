import { ref } from 'vue'
import { accessNeeded } from '@/api/exam'
import { errorCodeOf, reasonOf } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { toast } from '@/commons/feedback/toast'
import { isTimeSure } from '@/commons/http/serverTime'
import { keepUnsent, keptUnsent, releaseUnsent, sendUnsent } from '@/commons/keeping/unsent'
import { memberId } from '@/commons/member/signedIn'
import { t } from '@/commons/texts/i18n'
import { useCountdown } from '@/commons/utils/useCountdown'
import { useRecord } from '@/components/record/useRecord'
import { loadOpenPaper, type OpenedPaper, type PaperRequest } from '@/store/exam/loadPaper'
import { lastAnsweredAt } from '@/store/exam/keeper'
import { useStore } from '@/store/useStore'
import { afterFailure, asksForFace, failedTooOften } from '../face/faceSteps'
import { useFacePanel } from '../face/useFacePanel'
import { forgetDeparture } from './useSwitchLimit'

/** The platform serves no more papers at the moment. */
const crowded = 39201
const queueEvery = 3000
const reviewSeconds = 5

/** No face was recognised, and the paper came all the same. */
function hasFailedTooOften({ exam: { faceMode, faceFailedRule, examRecord } }: OpenedPaper) {
  const { count, status, nextCount } = examRecord.examFaceStatistics ?? {}
  return faceMode === 1 && !faceFailedRule && count === 1 && status === 5 && !nextCount
}

/** Until the page is gone it shows that it loads. */
const gone = new Promise<never>(() => {})

/** The way to a paper that is to be answered: who may not enter is told why, and led back. */
export function useOpenPaper(examId: string) {
  const { state, commit, dispatch } = useStore()
  const face = useFacePanel()
  const here = thisPage()
  const review = useCountdown(here.back)
  const isWaiting = ref(false)

  const showDetails = () => here.replace({ name: 'examBasic', params: { id: examId } })
  /** Says why there is no paper, and leads on. */
  async function leave(lead: () => unknown, message = '') {
    here.mustBeOpen()
    toast(message)
    await lead()
    return gone
  }

  /** A check that cannot be asked keeps nobody out. */
  const isRefused = (check: 'checkOverExamTime' | 'checkRepeatExam') =>
    dispatch(check, examId).then(
      ({ status }) => status === 0,
      () => false,
    )

  /** Asks again and again while too many others want their papers. */
  async function inQueue(request: PaperRequest): Promise<OpenedPaper> {
    for (;;) {
      try {
        const paper = await loadOpenPaper(request)
        isWaiting.value = false
        return paper
      } catch (failure) {
        isWaiting.value = errorCodeOf(failure) === crowded
        if (!isWaiting.value) throw failure
        await new Promise(resolve => setTimeout(resolve, queueEvery))
        here.mustBeOpen()
      }
    }
  }

  /** The member's face opens the paper. */
  const showFace = (request: PaperRequest, failure: unknown) =>
    new Promise<OpenedPaper>(resolve => {
      const first = afterFailure(failure)
      if (first.step === 'review') review.start(reviewSeconds)
      face.open(async image => {
        const paper = await inQueue({ ...request, image, imageType: 1 })
        resolve(paper)
        return hasFailedTooOften(paper) ? failedTooOften : undefined
      }, first)
    })

  let hasHeardOfChanges = false
  async function open(): Promise<OpenedPaper> {
    if (await isRefused('checkOverExamTime')) return leave(here.back, t('lkh.103771'))
    if (await isRefused('checkRepeatExam')) return leave(here.back, t('lkh.1065773'))
    const begins = state.exam.begins === examId
    const request: PaperRequest = {
      examId,
      begins: begins ? 1 : 0,
      ...(hasHeardOfChanges && { hasHeardOfChanges: 1 }),
    }
    try {
      const paper = await inQueue(request).catch(failure => {
        if (asksForFace(failure)) return showFace(request, failure)
        throw failure
      })
      commit('SET_EXAM_BEGINS', '')
      if (begins) forgetDeparture(examId)
      hasHeardOfChanges = false
      const { id, endTime } = paper.exam.examRecord
      if (endTime > paper.loadedAt || !isTimeSure()) return paper
      // Its time ran out while nobody was here, maybe on another device that will never hand it in.
      // What this device owes of it is on its way already.
      const kept = keptUnsent('sendOwedAnswers', id)
      if (!kept || kept.isElsewhere || kept.endTime > endTime) {
        const answeredAt = lastAnsweredAt(id, memberId()) ?? paper.loadedAt
        const owed = { examId, examRecordId: id, endTime, answeredAt, submitDetailType: 3 } as const
        keepUnsent('sendOwedAnswers', id, owed)
        releaseUnsent('sendOwedAnswers', id)
      }
      await sendUnsent()
      return leave(showDetails)
    } catch (failure) {
      const code = errorCodeOf(failure)
      if (code === accessNeeded) {
        const { body: exam } = await dispatch('getExamBasicAction', { id: examId })
        return leave(async () => {
          await showDetails()
          await dispatch('enterExam', exam)
        })
      }
      if (code) return leave(begins ? here.back : showDetails, reasonOf(failure))
      throw failure
    }
  }

  const paper = useRecord(open)
  return {
    paper,
    face,
    isWaiting,
    reviewLeft: review.left,
    /** Questions were changed, and the member knows which. */
    reload() {
      hasHeardOfChanges = true
      return paper.reload()
    },
  }
}
