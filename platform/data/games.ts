/*
 * Assembles three games from the exam papers and gives members some earlier earnings. Questions
 * are filtered to playable types, then cut into levels; they are the exams' own objects, so their
 * ids are the same in both places.
 */
import type { GameType } from '../../src/api/game'
import { Table } from '../core/table'
import { hundredQuestions } from './exams/hundredQuestions'
import { dataPaper, safetyPaper } from './exams/papers'
import type { AuthoredQuestion } from './exams/questions'
import { spread } from './items'
import { members } from './members'

export interface GameRecord {
  id: string
  name: string
  coverPath: string
  type: GameType
  /** The questions of each level; a practice game has one. */
  levels: AuthoredQuestion[][]
}

/**
 * Keeps single choice, multiple choice and true-or-false, types 1 to 3; blanks, essays, reading
 * and sorting have higher numbers.
 */
const playable = (questions: readonly AuthoredQuestion[]) => questions.filter(({ type }) => type <= 3)
/**
 * With a size of 4, level index 2 takes questions 8 to 11. If the questions run out, the last
 * levels are short or empty.
 */
const inLevels = (questions: readonly AuthoredQuestion[], size: number, count: number) =>
  Array.from({ length: count }, (_, level) => questions.slice(level * size, (level + 1) * size))

/**
 * All hundred product questions are playable, four to a product. Places 40 to 44 are thus the
 * eleventh product and the first question on the twelfth, and twelve levels of four cover the
 * first twelve products.
 */
const games: GameRecord[] = [
  {
    id: 'game-01',
    name: '安全知识快问快答',
    coverPath: '/media/covers/exam-01.webp',
    type: 0,
    levels: [playable([...safetyPaper, ...dataPaper]).slice(0, 10)],
  },
  {
    id: 'game-02',
    name: '产品达人五连答',
    coverPath: '/media/covers/exam-02.webp',
    type: 0,
    levels: [playable(hundredQuestions).slice(40, 45)],
  },
  {
    id: 'game-03',
    name: '产品知识大闯关',
    coverPath: '/media/covers/exam-03.webp',
    type: 1,
    levels: inLevels(playable(hundredQuestions), 4, 12),
  },
]

/** One go at a game or a level. */
export interface GamePlay {
  id: string
  memberId: string
  gameId: string
  order: number
  answers: { questionId: string; answer: string; isRight: boolean }[]
}

/** What a member has earned in a game. */
export interface GameEarning {
  id: string
  memberId: string
  gameId: string
  experience: number
  passed: number[]
}

/** Colleagues have played before; the demo's member has 150 points. */
const earlier = (): GameEarning[] =>
  members.slice(0, 30).flatMap(({ id: memberId }, person) =>
    (person ? ['game-01', 'game-03'] : ['game-01']).map(gameId => ({
      id: `earning-${memberId}-${gameId}`,
      memberId,
      gameId,
      experience: person ? spread(`${memberId} ${gameId}`, 2, 40) * 10 : 150,
      passed: [],
    })),
  )

/**
 * Each call makes new tables and new earnings. The first member has one game with 150 points, the
 * other seeded members two games each.
 */
export const createGames = () => ({
  games: new Table<GameRecord>('game', games),
  plays: new Table<GamePlay>('game-play'),
  earnings: new Table<GameEarning>('earning', earlier()),
  /** For each question. */
  seconds: 10,
})
