import type { PracticeCounts, PracticeQuestion } from '@/api/practice'
import { fromJson } from '@/commons/device/fromJson'
import { dropInTab, keepInTab, keysInTab, readInTab } from '@/commons/device/keepCopy'
import { t } from '@/commons/texts/i18n'
import { rightLetters } from './judging'

/** The result of a practice, in session storage. */
export interface PracticeResult extends PracticeCounts {
  questionsList: PracticeQuestion[]
  totalNum: number
  memberId: string
  practiceId: string
  practiceName: string
  /** The key of the answers, to review them. */
  reViewKey: string
  hour: number
  minute: number
  second: number
}

/** A finished practice with its answers. */
export interface PracticeReview extends PracticeCounts {
  memberId: string
  practiceId: string
  practiceName: string
  paper: { questions: PracticeQuestion[] }
}

const prefix = 'PracticeResult'
const resultKey = (practiceId: string, memberId: string) => `${prefix}-${practiceId}-${memberId}`
// Earlier releases wrote this misspelt key.
const reviewKey = (practiceId: string, memberId: string) => `${prefix}Viwe-${practiceId}-${memberId}`

const read = <T>(key: string) => fromJson<T | undefined>(readInTab(key), undefined)

/** Only the latest result is kept, as a few long practices would fill the session storage. */
export function keepResult(result: Omit<PracticeResult, 'reViewKey'>) {
  for (const key of keysInTab()) if (key.startsWith(prefix)) dropInTab(key)
  const { practiceId, memberId } = result
  const kept: PracticeResult = { ...result, reViewKey: reviewKey(practiceId, memberId) }
  keepInTab(resultKey(practiceId, memberId), JSON.stringify(kept))
}

export const readReview = (practiceId: string, memberId: string) =>
  read<PracticeReview>(reviewKey(practiceId, memberId))

/** An unanswered question counts as wrong, and shows the right answer. */
const missed = (question: PracticeQuestion): PracticeQuestion => ({
  ...question,
  isSelect: 1,
  isAnswer: 1,
  isConfirm: 1,
  isWrong: 1,
  isCorrect: 0,
  answer: '',
  correctItem: rightLetters(question),
  myAnswerItem: t('lkh.103806'),
})

/** Returns the result of a practice, and makes its answers available for a review. */
export function openResult(practiceId: string, memberId: string): PracticeResult | undefined {
  const result = read<PracticeResult>(resultKey(practiceId, memberId))
  if (!result) return undefined
  const questions = result.questionsList.map(question => (question.answer ? question : missed(question)))
  const unAnswerNum = questions.filter(({ answer }) => !answer).length
  const { correctNum, wrongNum, practiceName, reViewKey } = result
  const review: PracticeReview = {
    correctNum,
    wrongNum,
    unAnswerNum,
    memberId,
    practiceId,
    practiceName,
    paper: { questions },
  }
  keepInTab(reViewKey, JSON.stringify(review))
  return { ...result, questionsList: questions, unAnswerNum, wrongNum: wrongNum + unAnswerNum }
}
