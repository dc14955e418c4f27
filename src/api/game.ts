import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** The quiz game. */
export const gameAPI = service({
  gameList: 'exam/game/front/list' as Path<Page<GameItem>>,
  gameEnter: 'exam/game-section/front/enter' as Path<GameTurn>,
  gameSectionList: 'exam/game/front/section-list' as Path<GameLevel[]>,
  postQuestion: 'exam/game-section/front/next-question' as Path<never, GameTurn>,
  skipQuestion: 'exam/game-section/front/skip-question' as Path<never, GameTurn>,
  gameReview: 'exam/game-section/front/review' as Path<{
    paper?: { questions?: GameQuestion[]; questionNum: number }
  }>,
  gameRank: 'exam/game/front/rank-total' as Path<Page<GameRankRow>>,
  gameSectionRank: 'exam/game/front/rank-section' as Path<Page<GameRankRow>>,
  memberInfo: 'exam/game/front/member-info' as Path<GameMember>,
  userRank: 'exam/game/front/rank-section-current-user' as Path<GameRankRow>,
  userTotalRank: 'exam/game/front/rank-total-current-user' as Path<GameRankRow>,
})

/** 0 a practice game, whose questions follow each other; 1 one with levels. */
export type GameType = 0 | 1

export interface GameItem {
  id: string
  name: string
  coverPath?: string
  type: GameType
}

export interface GameLevel {
  id: string
  /** From 0. */
  order: number
  isPassed: boolean
  /** The one to pass next; where no level says so, the first that is not passed. */
  cur?: boolean
  /** Points that passing it brings. */
  integral: number
}

export interface GameOption {
  id: string
  name: string | number
  /** HTML; true or false: "1" and "0". */
  value: string
  /** Only once the game is over. */
  isChoose?: 0 | 1
  isRight?: 0 | 1
}

/** 1 single choice, 2 multiple choice, 3 true or false. */
export interface GameQuestion {
  id: string
  type: number
  content: string
  questionAttrCopys: GameOption[]
}

/** Where a running game stands. */
export interface GameTurn {
  gameRecordId: string
  /** The question to answer now; none when the game is over. */
  question?: GameQuestion
  /** From 1. */
  index: number
  questionNum: number
  /** Seconds for each question. */
  time: number
  rightNum: number
  points: number
  /** Of the answer that was just given. */
  isRight?: boolean
  /** Once it is over: 1 passed, 0 not. */
  status?: 0 | 1
}

export interface GameMember {
  experience: number
  headPortraitPath?: string
  fullName: string
}

export interface GameRankRow extends Ours<{ ranking: number }> {
  fullName: string
  headPortraitPath?: string
  experience: number
}

/** A level of the company's rule: what it takes, and how it looks. */
export interface GameLevelRule {
  exp: number | string
  name: string
  pic?: string
}
