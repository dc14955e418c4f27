/*
 * Loads popular topics into `hotTopicDatas`, either in one request or, for an area, by ids first
 * and names second. All ways end in the same mutation, which replaces the list, so the last answer
 * is the one shown.
 */
import { searchAPI, type HotTopic } from '@/api/search'
import { request } from '@/commons/http/client'
import type { Context } from '../types'
import type { SearchState } from './index'

type SearchContext = Context<SearchState>

/** The popular topics of an area: their ids are loaded first, then their names. */
const rankedBy =
  (path: string) =>
  async ({ dispatch }: SearchContext): Promise<{ id: string }[]> => {
    const { body } = await request<{ id: string }[]>(path)
    // Not awaited: the caller gets the ids at once and the names reach the state later. Because
    // nobody waits for this promise, it needs its own `catch`, and a failure leaves the earlier
    // topics in place.
    dispatch(
      'getHotTopicTrueDatas',
      body.map(({ id }) => id),
    ).catch(failure => console.log('hot topics:', failure))
    return body
  }

export const hotTopics = {
  async getHotTopicDatas(
    { commit }: SearchContext,
    params: { limit: number; organizationId?: string },
  ): Promise<HotTopic[]> {
    const { body } = await request(searchAPI.homeHotTopicDatas_URL, { params })
    commit('SEARCH_SET_HOT_TOPIC_DATAS', body)
    return body
  },
  async getHotTopicTrueDatas({ commit }: SearchContext, ids: string[]): Promise<HotTopic[]> {
    // The service takes one text, so ['3', '8'] is sent as "3,8".
    const params = { ids: ids.join(',') }
    const { body } = await request(searchAPI.homeHotTopicGetTrueDatas_URL, { params })
    commit('SEARCH_SET_HOT_TOPIC_DATAS', body)
    return body
  },
  getHotTopicCourseDatas: rankedBy(searchAPI.homeHotTopicCourseDatas_URL),
  getHotTopicSubjectDatas: rankedBy(searchAPI.homeHotTopicSubjectDatas_URL),
  getHotTopicKnowledgeDatas: rankedBy(searchAPI.homeHotTopicKnowledgeDatas_URL),
}
