import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import type { ExamBasic } from '@/api/exam'
import { awaitsScores, tellsScores } from '@/store/exam/states'
import { useStore } from '@/store/useStore'
import { useRecord } from '../record/useRecord'

/**
 * The member's results of an exam. Only they say whether the scores are published, so no scores are shown before they
 * have loaded.
 */
export function useExamFigures(examId: MaybeRefOrGetter<string | undefined>) {
  const { dispatch } = useStore()
  const figures = useRecord(
    async () => {
      const id = toValue(examId)
      return id ? { info: (await dispatch('getExamInfo', [id]))[0] } : undefined
    },
    { key: examId },
  )
  const info = computed(() => figures.value?.info)
  return {
    info,
    isKnown: computed(() => figures.ready),
    /** `FiguresLost` says so. */
    isLost: computed(() => figures.failed && !figures.ready),
    reload: figures.reload,
    /** Scores, passing and ranking. */
    showsScores: (exam: ExamBasic) =>
      figures.ready && tellsScores(info.value?.showAnswerRule) && !awaitsScores(exam),
  }
}
