import {
  gameAPI,
  type GameItem,
  type GameLevel,
  type GameMember,
  type GameQuestion,
  type GameRankRow,
  type GameTurn,
} from '@/api/game'
import type { Page } from '@/api/records'
import { postJson, read } from '@/commons/http/client'

interface PageQuery {
  page: number
  pageSize: number
  type: number
}
/** An answer or a skip. It contains its question, so that a repeated request only counts once. */
interface Move {
  gameRecordId: string
  questionId: string
}

const actions = {
  getGameList: (_: unknown, query: PageQuery): Promise<Page<GameItem>> => read(gameAPI.gameList, query),
  gameEnter: (_: unknown, query: { gameId: string; order: number; type: number }): Promise<GameTurn> =>
    read(gameAPI.gameEnter, query),
  gameSectionList: (_: unknown, query: { gameId: string }): Promise<GameLevel[]> =>
    read(gameAPI.gameSectionList, query),
  postQuestion: async (_: unknown, move: Move & { answer: string }): Promise<GameTurn> =>
    (await postJson(gameAPI.postQuestion, move)).body,
  /** `count` is the number of questions that were skipped while the client was in the background. */
  skipQuestion: async (_: unknown, move: Move & { count: number }): Promise<GameTurn> =>
    (await postJson(gameAPI.skipQuestion, move)).body,
  gameReview: (
    _: unknown,
    query: { gameRecordId: string },
  ): Promise<{ paper?: { questions?: GameQuestion[]; questionNum: number } }> =>
    read(gameAPI.gameReview, query),

  /** The ranking of all games, or of the one with this `id`. */
  gameRank: (_: unknown, query: PageQuery & { id?: string }): Promise<Page<GameRankRow>> =>
    read(query.id ? gameAPI.gameSectionRank : gameAPI.gameRank, query),
  gameUserRank: (_: unknown, query: { type: number; id?: string }): Promise<GameRankRow> =>
    read(query.id ? gameAPI.userRank : gameAPI.userTotalRank, query),
  gameMemberInfo: (_: unknown): Promise<GameMember> => read(gameAPI.memberInfo),
}
export default actions
