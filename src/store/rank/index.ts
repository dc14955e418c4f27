import { rankAPI, type RankReply, type RankRow, type RankType } from '@/api/rank'
import { read, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { newestOnly } from '@/commons/utils/calls'
import { defineModule, type Callable } from '../types'

type ByType<T> = Partial<Record<RankType, T>>

export interface RankState {
  rankList: ByType<RankRow[]>
  /** The member's own place. */
  myrank: ByType<RankRow | null>
  /** A chosen row. */
  currentRank: ByType<RankRow>
}

interface RankQuery {
  type: RankType
  organizationId?: string
  dataRange?: number | string
  displayMode?: number | string
  /** The sub-site whose ranking it is. */
  businessHomeId?: string
  /** Asks even when the ranking is held. */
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

/** Addresses of sub-sites may carry the word instead of an id. */
const siteOf = (id?: string) => (id && id !== 'undefined' ? id : undefined)

/** How each service names the sub-site; the first spelling is theirs. */
const siteQuery = (type: RankType, id?: string) => {
  if (!id) return {}
  const isStudy = type === 'course' || type === 'time' || type === 'credit'
  return isStudy ? { audienceType: 1, bussinessId: id, branchFlag: 1 } : { businessHomeId: id, branchFlag: 1 }
}

/** Shorter study does not count. */
const leastSeconds = 60

function withoutGlances(reply: RankReply): RankReply {
  const studied = (rows: RankRow[]) => rows.filter(({ studyTime = 0 }) => studyTime > leastSeconds)
  return Array.isArray(reply) ? studied(reply) : { ...reply, data: studied(reply.data) }
}

/** What each held ranking answers. */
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

    // Only code outside the client calls what follows.
    GET_CURRENT_RANK: (state, { type, item }: { type: RankType; item: RankRow }) =>
      void (state.currentRank = { ...state.currentRank, [type]: item }),
  },
  actions: {
    /** Resolves with the response; with nothing where the ranking is held already. */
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
      // A bare list does not tell where the member stands.
      if (Array.isArray(items)) {
        read<RankRow | undefined>(ownPaths[type], params).then(
          rank => isNewest() && commit('GET_RANK_LIST', { type, items: { data: items, rank } }),
          error => console.log('own place:', error),
        )
      }
      endFn?.()
      return response
    },

    // Only code outside the client calls what follows.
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
