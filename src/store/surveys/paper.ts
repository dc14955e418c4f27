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

/** The types that have a view. Others can neither be answered nor are they missed. */
export const questionTypes = { single: 1, multiple: 2, essay: 5, ratings: 9 } as const
const known: readonly number[] = Object.values(questionTypes)

/** Asks for a remark when it is chosen. */
const otherOption = 11

interface Row extends SurveyRow {
  /** The place of the chosen option. */
  chosen?: number
}

/** A question with its answer. Options are chosen by their places, so that the first one is an answer like any other. */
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
  /** What everybody's answers came to on average, in percent. */
  average?: number
}

export interface Paper {
  survey: SurveyPaper
  questions: Question[]
  /** 2 to 4: a rating, on which low marks may be explained. */
  isEvaluation: boolean
  /** Answers name the places of options instead of their keys. */
  namesPlaces: boolean
  /** Some answers decide which questions follow. */
  hasRules: boolean
  /** One question at a time. */
  isPaged: boolean
  /** The member's answers, as they were sent. */
  isAnswered: boolean
}

function dimensionOf(
  { name, description = '', avgScorePercent }: SurveyDimension,
  place: number,
  isPaged: boolean,
): Dimension {
  const ordinal = researchChineseNum()[place] ?? String(place + 1)
  return {
    description,
    heading: name && !isPaged ? t('lkh.client.survey.part', [ordinal, name]) : name,
    average: avgScorePercent === undefined ? undefined : Math.round(avgScorePercent ?? 0) / 100,
  }
}

const rulesOf = ({ dimensionQuestion }: SurveyQuestion) => [1, 2].includes(dimensionQuestion?.skipMode ?? 0)

export function preparePaper(survey: SurveyPaper, isOfClass: boolean): Paper {
  // All questions of a class stand on one page.
  const isPaged = survey.answerPaperRule === 2 && !isOfClass
  const stored = survey.researchAnswerRecordMaps?.flatMap(
    ({ researchAnswerRecords }) => researchAnswerRecords,
  )
  const isEvaluation = [2, 3, 4].includes(survey.type)
  const paper: Paper = {
    survey,
    isPaged,
    isEvaluation,
    namesPlaces: isEvaluation || isOfClass,
    isAnswered: Boolean(stored),
    hasRules: !stored && survey.dimensions.some(({ questions }) => questions.some(rulesOf)),
    questions: survey.dimensions.flatMap((record, place) => {
      const dimension = dimensionOf(record, place, isPaged)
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

/** Services write keys as texts or as numbers. */
const placeNamed = (options: readonly SurveyOption[], answer?: string | number) =>
  options.findIndex(({ name }) => String(name) === String(answer))

/** Puts the answers back. What has none was hidden when the paper was sent, and stays so. */
function restoreAnswers(paper: Paper, stored: readonly StoredSurveyAnswer[]) {
  const answers = new Map(stored.map(answer => [answer.questionId, answer]))
  const placeOf = (options: readonly SurveyOption[], answer: string | number) => {
    const place = paper.namesPlaces && answer !== '' ? Number(answer) : NaN
    return options[place] ? place : placeNamed(options, answer)
  }
  const placesOf = (question: Question, answer: string | number) =>
    question.type === questionTypes.multiple
      ? String(answer)
          .split(',')
          .map(name => placeNamed(question.questionAttrs, name))
      : [placeOf(question.questionAttrs, answer)]

  paper.questions = paper.questions.filter(question => {
    for (const row of question.rows) {
      const place = placeNamed(row.questionAttrs, answers.get(row.id)?.answer)
      row.chosen = place < 0 ? undefined : place
    }
    const own = answers.get(question.id)
    if (!own) return question.rows.some(({ id }) => answers.has(id))
    question.remark = own.remark ?? ''
    question.answeredAt = own.createTime
    const { answer = '' } = own
    if (question.type === questionTypes.essay) question.text = String(answer)
    else question.chosen = placesOf(question, answer).filter(place => place >= 0)
    return true
  })
}

export const canBeAnswered = ({ type }: Question) => known.includes(type)

export const hasAnswer = ({ type, text, chosen, rows }: Question) => {
  if (type === questionTypes.essay) return text !== ''
  return type === questionTypes.ratings ? rows.some(row => row.chosen !== undefined) : chosen.length > 0
}

/** A low mark may be explained, and "other" has to be. */
export const takesRemark = ({ isEvaluation }: Paper, { questionAttrs, chosen }: Question) =>
  chosen.some(place =>
    isEvaluation ? place === 3 || place === 4 : questionAttrs[place]?.type === otherOption,
  )

export function clearAnswer(question: Question) {
  question.chosen = []
  question.text = ''
  question.remark = ''
  for (const row of question.rows) row.chosen = undefined
}
