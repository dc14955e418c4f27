/*
 * Loads the content of the home page's blocks and of the longer lists behind them, and hands it to
 * the home state through mutations. `fetchOf` builds most of the actions from a row: `ask`
 * requests the items, `keep` commits them, and two options control the counting for the first load
 * and the handling of errors. The list in `state.homeSortDatas` stands for the open page, so a
 * counted response that arrives after a change of page is neither stored nor counted. Custom
 * layouts and topic rankings pass their items through a second action.
 */
import {
  homeAPI,
  type Advert,
  type BranchSite,
  type CommunityItem,
  type LayoutItem,
  type Lecturer,
} from '@/api/home'
import type { NewsItem, RankedItem, StudyItem } from '@/api/home'
import type { Page } from '@/api/records'
import { read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { Context, RootState } from '../types'
import type { HomeState } from './state'
import { withSubjectTypes } from './subjectTypes'

type HomeContext = Context<HomeState>

/** How to load the items of a block, and where to store them. */
interface Row<P, R> {
  ask: (payload: P, context: HomeContext) => Promise<R>
  keep: (context: HomeContext, reply: R, payload: P) => void | Promise<void>
  /**
   * Whether this request is part of the page's first load, which ends when all such requests have ended. Lists behind
   * "more" are not.
   */
  counts?: (payload: P) => boolean
  /** Resolves to `undefined` after an error. */
  forgives?: boolean
}

/**
 * Turns a row into a store action. The caller gets the reply even if it came too late to be
 * stored.
 */
const fetchOf =
  <P, R>({ ask, keep, counts = () => true, forgives = false }: Row<P, R>) =>
  async (context: HomeContext, payload: P): Promise<R | undefined> => {
    const { state, commit } = context
    // Compared by reference later, so it has to be read before the request starts. A new list with
    // equal content also counts as another page.
    const page = state.homeSortDatas
    /** Another home page was opened meanwhile. Its blocks have the same positions, so this response must not be stored. */
    const isOvertaken = () => counts(payload) && state.homeSortDatas !== page
    try {
      const reply = await ask(payload, context)
      // Awaited, so that an error in `keep` reaches the `catch` below and the request only counts
      // as ended once its items are stored.
      if (!isOvertaken()) await keep(context, reply, payload)
      return reply
    } catch (error) {
      console.log('home block:', error)
      if (!forgives) throw error
      return undefined
    } finally {
      // Runs after errors too, so that a block that fails to load still counts as ended. A request
      // of a page that was left must not be counted for the page that is open now.
      if (counts(payload) && !isOvertaken()) commit('HOME_SUB_HOME_AJAX_COUNT')
    }
  }

/**
 * For lists outside the first load. Their responses are stored even after a change of page,
 * because `isOvertaken` only concerns requests that count.
 */
const never = () => false
/**
 * Undefined without a current user, so that callers can fall back with `??`.
 */
const rootOrganizationId = ({ sys }: RootState) => sys.settingData.currentUser?.rootOrganization.id

export interface CommunityPayload {
  moduleConfigId: string
  organizationId?: string
  page: number
  type?: number
  pageSize: number
}

/**
 * The community blocks differ only in path and mutation. After a failed request nothing is
 * committed, and the action resolves to undefined.
 */
const communityBlock = (
  path: string,
  mutation:
    | 'HOME_SET_HOME_KNOWLEDGE_ENJOY_LIST'
    | 'HOME_SET_HOME_KNOWLEDGE_CONTENT_LIST'
    | 'HOME_SET_HOME_KNOWLEDGE_CIRCLE_LIST',
) =>
  fetchOf<CommunityPayload, CommunityItem[]>({
    ask: payload => read(path, payload),
    keep: ({ commit }, reply) => {
      commit(mutation, reply)
    },
    forgives: true,
  })

interface LayoutPayload {
  moduleHomeConfigId: string
  size?: number
  appStyle?: string
  clientType: number
  /**
   * The block's position on the page; used for storing and not sent.
   */
  index: number
}

export interface RankPayload {
  regionCode?: string
  dataRange?: number
  /**
   * 0 asks for the ranking of the current user's root organization instead of `organization`.
   */
  dataSource?: number
  organization?: string
  index: number
  type?: string
}

interface Ranking {
  path: string
  /**
   * The number of items that `getHomeRank` asks for; `getHomeRankMore` gets its own from the
   * payload.
   */
  size: number
  /** The field with the last requested time range. */
  range: 'homeKnowledgeTime' | 'homeTopicTime' | 'homeQuestionTime'
}
const knowledge: Ranking = { path: homeAPI.homeHotKnowledge_URL, size: 3, range: 'homeKnowledgeTime' }
const topics: Ranking = { path: homeAPI.homeHotTopic_URL, size: 10, range: 'homeTopicTime' }
const questions: Ranking = { path: homeAPI.homeHotQuestion_URL, size: 5, range: 'homeQuestionTime' }
/** Rankings by region code: those of blocks, and those of the lists behind them. All other codes mean questions. */
const rankings: Record<string, Ranking> = { 'rank-knowledge': knowledge, 'rank-topic': topics }
/**
 * Topics have the code 'topic' here, whereas 'rank-topic' would fall through to questions.
 */
const fullRankings: Record<string, Ranking> = { 'rank-knowledge': knowledge, topic: topics }

export interface NewestPayload {
  /** 1 means the member's company; `organization` is then ignored. */
  companyType?: number
  organization?: string
  page: number
  pageSize: number
  /** 1 hottest, 2 newest. */
  orderBy?: number
  type?: string
  /**
   * Only sent with `orderBy` 1.
   */
  dataRange?: number
  homeConfigId?: string
  /**
   * Marks the list behind the block, which is stored separately and does not count for the first
   * load.
   */
  more?: boolean
  index: number
}

interface TopicPayload {
  id: string
  index: number
  page: number
  /** Part of the first load, which counts as one request when all `Dataslength` topics have ended. */
  init?: boolean
  Dataslength?: number
}

export const blockFetches = {
  getHomeAdvert: fetchOf<{ moduleHomeConfigId: string; clientType: number; type?: string }, Advert[]>({
    ask: ({ moduleHomeConfigId, clientType }) =>
      read(homeAPI.homeAdvertUrl, { moduleHomeConfigId, clientType }),
    // `type` is not sent and only selects the banner list. At most eight adverts are kept, so of
    // ten the last two are dropped.
    keep: ({ commit }, adverts, { type }) => {
      commit(
        type === 'big' ? 'HOME_SET_BIG_BANNER_DATAS' : 'HOME_SET_SMALL_BANNER_DATAS',
        adverts.slice(0, 8),
      )
    },
  }),

  getHomeTeacherBillBoard: fetchOf<
    { moduleHomeConfigId: string; size?: number; morePage?: boolean },
    Lecturer[]
  >({
    ask: ({ moduleHomeConfigId, size }) =>
      read(homeAPI.homeTeacherBillBoardUrl, { moduleHomeConfigId, size }),
    keep: ({ commit }, lecturers) => {
      // An empty reply such as null is stored as an empty list.
      commit('HOME_SET_TEACHER_BILLBORAD_DATAS', lecturers || [])
    },
    counts: ({ morePage }) => !morePage,
  }),

  getHomeLayoutDatas: fetchOf<LayoutPayload, LayoutItem[]>({
    ask: ({ moduleHomeConfigId, size, appStyle, clientType }) => {
      // A named style overrules `size`: 'layout-2' asks for 5 items and any other style for 4.
      // Without a style, `size` is sent as it is.
      const asked = appStyle ? (appStyle === 'layout-2' ? '5' : '4') : size
      return read(homeAPI.homeLayoutDatas, { moduleHomeConfigId, size: asked, clientType })
    },
    keep: async ({ dispatch }, data, parentParams) => {
      const isRefused = await dispatch('getHomeLayoutTrueDatas', {
        data,
        index: parentParams.index,
        parentParams,
      })
      // Rejects with the bare value `false`, which distinguishes a reply that is not a list from a
      // failed request. `fetchOf` passes it on, and the block still counts as ended.
      if (isRefused) throw false
    },
  }),

  /** Stores the items of a custom block at its position. Returns true if the block cannot be shown. */
  getHomeLayoutTrueDatas(
    { commit }: HomeContext,
    { data, index }: { data?: LayoutItem[]; index: number; parentParams: LayoutPayload },
  ): boolean {
    // Only a reply that is no array is refused; an empty array is stored like any other.
    if (!Array.isArray(data)) return true
    commit('HOME_SET_LAYOUT_DATAS', { index, datas: data })
    return false
  },

  getHomeRank: fetchOf<RankPayload, RankedItem[]>({
    async ask(
      { regionCode = '', dataRange, dataSource, organization, type },
      { state, rootState, commit, dispatch },
    ): Promise<RankedItem[]> {
      const { path, size, range } = rankings[regionCode] ?? questions
      // Committed before the request, so the stored range is the one last asked for, even if
      // loading fails.
      commit('HOME_SET_RANK_RANGE', { range, dataRange })
      // If the user's organization is unknown, this stays undefined and `organization` is sent
      // after all.
      const company = dataSource === 0 ? state.homeUserFirstDatas.currentUser?.rootOrganization.id : undefined
      const items = await read<RankedItem[]>(path, {
        size,
        type: dataRange,
        organizationId: company ?? organization,
      })
      // Follow records are only looked up for topics, for a logged-in member, and not for the list
      // behind the block.
      const isMarked = type !== 'more' && regionCode === 'rank-topic' && rootState.login.isLogin
      // Topics can also be shown without this.
      return isMarked ? dispatch('getTopicTrueDatas', items).catch(() => items) : items
    },
    keep: ({ commit }, items, { index, type }) => {
      if (type === 'more') commit('HOME_SET_MORE_HOT_DATAS', items)
      else commit('HOME_SET_HOT_DATAS', { index, datas: items })
    },
    counts: ({ type }) => type !== 'more',
  }),

  /** Adds the id of the member's follow record to each topic, or null. */
  async getTopicTrueDatas(_: HomeContext, items: RankedItem[]): Promise<RankedItem[]> {
    // Without topics there are no ids to ask for, so the request is skipped.
    if (!items.length) return []
    const hotTopics = items.map(({ id }) => id).join(',')
    const follows = await read(homeAPI.homeTopicTrueDatas, {
      hotTopics,
    })
    // Order and length stay the same. With topics a and b and one record whose `businessId` is b,
    // a gets null and b gets the id of that record.
    return items.map(topic => ({
      ...topic,
      followId: follows.find(({ businessId }) => businessId === topic.id)?.id ?? null,
    }))
  },

  getHomeRankMore: fetchOf<{ regionCode: string; size: number; dataRange?: number }, RankedItem[]>({
    ask: ({ regionCode, size, dataRange }, { state, rootState }) => {
      const { path } = fullRankings[regionCode] ?? questions
      // The current user's organization comes first; the one in the stored home data only serves
      // when there is none.
      const organizationId = rootOrganizationId(rootState) ?? state.homeUserFirstDatas.organization?.id
      return read(path, { organizationId, size, type: dataRange })
    },
    keep: ({ commit }, items) => {
      commit('HOME_SET_MORE_HOT_DATAS', items)
    },
    counts: never,
  }),

  getNew: fetchOf<{ size?: number; moduleHomeConfigId: string; organization?: string }, NewsItem[]>({
    // For a logged-in member the selected organization is sent and `organization` from the payload
    // is ignored.
    ask: ({ size, moduleHomeConfigId, organization }, { state, rootState }) =>
      read(homeAPI.homeNew_URL, {
        organizationId: rootState.login.isLogin ? state.homeSelectCompony : organization,
        size,
        moduleConfigId: moduleHomeConfigId,
      }),
    keep: ({ commit }, datas, { moduleHomeConfigId }) => {
      commit('HOME_SET_NEW_DATAS', { moduleId: moduleHomeConfigId, datas })
    },
  }),

  getNewMore: fetchOf<
    { moduleHomeConfigId: string; size: number; page: number; type?: number },
    Page<NewsItem>
  >({
    ask: ({ moduleHomeConfigId, size, page }) =>
      read(homeAPI.homeNewMore_URL, { moduleHomeConfigId, pageSize: size, page }),
    // `type` is not part of the request; it only decides which of two lists receives the items.
    keep: ({ commit }, { items }, { type }) => {
      commit(type === 1 ? 'HOME_SET_MORE_NEW_DATAS' : 'HOME_SET_MORE_NEW_DATAS_DETAILS', items)
    },
    counts: never,
  }),

  getBranchShow: fetchOf<{ moduleHomeConfigId: string; clientType: number; size?: number }, BranchSite[]>({
    ask: ({ moduleHomeConfigId, clientType, size }) =>
      read(homeAPI.homeBranchShow_URL, { orgHomeConfigId: moduleHomeConfigId, clientType, size }),
    keep: ({ commit }, sites) => {
      commit('HOME_SET_HOME_BRANCH_SHOW_LIST', sites)
    },
    forgives: true,
  }),

  getMoreBranchShow: fetchOf<
    { orgHomeConfigId: string; clientType: number; page: number; pageSize: number },
    Page<BranchSite>
  >({
    ask: payload => read(homeAPI.homeMoreBranchShow_URL, payload),
    // `init` is true for page 1 only, which tells the start of a list from its continuation.
    keep: ({ commit }, { items }, { page }) => {
      commit('HOME_SET_HOME_MORE_BRANCH_SHOW_DATAS', { init: page === 1, datas: items })
    },
    counts: never,
    forgives: true,
  }),

  getKnowledgeEnjoy: communityBlock(homeAPI.homeKnowledgeEnjoy_URL, 'HOME_SET_HOME_KNOWLEDGE_ENJOY_LIST'),
  getKnowledgeContent: communityBlock(
    homeAPI.homeKnowledgeContent_URL,
    'HOME_SET_HOME_KNOWLEDGE_CONTENT_LIST',
  ),
  getKnowledgeCircle: communityBlock(homeAPI.homeKnowledgeCircle_URL, 'HOME_SET_HOME_KNOWLEDGE_CIRCLE_LIST'),

  getNewestOrHottest: fetchOf<NewestPayload, StudyItem[]>({
    ask: async (
      { companyType, organization, page, pageSize, orderBy, type, dataRange, homeConfigId },
      { rootState },
    ) => {
      // `companyType` 1 needs a login and a known user; otherwise `organization` is sent.
      const company = companyType === 1 && rootState.login.isLogin ? rootOrganizationId(rootState) : undefined
      const items = await read(homeAPI.homeNewestOrHottest, {
        organizationId: company ?? organization,
        page,
        pageSize,
        orderBy,
        type,
        ...(orderBy === 1 && { dataRange }),
        ...(homeConfigId && { homeConfigId }),
      })
      return withSubjectTypes(items)
    },
    keep: ({ commit }, datas, { more, index, page }) => {
      if (more) commit('HOME_MORE_COURSE_AND_SUBJECT', { init: page === 1, datas })
      else commit('HOME_HOT_NEW_COURSE_AND_SUBJECT', { index, datas })
    },
    counts: ({ more }) => !more,
  }),

  getHomeGuessYouLikeDatas: fetchOf<void, StudyItem[]>({
    ask: (_, { rootState }) => {
      const memberId = rootState.sys.settingData.currentUser?.id
      // An error becomes an empty list here, so the block is stored as empty and the caller gets
      // an array, unlike with `forgives`.
      return read(homeAPI.homeGuessYouLike_URL, { memberId }).catch(() => [])
    },
    keep: ({ commit }, items) => {
      // Drops empty entries from the stored list; the reply that the caller receives still
      // contains them.
      commit('HOME_SET_GUESS_YOU_LIKE_DATAS', items.filter(Boolean))
    },
  }),

  // Written without `fetchOf`, because the topics of a first load count together as one request.
  // Errors are logged and not passed on, so a failed topic also counts as ended.
  async getHomeGuessYouLikeTopicDatas(
    { commit, state }: HomeContext,
    { id, index, page, init, Dataslength }: TopicPayload,
  ): Promise<void> {
    commit('MASK')
    try {
      const datas = await read(pathWith(homeAPI.homeGuessYouLickTopic_URL, { id }), {})
      commit('HOME_SET_GUESS_YOU_LIKE_TOPIC_DATAS', { index, datas, page })
    } catch (error) {
      console.log('home block:', error)
    } finally {
      // Stands in `finally` so that each `MASK` is followed by its `UNMASK`, even after an error.
      commit('UNMASK')
      if (init) {
        commit('HOME_GUESS_TOPIC_ENDED')
        // With `Dataslength` 3, only the request that finds the counter at 3 reports the group as
        // ended.
        if (state.guessTopicsEnded === Dataslength) commit('HOME_SUB_HOME_AJAX_COUNT')
      }
    }
  },
}
