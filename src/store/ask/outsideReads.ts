/*
 * Reads Q&A data for callers outside the client. Feeds are loaded with `entriesIn`, and most
 * results are returned even if they were also committed, so that a caller can use either. Three
 * actions commit 'UNMASK' as soon as their request has ended, and two others run through `told` to
 * show a failure. The last ones reuse functions of interaction.ts by calling them directly instead
 * of dispatching their names.
 */
import {
  askBarAPI,
  type AskMessage,
  type AskQuestion,
  type AskTopic,
  type OwnMark,
  type TopicType,
} from '@/api/askBar'
import type { FileRecord } from '@/api/courseStudy'
import type { Page } from '@/api/records'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { putForm, read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { rowsOf } from '@/commons/http/rowsOf'
import type { Context } from '../types'
import { interactionActions } from './interaction'
import { entriesIn, type Part } from './reading'
import type { AskState } from './state'

type AskContext = Context<AskState>

/**
 * Shows the failure and throws it again, so the caller still gets a rejected promise and must not
 * go on as if it had data.
 */
async function told<T>(reading: Promise<T>): Promise<T> {
  try {
    // The `await` matters: with a plain `return reading`, a rejection would pass by the `catch`
    // and nothing would be shown.
    return await reading
  } catch (failure) {
    showFailure(failure)
    throw failure
  }
}

/** Actions that code outside the client calls by name. */
export const outsideActions = {
  // Commits after the request, so a failed one leaves the list as it was. The `start` that was
  // asked for decides what happens to the list: 0 replaces it, any other value appends.
  async activeAllQuestion({ commit }: AskContext, part: Part): Promise<Page<AskMessage>> {
    const found = await entriesIn(askBarAPI.activeAllQuestion, part)
    commit('SET_MESSAGE_ALL_QUESTION_LIST_DATAS', { datas: found.items, start: part.start })
    return found
  },
  async articlShare({ commit }: AskContext, part: Part): Promise<Page<AskMessage>> {
    const found = await entriesIn(askBarAPI.articlShareUrl, part)
    commit('SET_MESSAGE_ELSE_LIST_DATAS', { datas: found.items, start: part.start })
    return found
  },
  // Only returns the page; the state isn't touched.
  getTopicArticle: (_: AskContext, part: Part & { topicId: string }): Promise<Page<AskMessage>> =>
    entriesIn(askBarAPI.topicArticleShareUrl, part),

  // Their callers have shown the shared loader and expect these to hide it.
  getTopicHotQuestions: (
    { commit }: AskContext,
    params: { topicIds: string; type?: number; pageSize: number },
  ): Promise<AskQuestion[]> => read(askBarAPI.topicHotQuesUrl, params).finally(() => commit('UNMASK')),
  async getTopicSquareMenuDatas(
    { commit }: AskContext,
    params: { status: number; page: number; pageSize: number },
  ): Promise<void> {
    // `finally` commits 'UNMASK' after success and failure alike. After a failure the `await`
    // throws, so the next line is skipped and the former menu stays.
    const types = await read(askBarAPI.topicSquareTypeUrl, params).finally(() => commit('UNMASK'))
    commit('SET_TOPIC_MENU_LIST', rowsOf<TopicType>(types))
  },
  async getArticleDetail({ commit }: AskContext, businessId: string): Promise<void> {
    // The same request as `getJFPower`, which reports that a post was opened. Calling both for one
    // visit sends it twice.
    const opened = request(askBarAPI.articleDetailUrl, { method: 'post', params: { businessId } })
    commit('SET_ARTICLE_DETAL', (await opened.finally(() => commit('UNMASK'))).body)
  },

  // `id` is sent as `typeId`, and the rest of the part goes along unchanged. The rows are stored
  // as they arrive, without the `isAttention` that `getTopicSquareList` adds.
  async getTopicSquareListDatas(
    { commit }: AskContext,
    { id: typeId, ...part }: Part & { id: string },
  ): Promise<Page<AskTopic>> {
    const datas = await read(askBarAPI.topicSquareListUrl, { typeId, ...part })
    commit('ASK_SET_TOPIC_LIST', { datas, start: part.start })
    return datas
  },
  getTopicIsAttention: (_: AskContext, businessId: string): Promise<OwnMark> =>
    told(read(askBarAPI.topicSquareIsAttentionUrl, { businessId })),

  // `told` is on the outside, so a failure is shown after `whileBusy` has settled.
  askMyQeustionDetail: (_: AskContext, id: string): Promise<AskQuestion> =>
    told(whileBusy(() => read(pathWith(askBarAPI.questionDetailsUrl, { id })))),
  /** The member's own posts: one page, or those with the given ids. */
  askMyList: (
    _: AskContext,
    asked: { pageSize: number; [param: string]: unknown } | readonly string[],
  ): Promise<Page<AskQuestion>> =>
    whileBusy(async () =>
      'pageSize' in asked
        ? read(askBarAPI.myList, asked)
        : (await putForm(askBarAPI.myList, { ids: asked })).body,
    ),
  // Goes through `dispatch`, as 'getFileInfo' isn't an action of this module. Callers get the body
  // and not the response around it.
  getEnclosureFile: async ({ dispatch }: AskContext, id: string): Promise<FileRecord> =>
    (await dispatch('getFileInfo', id)).body,

  articleTopReply: interactionActions.topReply,
  /** `active` is the tab of an expert's page. Answers are on the first one. */
  discussExpertMessage: (
    context: AskContext,
    { active, id }: { active: number; id: string },
  ): Promise<{ result?: number }> =>
    active === 0
      ? interactionActions.deleteSomeOneMessageDiscuss(context, { id })
      : interactionActions.deleteSomeOneMessageQuestion(context, { id }),
}
