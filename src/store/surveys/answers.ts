import type { SurveyAnswerForm } from '@/api/surveys'
import { validators } from '@/commons/formats/validators'
import { t } from '@/commons/texts/i18n'
import { canBeAnswered, hasAnswer, questionTypes, takesRemark, type Paper, type Question } from './paper'
import { followRules } from './rules'

/** What keeps a paper from being sent, and the question in which it lies. */
export interface Problem {
  question: Question
  message: string
}

/** The first thing that is wrong with the answers. A question without a view cannot be wrong. */
export function problemIn(paper: Paper): Problem | undefined {
  const { shown, required } = followRules(paper.questions)
  const answerable = shown.filter(canBeAnswered)
  const missing = answerable.find(
    question => (question.required || required.has(question.id)) && !hasAnswer(question),
  )
  if (missing) return { question: missing, message: t('lkh.1065779') }
  const tooFew = answerable.find(
    ({ type, chosen, minChoice = 0 }) =>
      type === questionTypes.multiple && chosen.length > 0 && chosen.length < minChoice,
  )
  if (tooFew) return { question: tooFew, message: t('lkh.1065780') }
  const { checkEmoji } = validators
  const pictured = answerable.find(
    question => !checkEmoji.test(question.text) || !checkEmoji.test(remarkOf(paper, question)),
  )
  return pictured && { question: pictured, message: checkEmoji.message }
}

export const missingIn = ({ questions }: Paper) =>
  followRules(questions).shown.filter(question => canBeAnswered(question) && !hasAnswer(question)).length

interface Receiver {
  /** A training class's own survey. */
  isOfClass?: boolean
  /** The record that takes the answers about one lecturer. */
  recordId?: string
}

/** What is sent of a remark: one that is no longer asked for stays with the member. */
const remarkOf = (paper: Paper, question: Question) => (takesRemark(paper, question) ? question.remark : '')

/** A question's answer as one value; an empty text where there is none. */
function answerOf({ namesPlaces }: Paper, { type, questionAttrs, chosen, text }: Question) {
  if (type === questionTypes.single) return (namesPlaces ? chosen[0] : questionAttrs[chosen[0]!]?.name) ?? ''
  return type === questionTypes.multiple ? chosen.map(place => questionAttrs[place]!.name).join() : text
}

/** A question's answer in the form that the server knows for it. */
function formsOf(paper: Paper, question: Question, { isOfClass, recordId }: Receiver): SurveyAnswerForm[] {
  const { id: questionId, type, questionAttrs, chosen, rows } = question
  const researchRecordId = recordId ?? question.dimensionId
  if (type === questionTypes.ratings)
    return rows.map(row => {
      const option = row.questionAttrs[row.chosen ?? -1]
      return {
        questionId: row.id,
        parentId: questionId,
        answer: option?.name ?? '',
        score: option?.score ?? 0,
        type,
        researchRecordId,
      }
    })

  const remark = remarkOf(paper, question)
  const answer = answerOf(paper, question)
  const isSingle = type === questionTypes.single
  if (!isOfClass && !(paper.survey.type === 3 && isSingle))
    return [{ questionId, answer, type, remark, researchRecordId }]
  const score = (isSingle && questionAttrs[chosen[0]!]?.score) || 0
  return [{ questionId, answer, remark, score, researchRecordId }]
}

/** What is sent of a paper: the questions that the answers lead past. */
export const answerForms = (paper: Paper, receiver: Receiver = {}) =>
  followRules(paper.questions).shown.flatMap(question => formsOf(paper, question, receiver))
