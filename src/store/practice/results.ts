import type { PracticeCounts, PracticeQuestion } from '@/api/practice'
import { fromJson } from '@/commons/device/fromJson'
import { dropInTab, keepInTab, keysInTab, readInTab } from '@/commons/device/keepCopy'
import { t } from '@/commons/texts/i18n'
import { rightLetters } from './judging'

/** What came of a practice, kept while the tab is open. */
export interface PracticeResult extends PracticeCounts {
  questionsList: PracticeQuestion[]
  totalNum: number
  memberId: string
  practiceId: string
  practiceName: string
  /** Where the answers lie to be looked through. */
  reViewKey: string
  hour: number
  minute: number
  second: number
}

/** A finished practice as it is looked through. */
export interface PracticeReview extends PracticeCounts {
  memberId: string
  practiceId: string
  practiceName: string
  paper: { questions: PracticeQuestion[] }
}

const prefix = 'PracticeResult'
const resultKey = (practiceId: string, memberId: string) => `${prefix}-${practiceId}-${memberId}`
// Spelt as older clients wrote it.
const reviewKey = (practiceId: string, memberId: string) => `${prefix}Viwe-${practiceId}-${memberId}`

const read = <T>(key: string) => fromJson<T | undefined>(readInTab(key), undefined)

/** The newest one takes the place of all others: a few long practices would fill the tab. */
export function keepResult(result: Omit<PracticeResult, 'reViewKey'>) {
  for (const key of keysInTab()) if (key.startsWith(prefix)) dropInTab(key)
  const { practiceId, memberId } = result
  const kept: PracticeResult = { ...result, reViewKey: reviewKey(practiceId, memberId) }
  keepInTab(resultKey(practiceId, memberId), JSON.stringify(kept))
}

export const readReview = (practiceId: string, memberId: string) =>
  read<PracticeReview>(reviewKey(practiceId, memberId))

/** A question without an answer counts as wrong, and shows what was right. */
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

/** The result of a practice; its answers can be looked through from then on. */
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
