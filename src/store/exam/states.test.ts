/*
 * Checks the state that `handelExam` derives from an exam together with the verdict of `mayEnter`.
 * Each row lays a few fields over the same exam.
 */
import { expect, test } from 'vitest'
import type { ExamBasic } from '@/api/exam'
import { examStates, handelExam, mayEnter } from './states'

/**
 * Status 2 passes the branches for 1 and 3, and one of two attempts is left, so a handed-in record
 * leads to `mayRepeat`.
 */
const exam: ExamBasic = { id: 'exam', name: '', status: 2, duration: 40, allowExamTimes: 2, examedTimes: 1 }

test.each<[string, Partial<Parameters<typeof handelExam>[0]>, number, boolean]>([
  ['what was begun goes on', { examRecord: { id: 'a', status: 1 } }, examStates.repeatGoesOn, true],
  [
    'what was handed in is over, whatever its status says yet',
    { examRecord: { id: 'a', status: 1, submitTime: 1 } },
    examStates.mayRepeat,
    true,
  ],
  [
    'one that ends with passing is not repeated',
    { examRecord: { id: 'a', status: 6 }, isPassedForGood: true },
    examStates.finished,
    false,
  ],
  ['an exam for computers does not begin here', { clientType: 1 }, examStates.mayStart, false],
])('%s', (_, more, state, isOpen) => {
  const own = { ...exam, ...more }
  expect([handelExam(own), mayEnter(own)]).toEqual([state, isOpen])
})
