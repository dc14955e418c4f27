import {
  typeOrder,
  type AnswerImage,
  type ExamPaper,
  type PaperQuestion,
  type QuestionOption,
  type QuestionOrder,
  type QuestionType,
  type StoredAnswer,
} from '@/api/exam'
import { validators } from '@/commons/formats/validators'

/** An answer, and its marking. */
export interface AnswerRecord {
  id: string
  /** An array for questions with several options. */
  answer: string | string[]
  answerImageList: AnswerImage[]
  markpaper: string
  /** Whether the member wants to check it again before the hand-in. */
  isCheck: boolean
  isRight?: 0 | 1
  /** Points times 100; missing until it is marked. */
  score?: number
}

export interface Question extends Omit<PaperQuestion, 'answerRecord' | 'subs' | 'questionAttrCopys'> {
  answerRecord: AnswerRecord
  questionAttrCopys: (QuestionOption & { order: number })[]
  /** The question's number on the paper. */
  keyIndex?: number
  subs?: Question[]
}

export const takesSeveral = (type: QuestionType) => type === 2 || type === 10

/** Why the paper is open. */
export type PaperMode = 'open' | 'finished' | 'marking'

export const optionLetter = (optionIndex: number) => String.fromCodePoint(65 + optionIndex)

/** Separates the blanks of an answer. */
export const blankMark = '@answer@'

export function dataModel(type: QuestionType, stored?: Partial<StoredAnswer>): AnswerRecord {
  const text = stored?.answer ?? ''
  return {
    id: stored?.id ?? '',
    answer: takesSeveral(type) ? text.split(',').filter(Boolean) : text,
    answerImageList: stored?.answerImageList ?? [],
    markpaper: stored?.markpaper ?? '',
    isCheck: false,
    isRight: stored?.isRight,
    score: stored?.score,
  }
}

export function setQueData(question: PaperQuestion): Question {
  const { answerRecord, subs, questionAttrCopys = [], ...same } = question
  const options = questionAttrCopys.map((option, index) => ({ ...option, order: option.order ?? index }))
  return {
    ...same,
    answerRecord: dataModel(question.type, answerRecord),
    questionAttrCopys: options.sort((one, other) => one.order - other.order),
    ...(subs && { subs: subs.map(setQueData) }),
  }
}

/**
 * Sorts questions, options and sub-questions in the order for this examinee. Unknown ones come last, in their original
 * order.
 */
export function sortQuestion(
  orders: readonly QuestionOrder[],
  questions: readonly PaperQuestion[],
): PaperQuestion[] {
  const ordered = questions.map(question => {
    const own = orders.find(({ questionId }) => questionId === question.id)
    if (!own) return { ...question, order: orders.length + question.order }
    const orderOf = (id: string) => own.attrOrder?.find(({ attrId }) => attrId === id)?.order ?? Infinity
    return {
      ...question,
      order: own.order,
      questionAttrCopys: question.questionAttrCopys?.map(option => ({
        ...option,
        order: orderOf(option.id),
      })),
      ...(question.subs && { subs: sortQuestion(own.subsOrder ?? [], question.subs) }),
    }
  })
  return ordered.sort((one, other) => one.order - other.order)
}

/** The questions in the order of their types, with their numbers. */
export function numbered({ paper, orders }: Pick<ExamPaper, 'paper' | 'orders'>): Question[] {
  const questions = orders ? sortQuestion(orders, paper.questions) : paper.questions
  const sorted = typeOrder.flatMap(type =>
    questions.filter(question => question.type === type).sort((one, other) => one.order - other.order),
  )
  return sorted.map((question, index) => ({ ...setQueData(question), keyIndex: index + 1 }))
}

/** Questions with an answer of their own: for a reading passage, its sub-questions. */
export const answeredOf = (questions: readonly Question[]): Question[] =>
  questions.flatMap(question => question.subs ?? [question])

/**
 * The answer in the format for saving and sending. A typed `blankMark` is removed, as it would split the answer in the
 * wrong place.
 */
export function answerText({ type, answerRecord: { answer } }: Question): string {
  if (Array.isArray(answer)) return answer.filter(Boolean).join()
  const text = answer.replace(validators.checkEmoji.reg, '')
  if (type === 4) return text.split(blankMark).some(part => part.trim()) ? text : ''
  return text.replaceAll(blankMark, '')
}

export const isAnswered = (question: Question): boolean =>
  question.subs
    ? question.subs.some(isAnswered)
    : Boolean(answerText(question) || question.answerRecord.answerImageList.length)

export interface Counts {
  answerNum: number
  checkNum: number
  unAnswerNum: number
  correctNum: number
  errorNum: number
}

/**
 * Whether an answer is right; `undefined` until it is marked. A reading passage is right if it has any points;
 * sub-questions without a stored answer are ignored.
 */
function verdict(question: Question): 'right' | 'wrong' | undefined {
  const parts = question.subs?.filter(({ answerRecord }) => answerRecord.id) ?? [question]
  const scores = parts.map(({ answerRecord }) => answerRecord.score)
  if (!isAnswered(question) || scores.includes(undefined)) return undefined
  return scores.some(score => score! > 0) ? 'right' : 'wrong'
}
export const isRight = (question: Question) => verdict(question) === 'right'
export const isWrong = (question: Question) => verdict(question) === 'wrong'

/** Whether something is answered but not marked yet. */
export const waitsForMarks = (question: Question): boolean =>
  question.subs?.some(waitsForMarks) ?? (isAnswered(question) && question.answerRecord.score === undefined)

/** Whether the marker has given points for all parts. */
export const isMarked = (question: Question): boolean =>
  question.subs?.every(isMarked) ?? question.answerRecord.markpaper !== ''

export function countAnswers(questions: readonly Question[]): Counts {
  const answerNum = questions.filter(isAnswered).length
  return {
    answerNum,
    checkNum: questions.filter(({ answerRecord }) => answerRecord.isCheck).length,
    unAnswerNum: questions.length - answerNum,
    correctNum: questions.filter(isRight).length,
    errorNum: questions.filter(isWrong).length,
  }
}

/** The number of blanks in a text. Full-width brackets are used if there are any. */
export const blanksOf = (content: string): number =>
  content.split(content.includes('（）') ? '（）' : '()').length - 1

/** The text of a countdown, with days only if there are any. */
export function durationText(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / 1000)
  const days = Math.floor(seconds / 86_400)
  const parts = [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60]
  return (days ? [days, ...parts] : parts).map(part => String(part).padStart(2, '0')).join(' : ')
}
