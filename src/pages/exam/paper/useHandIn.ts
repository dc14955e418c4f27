import type { ExamPaper, SubmitDetailType, SubmitReply } from '@/api/exam'
import { whileBusy } from '@/commons/feedback/busy'
import { isLineLost, showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { textId } from '@/commons/http/ids'
import { parseReply } from '@/commons/http/parseJson'
import { upload } from '@/commons/media/picker'
import { t } from '@/commons/texts/i18n'
import { useIsGone } from '@/commons/utils/useIsGone'
import { dropChanged } from '@/store/exam/answers'
import type { AnswerKeeper } from '@/store/exam/keeper'
import { answeredOf, countAnswers, dataModel, type Question } from '@/store/exam/questions'
import type { ShowBox } from './usePageBox'

/** What hands a paper in without asking: the server's name for it, and the words for the member. */
export const forcedHandIns = {
  timeOver: { detail: 3, message: 'lkh.1074244' },
  invigilator: { detail: 4, message: 'lkh.103863' },
  switches: { detail: 5, message: 'lkh.1074245' },
  face: { detail: 3, message: 'lkh.103765' },
} satisfies Record<string, { detail: SubmitDetailType; message: string }>
/** After these the member can still answer anew what was changed. */
const isAnswering = (kind: keyof typeof forcedHandIns) => kind === 'switches' || kind === 'face'

interface RunningPaper {
  exam: ExamPaper
  questions: Question[]
  keeper: () => AnswerKeeper
  show: ShowBox
  /** Loads the paper anew, after questions were changed. */
  reload: () => void
  /** The paper is over on this page: nothing of it runs on. */
  ended: () => void
}

/** How a paper is handed in, by the member or by a rule, and where that leads. */
export function useHandIn({ exam, questions, keeper, show, reload, ended }: RunningPaper) {
  const examRecordId = exam.examRecord.id
  const here = thisPage()
  const isGone = useIsGone()
  let isOver = false

  function end() {
    isOver = true
    ended()
  }
  async function leave(message?: string) {
    end()
    if (message) toast(message)
    if (await here.stay(isGone)) here.back()
  }
  async function showResult(message: string) {
    end()
    await show({ message })
    const open = () => here.replace({ name: 'exam-record', params: { id: exam.id }, query: { examRecordId } })
    // Nobody stays on a paper that is over: behind it lie the exam's details.
    await open().catch(open).catch(here.back)
  }

  /** Questions that were changed meanwhile are blank again; the member hears which. */
  async function recover({ content }: SubmitReply) {
    const ids = [textId(parseReply(content))].flat()
    const changed = questions.filter(
      ({ id, subs }) => ids.includes(id) || subs?.some(sub => ids.includes(sub.id)),
    )
    if (!changed.length) return reload()
    const blank = answeredOf(changed)
    for (const question of blank) question.answerRecord = dataModel(question.type)
    dropChanged(
      examRecordId,
      blank.map(({ id }) => id),
    )
    const numbers = changed.map(({ keyIndex }) => keyIndex!).sort((one, other) => one - other)
    await show({
      title: t('lkh.103848'),
      message: t('lkh.client.exam.changed', [numbers.join('，')]),
    })
    if (!isOver) reload()
  }

  /** True when the reply ended the paper's life on this page, or changed it. */
  async function hear(reply: SubmitReply, message?: string) {
    if (reply.status === 3) return recover(reply)
    if (reply.status === 2) return showResult(t('lkh.client.exam.closed'))
    if (message) return showResult(message)
  }

  const hasEssays = answeredOf(questions).some(({ type }) => type === 5)
  const handedIn = () => [t('lkh.103874'), hasEssays && t('lkh.103875')].filter(Boolean).join(', ')

  function question() {
    const { unAnswerNum, checkNum } = countAnswers(questions)
    if (!unAnswerNum && !checkNum) return t('lkh.103912')
    const open = unAnswerNum && `${unAnswerNum}${t('lkh.103868')}`
    const marked = checkNum && `${checkNum}${t('lkh.1074246')}`
    return t('lkh.103867') + [open, marked, `${t('lkh.103871')}?`].filter(Boolean).join(',')
  }

  /**
   * A picture that is on its way belongs to the paper, which waits for it. One that never arrives locks nobody in: the
   * member may go without.
   */
  async function mayGo(): Promise<boolean> {
    if (!upload.value) return true
    const without = { confirm: t('lkh.client.exam.withoutPicture'), cancel: t('lkh.105041') }
    const [hasArrived, goesWithout] = await Promise.race([
      upload.value.then(arrived => [arrived]),
      show({ message: t('lkh.client.exam.pictureWaits'), ...without }).then(agreed => [undefined, agreed]),
    ])
    if (hasArrived === undefined) return Boolean(goesWithout)
    show.close()
    return hasArrived || show({ message: t('lkh.client.exam.pictureFailed'), ...without })
  }

  let isSending = false
  async function handIn() {
    if (isSending || isOver) return
    isSending = true
    try {
      if (!(await show({ message: question(), cancel: t('lkh.105041') }))) return
      if (!(await mayGo()) || isOver) return
      const reply = await whileBusy(() => keeper().handIn(2))
      if (reply) await hear(reply, handedIn())
    } catch (failure) {
      showFailure(failure)
    } finally {
      isSending = false
    }
  }

  /** What could not be handed in goes out by itself from now on, while the member reads that it will. */
  async function leaveOwed(failure: unknown) {
    if (isOver) return
    end()
    keeper().stop()
    await show({ message: t(isLineLost(failure) ? 'lkh.client.exam.owed' : 'lkh.client.exam.owedOnline') })
    await leave()
  }

  async function handInForced(kind: keyof typeof forcedHandIns) {
    if (isOver) return
    const { detail, message } = forcedHandIns[kind]
    try {
      const reply = await whileBusy(() =>
        isAnswering(kind) ? keeper().handIn(detail) : keeper().handInForGood(detail),
      )
      if (reply?.status === 3) await recover(reply)
      // Whoever ended the attempt: it is over, as the rule wants it.
      else if (reply) await showResult(t(message))
    } catch (failure) {
      keeper().oweHandIn(detail)
      await leaveOwed(failure)
    }
  }

  return { handIn, handInForced, hear, leave, isOver: () => isOver }
}
