import type {
  StoredSurveyAnswer,
  SurveyDimension,
  SurveyOption,
  SurveyPaper,
  SurveyQuestion,
  SurveyRow,
} from '@/api/surveys'
import { researchChineseNum } from '@/commons/items/mapper'
import { t } from '@/commons/texts/i18n'

/** Supported question types. Questions of other types are ignored. */
export const questionTypes = { single: 1, multiple: 2, essay: 5, ratings: 9 } as const
const known: readonly number[] = Object.values(questionTypes)

/** The type of an option that asks for a remark. */
const otherOption = 11

interface Row extends SurveyRow {
  /** The index of the chosen option. */
  chosen?: number
}

/** A question with its answer. Options are chosen by index. */
export interface Question extends Omit<SurveyQuestion, 'subs'> {
  questionAttrs: SurveyOption[]
  rows: Row[]
  dimension: Dimension
  chosen: number[]
  text: string
  remark: string
  answeredAt?: number
}

interface Dimension {
  heading: string
  description: string
  /** The average of all answers as a percentage. */
  average?: number
}

export interface Paper {
  survey: SurveyPaper
  questions: Question[]
  /** Whether it is an evaluation, in which low ratings can have a remark. */
  isEvaluation: boolean
  /** Whether answers contain the index of an option instead of its key. */
  answersByIndex: boolean
  /** Whether some answers decide which questions follow. */
  hasRules: boolean
  /** Whether there is only one question on the screen. */
  isPaged: boolean
  /** Whether these are the member's submitted answers. */
  isAnswered: boolean
}

function dimensionOf(
  { name, description = '', avgScorePercent }: SurveyDimension,
  dimensionIndex: number,
  isPaged: boolean,
): Dimension {
  const ordinal = researchChineseNum()[dimensionIndex] ?? String(dimensionIndex + 1)
  return {
    description,
    heading: name && !isPaged ? t('lkh.client.survey.part', [ordinal, name]) : name,
    average: avgScorePercent === undefined ? undefined : Math.round(avgScorePercent ?? 0) / 100,
  }
}

const rulesOf = ({ dimensionQuestion }: SurveyQuestion) => [1, 2].includes(dimensionQuestion?.skipMode ?? 0)

export function preparePaper(survey: SurveyPaper, isOfClass: boolean): Paper {
  // The survey of a class is always on one page.
  const isPaged = survey.answerPaperRule === 2 && !isOfClass
  const stored = survey.researchAnswerRecordMaps?.flatMap(
    ({ researchAnswerRecords }) => researchAnswerRecords,
  )
  const isEvaluation = [2, 3, 4].includes(survey.type)
  const paper: Paper = {
    survey,
    isPaged,
    isEvaluation,
    answersByIndex: isEvaluation || isOfClass,
    isAnswered: Boolean(stored),
    hasRules: !stored && survey.dimensions.some(({ questions }) => questions.some(rulesOf)),
    questions: survey.dimensions.flatMap((record, dimensionIndex) => {
      const dimension = dimensionOf(record, dimensionIndex, isPaged)
      return record.questions.map(({ subs = [], questionAttrs = [], ...question }) => ({
        ...question,
        questionAttrs,
        rows: subs.map(row => ({ ...row })),
        dimension,
        chosen: [],
        text: '',
        remark: '',
      }))
    }),
  }
  if (stored) restoreAnswers(paper, stored)
  return paper
}

/** The index of the option in an answer. Services write keys as text or numbers. */
const optionNamed = (options: readonly SurveyOption[], answer?: string | number) =>
  options.findIndex(({ name }) => String(name) === String(answer))

/** Restores the submitted answers. A question without one was hidden then, and stays hidden. */
function restoreAnswers(paper: Paper, stored: readonly StoredSurveyAnswer[]) {
  const answers = new Map(stored.map(answer => [answer.questionId, answer]))
  const optionOf = (options: readonly SurveyOption[], answer: string | number) => {
    const optionIndex = paper.answersByIndex && answer !== '' ? Number(answer) : NaN
    return options[optionIndex] ? optionIndex : optionNamed(options, answer)
  }
  const optionsOf = (question: Question, answer: string | number) =>
    question.type === questionTypes.multiple
      ? String(answer)
          .split(',')
          .map(name => optionNamed(question.questionAttrs, name))
      : [optionOf(question.questionAttrs, answer)]

  paper.questions = paper.questions.filter(question => {
    for (const row of question.rows) {
      const optionIndex = optionNamed(row.questionAttrs, answers.get(row.id)?.answer)
      row.chosen = optionIndex < 0 ? undefined : optionIndex
    }
    const own = answers.get(question.id)
    if (!own) return question.rows.some(({ id }) => answers.has(id))
    question.remark = own.remark ?? ''
    question.answeredAt = own.createTime
    const { answer = '' } = own
    if (question.type === questionTypes.essay) question.text = String(answer)
    else question.chosen = optionsOf(question, answer).filter(optionIndex => optionIndex >= 0)
    return true
  })
}

export const canBeAnswered = ({ type }: Question) => known.includes(type)

export const hasAnswer = ({ type, text, chosen, rows }: Question) => {
  if (type === questionTypes.essay) return text !== ''
  return type === questionTypes.ratings ? rows.some(row => row.chosen !== undefined) : chosen.length > 0
}

/** A low rating may have a remark, and "other" needs one. */
export const takesRemark = ({ isEvaluation }: Paper, { questionAttrs, chosen }: Question) =>
  chosen.some(optionIndex =>
    isEvaluation ? optionIndex === 3 || optionIndex === 4 : questionAttrs[optionIndex]?.type === otherOption,
  )

export function clearAnswer(question: Question) {
  question.chosen = []
  question.text = ''
  question.remark = ''
  for (const row of question.rows) row.chosen = undefined
}
