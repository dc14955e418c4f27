/*
 * Lets lecturers fetch a handed-in paper with its solutions and store the scores they give. Every
 * handler goes through the same check first, and storing scores ends by totalling the attempt and
 * passing its result to the exam book.
 */
import type { Platform } from '../../types'
import { examAPI, type MarkForm } from '../../../src/api/exam'
import { errorCodes, fromText, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import type { ExamBook } from './book'
import { answeredOf, settle } from './marking'
import { paperOf } from './paperOf'

/** Lecturers read what no machine can mark: anybody's papers but their own. */
export function markPapers({ get, post }: Platform, { exams, attempts, noteResult }: ExamBook) {
  function toMark({ id, roles }: Member, attemptId: string | undefined) {
    const attempt = attempts.require(attemptId)
    if (!roles.lecturer || attempt.memberId === id || !attempt.submitTime)
      refuse(errorCodes.noRights, '', 403)
    return attempt
  }

  get(examAPI.validatePaperApi, ({ member, query }) => ({
    status: toMark(member, query.targetId).status === 5 ? 1 : 0,
  }))
  get(examAPI.markedPaper, ({ member, params }) => {
    const attempt = toMark(member, params.id)
    return paperOf(exams.require(attempt.examId), attempt, { showsSolution: true })
  })
  post(examAPI.mark_paper_info, ({ member, form }) => {
    const attempt = toMark(member, form.examRecordId)
    // Status 5 is a paper that still lacks a score. One with another status is taken again only if
    // the form says remark 1, so a second lecturer doesn't overwrite the first unawares.
    if (attempt.status !== 5 && Number(form.remark) !== 1)
      refuse(errorCodes.decidedAlready, 'Somebody has marked it')
    const exam = exams.require(attempt.examId)
    const questions = answeredOf(exam.questions)
    for (const { questionId, score } of fromText<MarkForm['answerRecords']>(form.answerRecords, [])) {
      const question = questions.find(({ id }) => id === questionId)
      const answer = attempt.answers[questionId]
      if (!question || !answer) continue
      // Written as a negation so that NaN is refused too: 'abc' is turned away like -1, or 11 out
      // of 10.
      if (!(Number(score) >= 0 && Number(score) <= question.score)) refuse(3, 'More than the full marks')
      answer.score = Number(score)
      answer.isRight = answer.score > 0 ? 1 : 0
    }
    // Has to precede noteResult, which would otherwise be given the old total and status.
    settle(attempt)
    noteResult(exam, attempt)
    return { msg: 1 }
  })
}
