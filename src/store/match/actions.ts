/*
 * Sends the requests for competitions, their entries, sign-ups and marks. Most results go straight
 * back to the caller, and only the banners are committed to the store. Some actions return the
 * content and others the whole response, so check the return type before using a result.
 */
import { matchAPI, type MatchCard, type MatchDetail, type WorksCard, type WorksDetail } from '@/api/match'
import type { Page } from '@/api/records'
import { postForm, read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { rowsOf } from '@/commons/http/rowsOf'
import type { Context } from '../types'
import type { MatchState } from '.'

type MatchContext = Context<MatchState>
interface IndexQuery {
  page: number
  pageSize: number
  isRecommended: 1 | ''
}

const actions = {
  /** `name` searches by name. */
  matchIndexGetAll: (_: MatchContext, query: IndexQuery & { name?: string }): Promise<Page<MatchCard>> =>
    read(matchAPI.matchIndexAll, query),
  // Uses the same address as `getMatchWorks`, but filters by recommendation instead of by
  // competition.
  matchIndexGetWorksAndEssence: (_: MatchContext, query: IndexQuery): Promise<Page<WorksCard>> =>
    read(matchAPI.matchDetailWorks, query),
  // Resolves without a value: the pages find the banners in `matchIndexBannerDatas`.
  matchIndexGetBanner: async ({ commit }: MatchContext): Promise<void> =>
    commit('SET_MATCH_BANNERS', rowsOf(await read(matchAPI.matchIndexBanner))),

  getMatchDetail: (_: MatchContext, { id }: { id: string }): Promise<HttpResponse<MatchDetail>> =>
    request(pathWith(matchAPI.matchDetail, { id })),
  /** The entries of a competition, or of one of its stages and categories. */
  getMatchWorks: (
    _: MatchContext,
    query: {
      page: number
      pageSize: number
      competitionId?: string
      competitionProcessId?: string
      competitionTypeId?: string
      order?: string
    },
  ): Promise<Page<WorksCard>> => read(matchAPI.matchDetailWorks, query),
  // Returns a plain list, not a `Page` as `getMatchWorks` does, so there is nothing to page
  // through.
  getAwardWorks: (_: MatchContext, query: { competitionId: string }): Promise<WorksCard[]> =>
    read(matchAPI.matchAwardWorks, query),
  postMatchSignup: (_: MatchContext, form: { competitionId: string }): Promise<HttpResponse> =>
    postForm(matchAPI.matchSignup, form),
  getCancelMatchSignup: (_: MatchContext, form: { competitionId: string }): Promise<HttpResponse> =>
    postForm(matchAPI.matchCancelSignup, form),

  worksDeatil: (_: MatchContext, id: string): Promise<WorksDetail> => read(pathWith(matchAPI.works, { id })),
  /** The ids of an entry in the stages of its competition. Services return ids, records, or nothing. */
  async getProcessIds(_: MatchContext, worksId: string): Promise<string[]> {
    const entries = await read(matchAPI.matchProcessIds, { worksId })
    // Brings the forms to one list: `[{ id: "7" }, 8]` becomes `["7", "8"]`, and a reply that is
    // not an array becomes an empty list.
    return Array.isArray(entries)
      ? entries.map(entry => (typeof entry === 'object' ? entry.id : String(entry)))
      : []
  },
  /** Saves a judge's points, times 100. The pages expect the reason for a refusal in `data`. */
  juryMarkScore: async (
    _: MatchContext,
    form: { processWorksId: string; score: number; answers?: string },
  ): Promise<{ id: string }> => {
    // The form is sent as it comes, so the caller has to multiply: 8.5 points must arrive here as
    // 850.
    try {
      return (await postForm(matchAPI.juryMarkScore, form)).body
    } catch (failure) {
      // Copies the failure's own fields into a new object and adds `data`, so the original stays
      // unchanged. The body is found under both names, and what is thrown is a plain object, not
      // an `Error`.
      throw Object.assign({}, failure, { data: (failure as HttpResponse).body })
    }
  },
}
export default actions
