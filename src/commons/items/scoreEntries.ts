import type { ScoreDimension, ScoreMark, ScoreOption } from '../../api/match'

export interface ScoreEntry extends ScoreMark {
  /** The key of its answer. Questions have no ids, so it is their position in the table. */
  key: string
  questionAttrs?: ScoreOption[]
  /** Its number, as the table shows it. */
  place: string
}

export const entryKey = (...places: number[]) => places.join('-')

/** All questions of a score table; each row of a matrix is one. */
export const scoreEntries = (dimensions: readonly ScoreDimension[]): ScoreEntry[] =>
  dimensions.flatMap(({ name, questions }, part) =>
    questions.flatMap((question, index): ScoreEntry[] => {
      const place = [name, index + 1].filter(Boolean).join(' ')
      return question.subs
        ? question.subs.map((sub, row) => ({ ...sub, place, key: entryKey(part, index, row) }))
        : [{ ...question, place, key: entryKey(part, index) }]
    }),
  )
