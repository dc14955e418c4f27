import type { SkipRule } from '@/api/surveys'
import { hasAnswer, questionTypes, type Question } from './paper'

const rules = { end: 1, jump: 2 } as const
const byOption = 1
const byQuestion = 2

/** What an answer says about the questions behind it. */
function ruleOf(question: Question): SkipRule | undefined {
  const { type, chosen, questionAttrs, dimensionQuestion } = question
  if (!hasAnswer(question)) return undefined
  if (dimensionQuestion?.skipMode === byQuestion) return dimensionQuestion
  return dimensionQuestion?.skipMode === byOption && type === questionTypes.single
    ? questionAttrs[chosen[0]!]
    : undefined
}

/** Where one tap answers a question, its answer may end the paper at once; else the member says when they are done. */
export const endsPaper = (question: Question) =>
  Number(ruleOf(question)?.skipRule) === rules.end &&
  question.type !== questionTypes.multiple &&
  question.rows.every(({ chosen }) => chosen !== undefined)

export interface Way {
  /** The questions that the answers so far lead past. */
  shown: Question[]
  /** Those that became required because an answer led to them. */
  required: ReadonlySet<string>
}

/** Follows the answers through a paper: some skip questions, some end it. */
export function followRules(questions: readonly Question[]): Way {
  const shown: Question[] = []
  const required = new Set<string>()
  for (let place = 0; place < questions.length; place++) {
    const question = questions[place]!
    shown.push(question)
    const rule = ruleOf(question)
    if (Number(rule?.skipRule) === rules.end) break
    if (Number(rule?.skipRule) !== rules.jump) continue
    const target = questions.findIndex(({ id }) => id === rule!.nextQuestionId)
    if (target > place) {
      required.add(questions[target]!.id)
      place = target - 1
    } else console.error('提示：请检查nextQuestionId设置是否正确')
  }
  return { shown, required }
}
