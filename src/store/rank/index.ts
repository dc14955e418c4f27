import { rankAPI, type RankReply, type RankRow, type RankType } from '@/api/rank'
import { read, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { newestOnly } from '@/commons/utils/calls'
import { defineModule, type Callable } from '../types'

type ByType<T> = Partial<Record<RankType, T>>

export interface RankState {
  rankList: ByType<RankRow[]>
  /** The member's own position. */
  myrank: ByType<RankRow | null>
  /** The selected row. */
  currentRank: ByType<RankRow>
}

interface RankQuery {
  type: RankType
  organizationId?: string
  dataRange?: number | string
  displayMode?: number | string
  /** The sub-site of the ranking. */
  businessHomeId?: string
  /** Loads the ranking again even if it is cached. */
  refresh?: boolean
  endFn?: () => void
}

const paths: Record<RankType, string> = {
  course: rankAPI.rankCourseUrl,
  time: rankAPI.rankStudyTimeUrl,
  integral: rankAPI.rankIntegralUrl,
  hour: rankAPI.rankCourseHour,
  credit: rankAPI.rankCredit,
}

const ownPaths: Record<RankType, string> = {
  course: rankAPI.getCourseUrl,
  time: rankAPI.getStudyTimeUrl,
  integral: rankAPI.getIntegralUrl,
  hour: rankAPI.getHourUrl,
  credit: rankAPI.getCreditUrl,
}

/** Addresses of sub-sites may contain the text "undefined" instead of an id. */
const siteOf = (id?: string) => (id && id !== 'undefined' ? id : undefined)

/** Each service has another name for the sub-site. The misspelt one is the service's. */
const siteQuery = (type: RankType, id?: string) => {
  if (!id) return {}
  const isStudy = type === 'course' || type === 'time' || type === 'credit'
  return isStudy ? { audienceType: 1, bussinessId: id, branchFlag: 1 } : { businessHomeId: id, branchFlag: 1 }
}

/** Less study than this does not count. */
const leastSeconds = 60

function withoutGlances(reply: RankReply): RankReply {
  const studied = (rows: RankRow[]) => rows.filter(({ studyTime = 0 }) => studyTime > leastSeconds)
  return Array.isArray(reply) ? studied(reply) : { ...reply, data: studied(reply.data) }
}

/** The query of each cached ranking. */
const held: ByType<string> = {}
const questions: ByType<ReturnType<typeof newestOnly>> = {}

/** The company's rankings. */
const rank = defineModule({
  state: (): RankState => ({ rankList: {}, myrank: {}, currentRank: {} }),
  mutations: {
    GET_RANK_LIST(state, { type, items = [] }: { type: RankType | 'clear'; items?: RankReply }) {
      if (type === 'clear') {
        Object.assign(state, { rankList: {}, myrank: {}, currentRank: {} })
        return
      }
      const { data, rank: own = null } = Array.isArray(items) ? { data: items } : items
      state.rankList = { ...state.rankList, [type]: data }
      state.myrank = { ...state.myrank, [type]: own }
    },

    // The following mutations are only used by code outside the client.
    GET_CURRENT_RANK: (state, { type, item }: { type: RankType; item: RankRow }) =>
      void (state.currentRank = { ...state.currentRank, [type]: item }),
  },
  actions: {
    /** Returns the response, or `undefined` if the ranking is cached. */
    async getRankList(
      { state, commit },
      { type, organizationId, dataRange, refresh, endFn, displayMode, businessHomeId }: RankQuery,
    ): Promise<HttpResponse<RankReply> | undefined> {
      const site = siteOf(businessHomeId)
      const question = JSON.stringify([organizationId, dataRange, displayMode, site])
      const isNewest = (questions[type] ??= newestOnly()).begin()
      if (!refresh && held[type] === question && state.rankList[type]?.length) return undefined
      const params = { organizationId, type: dataRange, displayMode, ...siteQuery(type, site) }
      const response = await request<RankReply>(paths[type], { params: { size: 100, ...params } })
      const items = type === 'time' ? withoutGlances(response.body) : response.body
      if (isNewest()) {
        held[type] = question
        commit('GET_RANK_LIST', { type, items })
      }
      // A plain array does not contain the member's own position.
      if (Array.isArray(items)) {
        read<RankRow | undefined>(ownPaths[type], params).then(
          rank => isNewest() && commit('GET_RANK_LIST', { type, items: { data: items, rank } }),
          error => console.log('own place:', error),
        )
      }
      endFn?.()
      return response
    },

    // The following actions are only used by code outside the client.
    clearList: ({ commit }): void => commit('GET_RANK_LIST', { type: 'clear' }),
  },
})
export default rank

declare module '../types' {
  interface RootState {
    rank: RankState
  }
  interface Mutations extends Callable<typeof rank.mutations> {}
  interface Actions extends Callable<typeof rank.actions> {}
}
