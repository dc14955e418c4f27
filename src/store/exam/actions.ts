import {
  examAPI,
  type ApplyInfo,
  type ExamBasic,
  type ExamInfo,
  type ExamRank,
  type ExamRow,
  type SubmitDetailType,
} from '@/api/exam'
import { attempt, whileBusy } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { postForm, read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { isTimeSure, serverTime } from '@/commons/http/serverTime'
import type { HttpResponse } from '@/commons/http/response'
import { submitOnce } from '@/commons/keeping/submitOnce'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { typedText } from '@/commons/texts/typedText'
import { sideAnswer } from '@/commons/utils/calls'
import type { Context } from '../types'
import { submitAnswers, submitForGood } from './answers'
import type { ExamAccess, ExamModuleState } from './state'
import { examStates, handelExam, isContinued, mayEnter } from './states'

type ExamContext = Context<ExamModuleState>

interface ExamOpening {
  id: string
  vm?: unknown
  title?: string
  from?: 'qrcode' | 'train'
  /** Always opens the details page first. */
  toBasic?: boolean
  /** The sub-site that it is opened from. */
  homeConfigId?: string
  meActivity?: boolean
  isProfile?: boolean
  /** Reloads the caller's list. */
  handler?: () => void
}

/** Answers that were not sent before the client was closed, and whether the exam has to be handed in. */
interface OwedAnswers {
  examId: string
  examRecordId: string
  endTime: number
  answeredAt: number
  submitDetailType?: SubmitDetailType
  /** The member continues on another device, which will hand the exam in. */
  isElsewhere?: boolean
  mark?: string
}

/** A wrong code: 2 is the exam's, 3 the member's own. */
const wrongCodes: Record<number, string> = {
  2: 'lkh.client.exam.wrongSecret',
  3: 'lkh.client.exam.wrongPersonalCode',
}

/** The time starts now, so the member has to confirm. */
function confirmExamStart({ allowExamTimes, examedTimes, examNotes, duration }: ExamBasic) {
  const left = t('lkh.1067698', [undefined, allowExamTimes - examedTimes])
  return ask({
    title: t('lkh.213509097750925312'),
    message: [typedText(examNotes ?? ''), t('lkh.1072213', [duration])].filter(Boolean).join('\n'),
    confirm: t('lkh.213508467812601856') + (allowExamTimes ? t('lkh.client.mark.tightAside', [left]) : ''),
    cancel: t('lkh.213509186120716288'),
  })
}

/** By the server's time. The invigilator may have added time while the client was closed. */
async function isTimeOver({ examId, examRecordId, endTime }: OwedAnswers) {
  const now = await serverTime()
  if (now < endTime || !isTimeSure()) return false
  const { examRecord } = await read(pathWith(examAPI.basic, { id: examId }))
  return examRecord?.id !== examRecordId || (examRecord.endTime ?? endTime) <= now
}

/** Called after a sign-up or its withdrawal, to reload the list that the exam was opened from. */
let openedFrom: ExamOpening['handler']

const actions = {
  /**
   * Opens an exam: the paper if the member may take it, else its details, which say why not. After an earlier attempt the
   * details come first, with its result.
   */
  async before_exam(
    { dispatch }: ExamContext,
    { id, toBasic, homeConfigId, handler }: ExamOpening,
  ): Promise<void> {
    openedFrom = handler
    const branchId = homeConfigId || undefined
    const details = { name: 'examBasic', params: { id }, query: { branchId } }
    if (toBasic) return void rootVm.$router.push(details)
    const here = thisPage()
    await attempt(async () => {
      const { body: exam } = await dispatch('getExamBasicAction', { id, branchId })
      here.mustBeOpen()
      if (mayEnter(exam) && handelExam(exam) !== examStates.mayRepeat) void dispatch('enterExam', exam)
      else await rootVm.$router.push(details)
    })
  },

  /** Asks for the exam's access codes, if it has any, and opens the paper. */
  async enterExam({ commit, dispatch }: ExamContext, res: ExamBasic): Promise<void> {
    const here = thisPage()
    const { id } = res
    const status = handelExam(res)
    const goesOn = isContinued(status)
    if (!goesOn && !(await confirmExamStart(res))) return
    commit('SET_EXAM_BEGINS', goesOn ? '' : id)
    const link = { name: 'activity-exam', params: { type: 'answer-paper', id } }
    if (res.isSetAccessSecret) return dispatch('beforeShowExam', { res, status, id, link })
    if (res.isSetPersonalCode) {
      const form = { examId: id, accessSecret: '', personalCode: '', needCheckPersonalCode: 0 as const }
      if (!(await dispatch('check_exam_code', { data: form }))) return
    }
    await here.push(link)
  },

  async beforeShowExam({ commit }: ExamContext, access: ExamAccess): Promise<void> {
    commit('SET_EXAMPWD_RESULT', access)
    commit('SET_EXAMPWD_POPUP_VISIBLE', true)
  },

  /** Returns true if the codes are correct; otherwise it shows an error. */
  check_exam_code: (
    _: ExamContext,
    {
      data,
      callback,
    }: {
      data: { examId: string; accessSecret: string; personalCode: string; needCheckPersonalCode: 0 | 1 }
      callback?: (hasPassed: true) => void
    },
  ): Promise<boolean> =>
    whileBusy(async () => {
      try {
        const { type } = (await postForm(examAPI.checkCode, data)).body
        if (type === 1) callback?.(true)
        else toast(t(wrongCodes[type] ?? 'lkh.client.exam.wrongSecret'))
        return type === 1
      } catch (failure) {
        showFailure(failure)
        return false
      }
    }),

  exam_sigUp: async (
    _: ExamContext,
    {
      id,
      needsApproval,
      info,
      handler,
    }: { id: string; needsApproval?: boolean; info?: ApplyInfo; vm?: unknown; handler?: () => void },
  ): Promise<void> => {
    const organizationId = rootVm.global.currentUser?.organization?.id
    const form = { examId: id, organizationId, info }
    const isSignedUp = await submitOnce({
      storageKey: `exam-sign-up/${id}`,
      form,
      send: marked => postForm(examAPI.exam_signUp, marked),
      isCounted: async () => Boolean((await read(pathWith(examAPI.basic, { id }))).signUp),
      done: t(needsApproval ? 'lkh.213507321119248384' : 'lkh.213507241335197696'),
      wordsOf: earlier => earlier.info?.reason,
    })
    if (!isSignedUp) return
    handler?.()
    openedFrom?.()
  },
  cancel_exam_sigUp: async (
    _: ExamContext,
    { id, handler }: { id: string; vm?: unknown; handler?: () => void },
  ): Promise<void> => {
    if (!(await attempt(() => request(pathWith(examAPI.cancelSign, { id }), { method: 'put' })))) return
    toast(t('lkh.213507308175626240'))
    handler?.()
    openedFrom?.()
  },

  async getExamBasicAction(
    { dispatch }: ExamContext,
    { id, branchId }: { id: string; branchId?: string },
  ): Promise<HttpResponse<ExamBasic>> {
    const reply = await request(pathWith(examAPI.basic, { id }), { params: { branchId } })
    // Only the member's results say whether passing the exam ends it.
    if (handelExam(reply.body) === examStates.mayRepeat)
      await sideAnswer(dispatch('getExamInfo', [id]), ([info]) =>
        Object.assign(reply.body, {
          isPassedForGood: info?.isOverByPassExam && info.examRegist.passStatus === 1,
        }),
      )
    return reply
  },
  getExamRankAction: (_: ExamContext, params: { examId: string }): Promise<ExamRank> =>
    read(examAPI.rank, params),
  getExamDataListAction: (
    _: ExamContext,
    params: { size: number; pageNum: number; status: number; isBusiness?: boolean; homeConfigId?: string },
  ): Promise<ExamRow[]> => read(examAPI.list, params),
  getExamInfo: (_: ExamContext, ids: readonly string[]): Promise<ExamInfo[]> =>
    read(examAPI.info, { ids: ids.join() }),

  checkOverExamTime: (_: ExamContext, id: string): Promise<{ status: number }> =>
    read(pathWith(examAPI.checkOverTime, { id })),
  checkRepeatExam: (_: ExamContext, id: string): Promise<{ status: number }> =>
    read(pathWith(examAPI.checkRepeat, { id })),
  setSwitchScreen: async (
    _: ExamContext,
    form: { examRecordId: string; examId: string; times: number },
  ): Promise<{ data?: { status: number } }> => (await postForm(examAPI.switchScreen, form)).body,

  /**
   * Sends the answers that a closed client has left. If the time is over, it also hands in the exam. Returns false while
   * the attempt is still running: then it stays in the outbox.
   */
  async sendOwedAnswers(_: ExamContext, owed: OwedAnswers): Promise<boolean> {
    const { examId, examRecordId, answeredAt: lastCacheTime, submitDetailType, isElsewhere } = owed
    const submission = { examId, examRecordId, lastCacheTime }
    const isDue = submitDetailType || (!isElsewhere && (await isTimeOver(owed)))
    const reply = isDue
      ? await submitForGood({ ...submission, submitType: 'Hand', submitDetailType: submitDetailType || 3 })
      : await submitAnswers({ ...submission, submitType: 'Auto', submitDetailType: 1 })
    if (reply?.status === 2) toast(t('lkh.client.exam.closed'))
    else if (isDue) toast(t('lkh.1074244'))
    return Boolean(isDue || isElsewhere) || reply?.status === 2
  },
}
export default actions
