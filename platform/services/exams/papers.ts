/*
 * Carries an attempt from opening the paper to handing it in, and shows finished ones afterwards.
 * Opening either resumes the member's open attempt or inserts one; later calls name that attempt
 * by its id, save answers into it and, on a hand-in, close it through the exam book. Changes made
 * to questions meanwhile are measured against readAt: a submission reports those newer than it,
 * and opening the paper again with hasHeardOfChanges moves it forward.
 */
import type { Platform } from '../../types'
import { examAPI, type HandInForm, type SubmitReply } from '../../../src/api/exam'
import { errorCodes, fromText, refuse } from '../../core/exchange'
import { personalCodeOf, type Attempt } from '../../data/exams'
import type { ExamBook } from './book'
import { checkEntry } from './entry'
import { checkFace } from './faces'
import { answeredOf } from './marking'
import { paperOf } from './paperOf'

type SentAnswer = HandInForm['answerRecords'][number]

/**
 * A question with nothing stored equals a blank answer without images, so sending blanks again
 * isn't taken for something new.
 */
const isSame = (sent: SentAnswer, stored?: SentAnswer) =>
  sent.answer === (stored?.answer ?? '') &&
  JSON.stringify(sent.answerImageList ?? []) === JSON.stringify(stored?.answerImageList ?? [])

/** Papers go out, and answers come in. */
export function examPapers(platform: Platform, book: ExamBook) {
  const { get, post, data, now } = platform
  const { exams, attempts, isOpen, openAttempt, finished, hidesScores, own, close } = book
  const { netEvents } = data.exams

  /** Goes on with the open attempt. A new one begins only for a member who has said so. */
  post(examAPI.paper, exchange => {
    const { member, form, authorization } = exchange
    const exam = exams.require(form.examId)
    const open = openAttempt(member, exam)
    if (!open && !Number(form.begins)) refuse(30149, 'Nothing was begun')
    checkEntry(platform, book, exam, open, exchange)
    if (data.exams.isCrowded) refuse(39201, 'Too many members at once')
    if (open?.pausedAt) refuse(130007, 'The invigilator has to look first', 422)
    if (exam.faceMode && !open) checkFace(data.exams, exam, member, form)
    // Every refusal above comes before this insert, so a member who is turned away leaves no
    // attempt behind. The duration is in minutes: 90 gives an endTime 5,400,000 ms after the
    // start.
    const attempt =
      open ??
      attempts.insert({
        memberId: member.id,
        examId: exam.id,
        openedBy: authorization!,
        status: 1,
        startTime: now(),
        endTime: now() + exam.duration * 60_000,
        readAt: now(),
        switchTimes: 0,
        answers: {},
        ...(exam.faceMode && { face: { count: 1, overLimit: false } }),
      })
    // Resuming under another sign-in hands the attempt over to it.
    attempt.openedBy = authorization!
    // The member has heard of what was changed.
    if (Number(form.hasHeardOfChanges)) attempt.readAt = now()
    return paperOf(exam, attempt, {
      personalCode: exam.hasPersonalCode ? personalCodeOf(exam, member) : undefined,
    })
  })
  get(examAPI.answers, ({ member, params }) => Object.values(own(member, params.id).answers))
  get(examAPI.finishedPaper, ({ member, params }) => {
    const attempt = own(member, params.id)
    const exam = exams.require(attempt.examId)
    if (isOpen(attempt) || hidesScores(exam)) refuse(errorCodes.noRights, 'The paper is not shown', 403)
    return paperOf(exam, attempt)
  })
  get(examAPI.records, ({ member, query }) => {
    const exam = exams.require(query.examId)
    const isSecret = hidesScores(exam)
    return finished(member, exam)
      .map(({ id, status, score, submitTime }) => ({
        id,
        status,
        score: isSecret ? undefined : score,
        submitTime,
      }))
      .reverse()
  })

  /** Questions that were changed since the member last read the paper. */
  const changedFor = ({ examId, readAt }: Attempt) =>
    data.exams.changes.filter(change => change.examId === examId && change.time > readAt)

  post(examAPI.submitPape, ({ member, form }): SubmitReply => {
    const attempt = own(member, form.examRecordId)
    const exam = exams.require(attempt.examId)
    const sent = fromText<SentAnswer[]>(form.answerRecords, [])
    const isHandIn = form.submitType === 'Hand'
    if (!isOpen(attempt)) {
      if (!attempt.submitTime) refuse(30149, 'The attempt was ended')
      // A hand-in whose reply was lost comes again; one that brings anything new comes too late.
      const isKnown = sent.every(answer => isSame(answer, attempt.answers[answer.questionId]))
      // An empty list counts as known, so a bare hand-in that is repeated gets 1; a late save gets
      // 2 even if it brings nothing new.
      return { status: isHandIn && isKnown ? 1 : 2 }
    }
    // Who has no more time cannot answer anew.
    const isForced = isHandIn && (Number(form.submitDetailType) !== 2 || now() > attempt.endTime)
    const changed = isForced ? [] : changedFor(attempt).map(({ questionId }) => questionId)
    const savedAt = Number(form.lastCacheTime) || now()
    const known = new Set(answeredOf(exam.questions).map(({ id }) => id))
    for (const { questionId, answer, answerImageList } of sent) {
      // An equal time overwrites: with 2000 stored, 1999 is skipped and 2000 replaces it. Ids that
      // aren't in the exam are skipped as well.
      const before = attempt.answers[questionId]
      // What arrives late undoes nothing newer.
      if (!known.has(questionId) || (before && before.savedAt > savedAt)) continue
      const id = `${attempt.id}-${questionId}`
      attempt.answers[questionId] = { id, questionId, answer: String(answer), answerImageList, savedAt }
    }
    // Runs after the loop because the batch may have just stored answers to the changed questions.
    // The reply then returns before close, so the attempt stays open, and until readAt moves, the
    // next submission that isn't forced meets the same changes again.
    for (const id of changed) delete attempt.answers[id]
    if (changed.length) return { status: 3, content: JSON.stringify(changed) }
    if (isHandIn) close(exam, attempt)
    return { status: 1 }
  })

  post(examAPI.switchScreen, ({ member, form }) => {
    const attempt = own(member, form.examRecordId)
    // A report that arrives late or unreadable can't lower the count: 3 stays 3 after a 2 or
    // 'abc'.
    attempt.switchTimes = Math.max(attempt.switchTimes, Number(form.times) || 0)
    return { data: { status: attempt.switchTimes } }
  })
  post(examAPI.netstatApi, ({ member, form }) => {
    const { examId, examRecordId, eventTime, type } = form
    netEvents.once(
      { memberId: member.id, examRecordId, eventTime, type },
      { memberId: '', examId, examRecordId: '', eventTime: 0, type: 0 },
    )
    return { status: 1 }
  })
}
