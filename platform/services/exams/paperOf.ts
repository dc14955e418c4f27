/*
 * Builds the paper that goes to the client from an exam and one attempt at it. The questions keep
 * their authored sequence and numbering; a shuffled exam adds a separate list of places derived
 * from the attempt's id, so nothing about the shuffle is stored here. Whether solutions go along
 * follows from the attempt's status and the exam's rule unless the caller decides.
 */
import type { ExamPaper, QuestionOrder } from '../../../src/api/exam'
import type { Attempt, ExamRecord } from '../../data/exams'
import type { AuthoredQuestion } from '../../data/exams/questions'
import { spread } from '../../data/items'
import { shown } from './marking'

/** An order that is an examinee's own, and the same again whenever the paper is read. */
function orderFor(seed: string, questions: readonly AuthoredQuestion[]): QuestionOrder[] {
  // sort works in place, hence the copy.
  const shuffled = (ids: string[]) =>
    [...ids].sort((one, other) => spread(seed + one, 0, 1e6) - spread(seed + other, 0, 1e6))
  const places = shuffled(questions.map(({ id }) => id))
  return questions.map(({ id, questionAttrCopys, subs }) => {
    // With the question's id in front, options that have the same id in two questions don't fall
    // into the same sequence.
    const options = shuffled(questionAttrCopys.map(option => `${id} ${option.id}`))
    // If places is q3, q1, q2, then q1 gets order 2 and q3 gets 1. Options count from 0 instead.
    return {
      questionId: id,
      order: places.indexOf(id) + 1,
      attrOrder: questionAttrCopys.map(option => ({
        attrId: option.id,
        order: options.indexOf(`${id} ${option.id}`),
      })),
      ...(subs && { subsOrder: orderFor(seed, subs) }),
    }
  })
}

/** A paper as its examinee sees it, or, with the solution, as a marker does. */
export function paperOf(
  exam: ExamRecord,
  attempt: Attempt,
  {
    showsSolution = attempt.status >= 4 && [1, 2].includes(exam.showAnswerRule),
    personalCode,
  }: { showsSolution?: boolean; personalCode?: string } = {},
): ExamPaper {
  const { id, status, endTime, submitTime, score, answers, switchTimes, face } = attempt
  // Below status 4 the stored answers stay out of the questions.
  const given = status >= 4 ? answers : undefined
  return {
    id: exam.id,
    name: exam.name,
    examNotes: exam.examNotes,
    showAnswerRule: exam.showAnswerRule,
    isShowParsing: showsSolution,
    personalCode,
    paperShowRule: exam.paperShowRule,
    allowSwitchTimes: exam.allowSwitchTimes,
    faceMode: exam.faceMode,
    faceLimitTimes: exam.faceLimitTimes,
    faceFailedRule: exam.faceFailedRule,
    examRecord: { id, status, endTime, submitTime, score, switchTimes, examFaceStatistics: face },
    orders: exam.isShuffled ? orderFor(id, exam.questions) : undefined,
    paper: { questions: exam.questions.map((one, index) => shown(one, index + 1, given, showsSolution)) },
  }
}
