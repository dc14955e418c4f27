import { tryOnScopeDispose, useDebounceFn, useEventListener, useTimeoutFn } from '@vueuse/core'
import { ref, watch, type Ref } from 'vue'
import type { ExamPaper, SubmitDetailType, SubmitReply } from '@/api/exam'
import { forgetUnsent, keepUnsent, releaseUnsent } from '@/commons/keeping/unsent'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { rootVm } from '@/commons/rootView'
import { followApp } from '@/commons/shell/followApp'
import { t } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { cachePaper, hasUnsent, keepAnswer, submitAnswers } from '@/store/exam/answers'
import { countAnswers, type Question } from '@/store/exam/questions'

/** The server hears of an answer within this time. */
const saveWithin = 20_000

/**
 * Keeps what is answered: on the device at once, on the server soon after, and when the page goes before that, as soon
 * as there is a way. Whoever hands in says so by `submit`.
 */
export function useAnswers(exam: ExamPaper, questions: Ref<Question[]>, endsAt: () => number) {
  const { examRecord, id: examId } = exam
  const attemptId = examRecord.id
  /** Answers that were typed and lie in memory only. */
  const typed = new Set<Question>()
  const hasFailed = ref(false)
  let isOver = false

  function owe(submitDetailType?: SubmitDetailType) {
    const work = { examId, examRecordId: attemptId, endTime: endsAt(), submitDetailType }
    keepUnsent('sendOwedAnswers', attemptId, work)
  }

  function keep() {
    if (isOver) return
    for (const question of typed) keepAnswer(attemptId, question)
    if (typed.size) owe()
    typed.clear()
    cachePaper(attemptId, questions.value)
  }
  const keepSoon = useDebounceFn(keep, 400)

  const saving = useTimeoutFn(() => void save(), saveWithin, { immediate: false })
  function changed(question: Question) {
    typed.add(question)
    if (!saving.isPending.value) saving.start()
  }

  async function submit(submitType: 'Hand' | 'Auto', submitDetailType: SubmitDetailType) {
    keep()
    const { unAnswerNum, answerNum } = countAnswers(questions.value)
    const reply = await submitAnswers({
      examId,
      examRecordId: attemptId,
      submitType,
      submitDetailType,
      noAnswerCount: unAnswerNum,
      answeredCount: answerNum,
    })
    isOver = (submitType === 'Hand' && reply?.status === 1) || reply?.status === 2
    if (isOver || !hasUnsent(attemptId)) forgetUnsent('sendOwedAnswers', attemptId)
    return reply
  }

  const onReply = new Set<(reply: SubmitReply) => void>()
  /** Says nothing, but for the first that succeeds after a failure. */
  async function save() {
    saving.stop()
    if (isOver) return
    try {
      const reply = await submit('Auto', 1)
      if (hasFailed.value) toast(t('lkh.213509533950152704'))
      hasFailed.value = false
      if (reply) for (const hear of onReply) hear(reply)
    } catch (failure) {
      hasFailed.value = true
      if (!isRefusal(failure)) saving.start()
    }
  }

  useEventListener(document, 'focusout', () => keep())
  useEventListener(window, 'pagehide', () => keep())
  followApp({ pause: () => void save() })
  watch(
    () => rootVm.isConnectNetwork,
    isConnected => isConnected && void save(),
  )
  tryOnScopeDispose(() => {
    keep()
    if (!isOver) releaseUnsent('sendOwedAnswers', attemptId)
  })

  return {
    /** A choice is kept at once. */
    answered(question: Question) {
      changed(question)
      keep()
    },
    typed(question: Question) {
      changed(question)
      void keepSoon()
    },
    keep,
    submit,
    /** A hand-in that has to happen, whenever there is a way. */
    oweHandIn: owe,
    onReply: (hear: (reply: SubmitReply) => void) => void onReply.add(hear),
  }
}
