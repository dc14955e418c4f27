import type { SkipRule } from '@/api/surveys'
import { hasAnswer, questionTypes, type Question } from './paper'

const rules = { end: 1, jump: 2 } as const
const byOption = 1
const byQuestion = 2

/** Which questions follow after this answer. */
function ruleOf(question: Question): SkipRule | undefined {
  const { type, chosen, questionAttrs, dimensionQuestion } = question
  if (!hasAnswer(question)) return undefined
  if (dimensionQuestion?.skipMode === byQuestion) return dimensionQuestion
  return dimensionQuestion?.skipMode === byOption && type === questionTypes.single
    ? questionAttrs[chosen[0]!]
    : undefined
}

/** Whether the survey can end directly after this answer. That needs a question that is answered by one tap. */
export const endsPaper = (question: Question) =>
  Number(ruleOf(question)?.skipRule) === rules.end &&
  question.type !== questionTypes.multiple &&
  question.rows.every(({ chosen }) => chosen !== undefined)

export interface Way {
  /** The questions that were not skipped. */
  shown: Question[]
  /** Questions that became required because of an answer. */
  required: ReadonlySet<string>
}

/** Applies the rules for skipping questions and for ending the survey. */
export function followRules(questions: readonly Question[]): Way {
  const shown: Question[] = []
  const required = new Set<string>()
  for (let questionIndex = 0; questionIndex < questions.length; questionIndex++) {
    const question = questions[questionIndex]!
    shown.push(question)
    const rule = ruleOf(question)
    if (Number(rule?.skipRule) === rules.end) break
    if (Number(rule?.skipRule) !== rules.jump) continue
    const target = questions.findIndex(({ id }) => id === rule!.nextQuestionId)
    if (target > questionIndex) {
      required.add(questions[target]!.id)
      questionIndex = target - 1
    } else console.error('提示：请检查nextQuestionId设置是否正确')
  }
  return { shown, required }
}
