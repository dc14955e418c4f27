/*
 * Turns a paper's answers into a plain draft and writes such a draft back into the paper's
 * questions in place. Questions and rows are matched by id, options by index.
 */
import { clearAnswer, hasAnswer, type Paper, type Question } from './paper'
import { followRules } from './rules'

/** The draft of a survey's answers, by question. */
export type KeptAnswers = Record<
  string,
  Pick<Question, 'chosen' | 'text' | 'remark'> & { rows: Record<string, number | undefined> }
>

export const answersToKeep = ({ questions }: Paper): KeptAnswers =>
  Object.fromEntries(
    questions
      .filter(hasAnswer)
      .map(({ id, chosen, text, remark, rows }) => [
        id,
        { chosen, text, remark, rows: Object.fromEntries(rows.map(row => [row.id, row.chosen])) },
      ]),
  )

/** Restores the draft. Answers to questions or options that no longer exist are dropped. */
export function putBack({ questions }: Paper, kept: KeptAnswers = {}) {
  for (const question of questions) {
    const answer = kept[question.id]
    if (!answer) continue
    const { chosen, text, remark, rows } = answer
    // Indexes without an option are dropped: with three options left, [0, 3] becomes [0].
    Object.assign(question, {
      chosen: chosen.filter(optionIndex => question.questionAttrs[optionIndex]),
      text,
      remark,
    })
    // A row without a kept choice looks up -1, finds nothing and stays as it is.
    for (const row of question.rows) if (row.questionAttrs[rows[row.id] ?? -1]) row.chosen = rows[row.id]
  }
  // Must follow the loop, because the restored answers decide which questions are shown.
  const { shown } = followRules(questions)
  for (const question of questions) if (!shown.includes(question)) clearAnswer(question)
}
