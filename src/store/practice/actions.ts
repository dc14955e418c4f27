/*
 * Loads practice lists, starts or resumes an attempt, and sends answers. `openPractice` leads the
 * way: it asks `getPracticeDetail` for a saved attempt, which `resumed` rebuilds, and otherwise
 * falls back on `getPracticeEnter`. Either way the practice reaches the store through
 * `SET_PRACTICE_DATA`. Lists and submissions go straight back to the caller.
 */
import { activityAPI } from '@/api/activity'
import type {
  PracticeForm,
  PracticeItem,
  PracticePaper,
  PracticeProgressForm,
  PracticeSource,
  SavedPractice,
} from '@/api/practice'
import type { Page } from '@/api/records'
import { postJson, read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { memberId } from '@/commons/member/signedIn'
import type { Context } from '../types'
import type { PracticeState, RunningPractice } from '.'
import { practicePages } from './names'

type PracticeContext = Context<PracticeState>
interface PageQuery {
  page: number
  pageSize: number
}

const { practice } = activityAPI

/** Adds the saved answers to the questions. */
function resumed(saved: SavedPractice) {
  const { practiceRecord, practiceAnswerRecordList = [], practiceRecordId: id } = saved
  const { practiceId, practiceName, time = 0, currentIndex = 1 } = saved
  // Saved answers are matched by the original question's id. If one is listed twice, the later
  // record wins.
  const answers = new Map(practiceAnswerRecordList.map(answer => [answer.originalQuestionId, answer]))
  // The order of the spreads matters: saved fields override the question's own, and the marked
  // options come last so that neither replaces them. A question without a record keeps its fields.
  const questions = practiceRecord.paper.questions.map(question => {
    const answer = answers.get(question.originalQuestionId)
    // Reverses the join in `judge`: "a,c" marks the options named a and c. Without a record
    // nothing is marked.
    const chosen = answer?.answer?.split(',') ?? []
    return {
      ...question,
      ...answer,
      questionAttrCopys: question.questionAttrCopys.map(option =>
        chosen.includes(String(option.name)) ? { ...option, isChoose: 1 as const } : option,
      ),
    }
  })
  const paper = { ...practiceRecord.paper, questions }
  return { id, practiceId, practiceName, memberId: saved.memberId ?? memberId(), paper, time, currentIndex }
}

const actions = {
  getPracticeList: async (_: PracticeContext, params: PageQuery): Promise<Page<PracticeItem>> =>
    (await request<Page<PracticeItem>>(practice.list, { params })).body,
  getPracticeWrongList: async (_: PracticeContext, params: PageQuery): Promise<Page<PracticeItem>> =>
    (await request<Page<PracticeItem>>(practice.wrongList, { params })).body,

  /** Starts a new attempt. `from` is the name of the page that it is started on. */
  async getPracticeEnter({ commit }: PracticeContext, params: { from: string; id: string }): Promise<void> {
    // `from` holds a page name here, not a `PracticeSource`. It is also sent to the server, as
    // `params` is passed on whole.
    const address = params.from === practicePages.wrong ? practice.errorEnter : practice.enter
    commit('SET_PRACTICE_DATA', (await request<PracticePaper>(address, { params })).body)
  },
  /** An unfinished attempt, if one was saved. */
  async getPracticeDetail(
    _: PracticeContext,
    { practiceId, from }: { practiceId: string; from: PracticeSource },
  ): Promise<RunningPractice | undefined> {
    try {
      const saved = await read(pathWith(practice.practiceDetail, { id: practiceId }), { from })
      // A response without `practiceRecord` also counts as no saved attempt.
      return saved.practiceRecord && resumed(saved as SavedPractice)
    } catch (failure) {
      // A refusal means that there is none. After a lost response, the request has to be sent again.
      if (!isRefusal(failure)) throw failure
      return undefined
    }
  },

  /** Continues the saved attempt, or starts a new one. */
  async openPractice(
    { commit, dispatch }: PracticeContext,
    { practiceId, from }: { practiceId: string; from: PracticeSource },
  ): Promise<void> {
    // If this rejects, no new attempt is started, so a failed connection does not pass over an
    // unfinished one.
    const saved = await dispatch('getPracticeDetail', { practiceId, from })
    // The source is translated into its page name, which `getPracticeEnter` compares.
    if (saved) commit('SET_PRACTICE_DATA', saved)
    else await dispatch('getPracticeEnter', { from: practicePages[from], id: practiceId })
  },

  // Resolves to the whole response, unlike `saveOnExitSubmit`, which returns only the body.
  practiceSubmit: (_: PracticeContext, form: PracticeForm): Promise<HttpResponse> =>
    postJson(practice.submit, form),
  practiceSubmitError: (_: PracticeContext, form: PracticeForm): Promise<HttpResponse> =>
    postJson(practice.submitError, form),
  saveOnExitSubmit: async (_: PracticeContext, form: PracticeProgressForm): Promise<{ success?: boolean }> =>
    (await postJson<{ success?: boolean }>(practice.practiceSubmitAnswer, form)).body,
}
export default actions
