/*
 * Tests the verdict on an answer, the counts, and the two forms that are sent. Questions come from
 * one factory, with options a, b and c, of which a and c are right. `judge` writes its verdict
 * onto the question, so it has to run before the counts and forms are checked.
 */
import { expect, test } from 'vitest'
import type { PracticeQuestion } from '@/api/practice'
import type { RunningPractice } from '.'
import { countAnswers, handInForm, judge, progressForm } from './judging'

const right = ['a', 'c']
/**
 * The two ids differ, so a form that mixed them up would fail.
 */
const question = (id: string, more: Partial<PracticeQuestion> = {}): PracticeQuestion => ({
  id: `copy-${id}`,
  originalQuestionId: id,
  type: 2,
  content: '',
  questionAttrCopys: ['a', 'b', 'c'].map(name => ({
    id: name,
    name,
    value: name,
    isRight: right.includes(name) ? 1 : 0,
  })),
  ...more,
})

// `isCorrect` is 1 as soon as one right option was chosen, even if the answer as a whole is wrong.
test.each([
  [['a', 'c'], { isWrong: 0, isCorrect: 1, myAnswerItem: 'A C' }],
  [['a'], { isWrong: 1, isCorrect: 1, myAnswerItem: 'A' }],
  [['a', 'b', 'c'], { isWrong: 1, isCorrect: 1, myAnswerItem: 'A B C' }],
  [['b'], { isWrong: 1, isCorrect: 0, myAnswerItem: 'B' }],
])('%j of the right options A and C', (names, verdict) => {
  const one = question('1')
  judge(one, names)
  expect(one).toMatchObject({ ...verdict, correctItem: 'A C', answer: names.join() })
})

test('answers and favourites are sent, in the forms of the hand-in and of saved progress', () => {
  // Question 1 is answered rightly, 2 is only a favourite, 3 is answered wrongly and 4 is
  // untouched. So 2 and 4 count as unanswered, but only 4 is left out of the records.
  const questions = [question('1'), question('2', { isFavorite: 1 }), question('3'), question('4')]
  judge(questions[0]!, ['a', 'c'])
  judge(questions[2]!, ['b'])
  const practice: RunningPractice = {
    id: 'attempt',
    practiceId: 'practice',
    practiceName: '',
    memberId: '',
    paper: { questions, questionNum: 4 },
  }
  expect(countAnswers(questions)).toEqual({ correctNum: 1, wrongNum: 1, unAnswerNum: 2 })
  const sent = ({ answerRecords }: { answerRecords: string }) => JSON.parse(answerRecords)
  const plain = { answer: '', isRight: 0, errorRule: 0 }
  expect(sent(handInForm(practice))).toEqual([
    { ...plain, originalQuestionId: '1', questionCopyId: 'copy-1', answer: 'a,c', isRight: 1 },
    { ...plain, originalQuestionId: '2', questionCopyId: 'copy-2', errorRule: 1 },
    { ...plain, originalQuestionId: '3', questionCopyId: 'copy-3', answer: 'b' },
  ])
  const progress = progressForm(practice, 3, 125)
  expect(progress).toMatchObject({ currentIndex: 3, time: 125, unAnswerNum: 2 })
  expect(sent(progress)[0]).toMatchObject({ isRight: true, isSelect: 1, myAnswerItem: 'A C' })
  // A right answer has `isWrong` 0, which becomes `undefined` and is dropped by `JSON.stringify`.
  expect(sent(progress)[0]).not.toHaveProperty('isWrong')
})
