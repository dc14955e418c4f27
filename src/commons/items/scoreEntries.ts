import type { ScoreDimension, ScoreMark, ScoreOption } from '../../api/match'

export interface ScoreEntry extends ScoreMark {
  /** Where it stands in the table, as questions have no ids: the key of its answer. */
  key: string
  questionAttrs?: ScoreOption[]
  /** Its number, as the table shows it. */
  place: string
}

export const entryKey = (...places: number[]) => places.join('-')

/** Everything in a score table that can be answered: a matrix is answered row by row. */
export const scoreEntries = (dimensions: readonly ScoreDimension[]): ScoreEntry[] =>
  dimensions.flatMap(({ name, questions }, part) =>
    questions.flatMap((question, index): ScoreEntry[] => {
      const place = [name, index + 1].filter(Boolean).join(' ')
      return question.subs
        ? question.subs.map((sub, row) => ({ ...sub, place, key: entryKey(part, index, row) }))
        : [{ ...question, place, key: entryKey(part, index) }]
    }),
  )
