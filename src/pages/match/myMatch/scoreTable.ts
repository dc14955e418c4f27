import type { ScoreDimension } from '@/api/match'
import { scoreEntries, type ScoreEntry } from '@/commons/items/scoreEntries'

type Answers = Readonly<Record<string, string>>

const chosen = ({ key, questionAttrs }: ScoreEntry, answers: Answers) =>
  questionAttrs?.find(({ name }) => name === answers[key])

/** What the judge left the last time. */
export const answersOf = (dimensions: readonly ScoreDimension[]): Record<string, string> =>
  Object.fromEntries(scoreEntries(dimensions).flatMap(({ key, choose }) => (choose ? [[key, choose]] : [])))

/** The first choice that has not been made. Essays may stay empty. */
export const openQuestion = (dimensions: readonly ScoreDimension[], answers: Answers) =>
  scoreEntries(dimensions).find(entry => entry.questionAttrs && !chosen(entry, answers))

/** Points times 100. */
export const totalOf = (dimensions: readonly ScoreDimension[], answers: Answers) =>
  scoreEntries(dimensions).reduce((sum, entry) => sum + (chosen(entry, answers)?.score ?? 0), 0)
