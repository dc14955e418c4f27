import { accessNeeded } from '@/api/exam'
import { toast } from '@/commons/feedback/toast'
import { errorCodeOf, reasonOf } from '@/commons/feedback/failure'
import { releaseUnsent, sendUnsent } from '@/commons/keeping/unsent'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'
import { loadOpenPaper, type OpenedPaper } from '@/store/exam/loadPaper'

/** Until the page is gone it shows that it loads. */
const gone = new Promise<never>(() => {})

/** The way to a paper that is to be answered: who may not enter is told why, and led back. */
export function useOpenPaper(examId: string) {
  const { state, commit, dispatch } = useStore()

  function leave(message: string) {
    toast(message)
    rootVm.$router.back()
    return gone
  }
  function openDetails(message?: string) {
    if (message) toast(message)
    void rootVm.$router.replace({ name: 'examBasic', params: { id: examId } })
    return gone
  }

  /** A check that cannot be asked keeps nobody out. */
  const isRefused = (check: 'checkOverExamTime' | 'checkRepeatExam') =>
    dispatch(check, examId).then(
      ({ status }) => status === 0,
      () => false,
    )

  async function open(): Promise<OpenedPaper> {
    if (await isRefused('checkOverExamTime')) return leave(t('lkh.103771'))
    if (await isRefused('checkRepeatExam')) return leave(t('lkh.1065773'))
    const begins = state.exam.begins === examId
    try {
      const paper = await loadOpenPaper(examId, begins)
      commit('SET_EXAM_BEGINS', '')
      const { id, endTime } = paper.exam.examRecord
      if (endTime > paper.exam.serverTime) return paper
      // Its time ran out while nobody was here.
      releaseUnsent('sendOwedAnswers', id)
      await sendUnsent()
      return openDetails()
    } catch (failure) {
      const code = errorCodeOf(failure)
      if (code === accessNeeded) {
        const { body: exam } = await dispatch('getExamBasicAction', { id: examId })
        void openDetails()
        return dispatch('enterExam', exam).then(() => gone)
      }
      if (code && !begins) return openDetails(reasonOf(failure))
      if (code) return leave(reasonOf(failure))
      throw failure
    }
  }
  return useRecord(open)
}
