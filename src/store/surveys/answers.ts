import type { SurveyAnswerForm } from '@/api/surveys'
import { validators } from '@/commons/formats/validators'
import { t } from '@/commons/texts/i18n'
import { canBeAnswered, hasAnswer, questionTypes, takesRemark, type Paper, type Question } from './paper'
import { followRules } from './rules'

/** Why a survey cannot be sent, and the question to correct. */
export interface Problem {
  question: Question
  message: string
}

/** The first problem in the answers. Questions of unknown types are ignored. */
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
  /** Whether it is a training class's own survey. */
  isOfClass?: boolean
  /** The id of the record for the answers about one lecturer. */
  recordId?: string
}

/** The remark, if the current answer still asks for one. */
const remarkOf = (paper: Paper, question: Question) => (takesRemark(paper, question) ? question.remark : '')

/** The answer as a single value; empty text if there is none. */
function answerOf({ answersByIndex }: Paper, { type, questionAttrs, chosen, text }: Question) {
  if (type === questionTypes.single)
    return (answersByIndex ? chosen[0] : questionAttrs[chosen[0]!]?.name) ?? ''
  return type === questionTypes.multiple
    ? chosen.map(optionIndex => questionAttrs[optionIndex]!.name).join()
    : text
}

/** The answer in the server's format for its type. */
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

/** The answers to send, without questions that were skipped. */
export const answerForms = (paper: Paper, receiver: Receiver = {}) =>
  followRules(paper.questions).shown.flatMap(question => formsOf(paper, question, receiver))
