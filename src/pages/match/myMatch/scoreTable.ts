import type { ScoreDimension, ScoreOption, ScoreTableQuestion } from '@/api/match'

type Answers = Readonly<Record<string, string>>
interface Entry {
  id: string
  choose?: string
  questionAttrs?: ScoreOption[]
  /** Its number, as the table shows it. */
  place: string
}

/** Everything that can be answered: a matrix is answered row by row. */
const entriesOf = (dimensions: readonly ScoreDimension[]): Entry[] =>
  dimensions.flatMap(({ name, questions }) =>
    questions.flatMap((question: ScoreTableQuestion, index): Entry[] => {
      const place = [name, index + 1].filter(Boolean).join(' ')
      return (question.subs ?? [question]).map(entry => ({ ...entry, place }))
    }),
  )
const chosen = ({ id, questionAttrs }: Entry, answers: Answers) =>
  questionAttrs?.find(({ name }) => name === answers[id])

/** What the judge left the last time. */
export const answersOf = (dimensions: readonly ScoreDimension[]): Record<string, string> =>
  Object.fromEntries(entriesOf(dimensions).flatMap(({ id, choose }) => (choose ? [[id, choose]] : [])))

/** The first choice that has not been made. Essays may stay empty. */
export const openQuestion = (dimensions: readonly ScoreDimension[], answers: Answers) =>
  entriesOf(dimensions).find(entry => entry.questionAttrs && !chosen(entry, answers))

/** Points times 100. */
export const totalOf = (dimensions: readonly ScoreDimension[], answers: Answers) =>
  entriesOf(dimensions).reduce((sum, entry) => sum + (chosen(entry, answers)?.score ?? 0), 0)
