/*
 * Runs hand-written messages in both phone formats through the two converters; no clock text is
 * expected literally, so the time zone does not matter.
 */
import { expect, test } from 'vitest'
import { chatOf, questionOf } from './nativeMessages'

test('both systems tell the same message', () => {
  const android = { userInfo: { name: '林晓舟', id: 'u1' }, chatMsg: '你好', sendTime: '1767225600' }
  const ios = { senderName: '林晓舟', content: '你好', senderUserID: 'u1', sendTime: '1767225600' }
  // Compares the ids too: each joins sender, seconds and text, here "u1,1767225600,你好".
  expect(chatOf(ios)).toEqual(chatOf(android))
})

const told = (changes: object) => ({
  question: {
    questionId: 'q1',
    isCanceled: 0,
    isQuestion: 1,
    time: '1767225600',
    ownerName: '林晓舟',
    qContent: '为什么？',
    ...changes,
  },
})

test('an answer of an iPhone joins its question, once, and goes with it', () => {
  const answer = told({ isQuestion: 0, resName: '陈思远', rContent: '因为' })
  const answered = questionOf(answer, questionOf(told({})))
  expect(answered.answers).toMatchObject([{ name: '陈思远', text: '因为' }])
  // Answers are matched by their text, so hearing "因为" again leaves the list at one.
  expect(questionOf(answer, answered).answers).toHaveLength(1)
  // The flag may come as text; Number('1') === 1 marks it cancelled.
  expect(questionOf(told({ isCanceled: '1' }), answered)).toMatchObject({ isCancelled: true })
})

test('a question of an Android phone has no answer before its time', () => {
  const question = {
    strQuestionId: 'q1',
    strQuestionOwnerName: '林晓舟',
    strQuestionContent: '为什么？',
    dwQuestionTime: '1767225600',
    dwAnswerTime: '0',
  }
  // The text "0" is truthy, so only its conversion to a number keeps the list empty.
  expect(questionOf(question).answers).toEqual([])
  const answered = { ...question, dwAnswerTime: '1767225660', strAnswerContent: '因为' }
  expect(questionOf(answered).answers).toMatchObject([{ text: '因为' }])
})
