/*
 * Loads what the Q&A pages show: feeds, posts with their answers, topics, experts and the member's
 * own counts. An action picks a path, renames parameters where the platform expects other names,
 * and brings the rows into a common shape with the helpers at the top. Paged lists are only
 * returned, so the caller has to keep them. Topic types, the expert strips, the open topic, tags
 * and related questions are committed as well. `abortSearch` is shared by all calls of
 * `getTotalTags` and lives outside the state.
 */
import {
  askBarAPI,
  askExpertAPI,
  type AnswerRow,
  type AskDiscuss,
  type AskExpert,
  type AskMember,
  type AskMessage,
  type AskQuestion,
  type AskTopic,
  type FeedEntry,
  type GroomedExpert,
  type ListedExpert,
  type OwnExpert,
  type PostRow,
  type TopicEntry,
  type TopicName,
  type TopicType,
} from '@/api/askBar'
import type { Page } from '@/api/records'
import type { Path } from '@/api/service'
import { systemAPI } from '@/api/system'
import { http, read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { allRows, rowsOf } from '@/commons/http/rowsOf'
import type { HttpResponse } from '@/commons/http/response'
import type { Context } from '../types'
import { entriesOfAnswers, entriesOfPosts } from './entries'
import type { AskState } from './state'

type AskContext = Context<AskState>

/** A part of a list. */
export interface Part {
  /**
   * Counts rows, not pages: with 20 rows at a time, the second part starts at 20.
   */
  start: number
  /**
   * `entriesIn` turns this into `pageSize`. Actions that hand the part straight to `read` send it
   * under its own name.
   */
  size?: number
  pageSize?: number
}

/**
 * Looks at the answer if the entry has one, else at the question. An answer that wasn't reported
 * is therefore shown even if its question was.
 */
const isHidden = ({ question, discuss }: AskMessage) => (discuss ?? question).accuseStatus === 1

/** The entries of a feed without reported ones. `sent` is the number of rows that the platform has returned. */
export async function entriesIn(
  path: Path<Page<FeedEntry | TopicEntry>>,
  { size, pageSize = size, ...rest }: Part,
): Promise<Page<AskMessage> & { sent: number }> {
  // `size` is only the fallback for `pageSize` and isn't sent itself: { start: 20, size: 10 } is
  // sent as { start: 20, pageSize: 10 }. An answer without `items` counts as an empty list.
  const { items = [], recordCount } = await read(path, { ...rest, pageSize })
  // Fills in a missing or null follow and like, so that other code can read their `id` without a
  // check. The edits in listEdits.ts change a follow only where the entry has an `attention`
  // field, so it must exist even if nobody follows yet.
  const entries = items.map(entry => ({
    ...entry,
    attention: entry.attention ?? { id: null },
    praise: entry.praise ?? { id: null },
  }))
  // `sent` is counted before the filter, because the next part begins after all rows that the
  // platform returned. If 2 of 20 rows are reported, `items` has 18 and `sent` is 20; going on
  // from 18 would load two rows again.
  return { items: entries.filter(entry => !isHidden(entry)), recordCount, sent: items.length }
}

/** An expert's public texts were all approved. Their rows don't say so. */
const passed = <T extends PostRow | AnswerRow>({ items, recordCount }: Page<T>): Page<T> => ({
  items: items.map(row => ({ ...row, auditStatus: 1 })),
  recordCount,
})

/**
 * A topic counts as followed if its follow has an id. A missing `attention` and one with the id
 * null both give false. The topics are copied, not changed.
 */
const withFollow = (topics: AskTopic[]) =>
  topics.map(topic => ({ ...topic, isAttention: Boolean(topic.attention?.id) }))
/**
 * Common to the topic square, the followed topics and the search, so that their rows all carry
 * `isAttention`.
 */
async function topicPage(path: Path<Page<AskTopic>>, params: object): Promise<Page<AskTopic>> {
  const { items = [], recordCount } = await read(path, params)
  return { items: withFollow(items), recordCount }
}

/** Loads all of them, as each is a tab. */
const readTopicTypes = () =>
  allRows<TopicType>(page => read(askBarAPI.topicSquareTypeUrl, { status: 1, page, pageSize: 20 }))

/** Aborts the running search for topics when a newer one starts. */
let abortSearch = () => {}

export const readingActions = {
  allDynamic: (_: AskContext, part: Part): Promise<Page<AskMessage>> =>
    entriesIn(askBarAPI.allDynamicUrl, part),
  /** The platform returns no total for this feed, only the size of the page: a full page means that there may be more. */
  async relateToMe(_: AskContext, part: Part & { size: number }): Promise<Page<AskMessage>> {
    const { items, sent } = await entriesIn(askBarAPI.relateToMeUrl, part)
    // Adds one to the rows seen so far if the page was full. With start 20 and size 10, ten rows
    // give 31, so there seems to be more, and four rows give 24, which is the end. It has to be
    // `sent`: a full page with one hidden entry has only nine items and would look like the last.
    return { items, recordCount: part.start + sent + Number(sent === part.size) }
  },
  getTopicTrend: (_: AskContext, part: Part & { topicId: string }): Promise<Page<AskMessage>> =>
    entriesIn(askBarAPI.topicTrendUrl, part),
  getTopicWaitReply: async (_: AskContext, part: Part & { topicId: string }): Promise<Page<AskMessage>> =>
    entriesOfPosts(await read(askBarAPI.topicWaitReplyUrl, part)),
  /** `id` is the expert's member id. */
  getExpertActive: async (_: AskContext, { id, ...part }: Part & { id: string }): Promise<Page<AskMessage>> =>
    entriesOfAnswers(passed(await read(askExpertAPI.discuss, { ...part, expertMemberId: id }))),
  // `passed` runs first because it sets the status on the rows themselves, from which
  // `entriesOfPosts` then makes the entries. `id` is taken out of the part and sent as
  // `expertMemberId`.
  getExpertArticles: async (
    _: AskContext,
    { id, ...part }: Part & { id: string },
  ): Promise<Page<AskMessage>> =>
    entriesOfPosts(passed(await read(askExpertAPI.articles, { ...part, expertMemberId: id }))),

  getQuestionDetailsUrl: (_: AskContext, { id }: { id: string }): Promise<AskQuestion> =>
    read(pathWith(askBarAPI.questionDetailsUrl, { id })),
  // Goes by page number where the feeds go by `start`. The id is sent as `questionId`.
  getQuestionReplyUrl: (
    _: AskContext,
    { id, ...page }: { id: string; page: number; pageSize: number },
  ): Promise<Page<AskDiscuss>> => read(askBarAPI.questionReplyUrl, { questionId: id, ...page }),
  getReplyDatas: (_: AskContext, { id }: { id: string }): Promise<AskDiscuss> =>
    read(pathWith(askBarAPI.getReplyDatasUrl, { id })),
  getDiscussDatasUrl: (_: AskContext, part: Part & { discussId: string }): Promise<Page<AskDiscuss>> =>
    read(askBarAPI.discussDatasUrl, part),

  async getTopicSquareType({ commit }: AskContext): Promise<TopicType[]> {
    // Waits for all pages before the commit, so the state doesn't hold half of the types. If a
    // page fails, the former types stay.
    const types = await readTopicTypes()
    commit('SET_TOPICSQUARE_TYPE', types)
    return types
  },
  getTopicSquareList: (_: AskContext, { id, ...part }: Part & { id: string }): Promise<Page<AskTopic>> =>
    topicPage(askBarAPI.topicSquareListUrl, { typeId: id, ...part }),
  getMyAttentionTopic: (
    _: AskContext,
    { id, ...page }: { id: string; page: number; pageSize: number; timeOrder: 'desc' },
  ): Promise<Page<AskTopic>> => topicPage(askBarAPI.myTopics, { typeId: id, ...page }),
  searchTopic: (
    _: AskContext,
    params: { name: string; page: number; pageSize: number },
  ): Promise<Page<AskTopic>> => topicPage(askBarAPI.topicSquareSearchUrl, params),
  async getTopicSquareDetail({ commit }: AskContext, id: string): Promise<AskTopic> {
    const topic = await read(pathWith(askBarAPI.topicSquareDetailUrl, { id }))
    commit('SET_TOPICSQUARE_DETAIL', topic)
    return topic
  },
  // Hands on the rows as they arrive; unlike those from `topicPage`, they get no `isAttention`
  // here.
  getGroomTopicNumberUrl: (
    _: AskContext,
    params: { page: number; pageSize: number; random?: number },
  ): Promise<Page<AskTopic>> => read(askBarAPI.groomTopicNumberUrl, params),
  getGroomExpertNumberUrl: (
    _: AskContext,
    params: { limit: number; random?: number },
  ): Promise<GroomedExpert[]> => read(askBarAPI.groomExpertNumberUrl, params),

  // Loads the strip from its beginning each time: a `start` in the part is ignored, and the result
  // replaces the former strip. `followExpert` does the same with another path and field.
  async activeExpert({ commit }: AskContext, { size }: Part): Promise<AskExpert[]> {
    const items = rowsOf(await read(askExpertAPI.strip, { start: 0, pageSize: size }))
    commit('SET_HOT_ALL_TOPIC_DATAS', items)
    return items
  },
  async followExpert({ commit }: AskContext, { size }: Part): Promise<AskExpert[]> {
    const items = rowsOf(await read(askExpertAPI.followedStrip, { start: 0, pageSize: size }))
    commit('SET_HOT_ELSE_TOPIC_DATAS', items)
    return items
  },
  getExpertList: (_: AskContext, part: Part & { topicType: string }): Promise<Page<ListedExpert>> =>
    read(askExpertAPI.list, part),
  // Reads the same types as `getTopicSquareType` but stores them in a field of their own. The
  // count equals the number of rows, as all of them are loaded, so a caller that pages through the
  // result finds no further page.
  async getFrontPageExpert({ commit }: AskContext): Promise<Page<TopicType>> {
    const items = await readTopicTypes()
    commit('SET_EXPERT_MENU_LIST', items)
    return { items, recordCount: items.length }
  },
  /** The member's own record as an expert; the body is empty if they are none. */
  isExpertFn: (_: AskContext): Promise<HttpResponse<OwnExpert | ''>> => request(askExpertAPI.own),
  getSubscribeSummary: (
    _: AskContext,
    params: { type: 2; rootOrgId?: string },
  ): Promise<{ content?: string; attachId?: string; attachName?: string }> =>
    read(askExpertAPI.notes, params),

  async getUserAskMessageDatas({ state }: AskContext): Promise<AskState['askUserAskMessage']> {
    // Picks the two counts and leaves out whatever else the answer holds. Until this has run, both
    // are 999, so that nothing is offered too early.
    const { expertCount, topicCount } = await read(askBarAPI.followCounts)
    return (state.askUserAskMessage = { expertCount, topicCount })
  },

  async relateQuestionQuery({ commit }: AskContext, title: string): Promise<void> {
    // An empty title empties the suggestions without a request.
    commit('SET_RELATE_QUESTION', title ? await read(askBarAPI.relateQuestion, { title }) : [])
  },
  async getTotalTags(
    { commit }: AskContext,
    { typeId = '', topicName = '' }: { typeId?: string; topicName?: string },
  ): Promise<TopicName[]> {
    // Must come before the new request. Otherwise a slow answer to an older search could arrive
    // last and overwrite the newer tags. On the first call this is the empty function from above.
    abortSearch()
    // Keeps the `abort` of the request that is about to start, for the next call to use. It is
    // called later without its object, so it must not rely on `this`.
    const before = ({ abort }: { abort(): void }) => (abortSearch = abort)
    const { body } = await http.get<TopicName[]>(askBarAPI.articleTotalTags, {
      params: { typeId, topicName },
      before,
    })
    commit('SET_ARTICLE_TAG_LIST', body)
    return body
  },

  getRewardList: (_: AskContext, params: { businessId: string }): Promise<AskMember[]> =>
    read(systemAPI.getRewardList, params),
  /** Whether the member has already rewarded the post. */
  isReward: (_: AskContext, params: { businessId: string }): Promise<boolean> =>
    read(systemAPI.isReward, params),
}
