/*
 * Checks how a reading passage is judged from the scores of its sub-questions, after `numbered`
 * has turned the raw paper into questions.
 */
import { expect, test } from 'vitest'
import type { PaperQuestion, StoredAnswer } from '@/api/exam'
import { isRight, isWrong, numbered } from './questions'

/**
 * Without `answerRecord` the sub-question gets an empty record id, by which the verdict leaves it
 * out.
 */
const part = (id: string, answerRecord?: Partial<StoredAnswer>): PaperQuestion => ({
  id,
  type: 5,
  score: 500,
  order: 1,
  content: '',
  answerRecord: answerRecord && { id, questionId: id, answer: '好', ...answerRecord },
})

// An empty object is an answer without a score, which holds the verdict back; `undefined` is no
// stored answer at all, which does not.
test.each([
  ['right for any point', [{ score: 0 }, { score: 100 }], [true, false]],
  ['wrong without one', [{ score: 0 }, { score: 0 }], [false, true]],
  ['neither while marks are missing', [{ score: 100 }, {}], [false, false]],
  ['judged by what has an answer', [{ score: 100 }, undefined], [true, false]],
])('a passage is %s', (_, answers, verdict) => {
  const subs = answers.map((answer, index) => part(`part-${index}`, answer))
  const questions = [{ ...part('passage'), type: 6 as const, subs }]
  const [passage] = numbered({ paper: { questions } })
  expect([isRight(passage!), isWrong(passage!)]).toEqual(verdict)
})
