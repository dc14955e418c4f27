import type { Platform } from '../..'
import { examAPI, type ExamPaper, type HandInForm, type SubmitReply } from '../../../src/api/exam'
import { errorCodes, fromText, refuse } from '../../core/exchange'
import type { Attempt, ExamRecord } from '../../data/exams'
import type { ExamBook } from './book'
import { checkEntry } from './entry'
import { answeredOf, shown } from './marking'

type SentAnswer = HandInForm['answerRecords'][number]

const isSame = (sent: SentAnswer, stored?: SentAnswer) =>
  sent.answer === (stored?.answer ?? '') &&
  JSON.stringify(sent.answerImageList ?? []) === JSON.stringify(stored?.answerImageList ?? [])

/** Papers go out, and answers come in. */
export function examPapers(platform: Platform, book: ExamBook) {
  const { get, post, now } = platform
  const { exams, attempts, isOpen, openAttempt, finished, own, close } = book

  const paperOf = (exam: ExamRecord, attempt: Attempt): ExamPaper => {
    const isOver = !isOpen(attempt)
    const showsSolution = isOver && [1, 2].includes(exam.showAnswerRule)
    const { id, status, endTime, submitTime, score, answers } = attempt
    return {
      id: exam.id,
      name: exam.name,
      examNotes: exam.examNotes,
      showAnswerRule: exam.showAnswerRule,
      paperShowRule: exam.paperShowRule,
      serverTime: now(),
      examRecord: { id, status, endTime, submitTime, score },
      paper: {
        questions: exam.questions.map((one, index) =>
          shown(one, index + 1, isOver ? answers : undefined, showsSolution),
        ),
      },
    }
  }

  /** Goes on with the open attempt. A new one begins only for a member who has said so. */
  post(examAPI.paper, exchange => {
    const { member, form, authorization } = exchange
    const exam = exams.require(form.examId)
    const open = openAttempt(member, exam)
    if (!open && !Number(form.begins)) refuse(30149, 'Nothing was begun')
    checkEntry(platform, book, exam, open, exchange)
    const attempt =
      open ??
      attempts.insert({
        memberId: member.id,
        examId: exam.id,
        openedBy: authorization!,
        status: 1,
        startTime: now(),
        endTime: now() + exam.duration * 60_000,
        answers: {},
      })
    attempt.openedBy = authorization!
    return paperOf(exam, attempt)
  })
  get(`${examAPI.answers}:id`, ({ member, params }) => Object.values(own(member, params.id).answers))
  get(`${examAPI.finishedPaper}:id`, ({ member, params }) => {
    const attempt = own(member, params.id)
    if (isOpen(attempt)) refuse(errorCodes.noRights, 'The paper is not handed in yet', 403)
    return paperOf(exams.require(attempt.examId), attempt)
  })
  get(examAPI.records, ({ member, query }) =>
    finished(member, exams.require(query.examId))
      .map(({ id, status, score, submitTime, endTime }) => ({ id, status, score, submitTime, endTime }))
      .reverse(),
  )

  post(examAPI.submitPape, ({ member, form }): SubmitReply => {
    const attempt = own(member, form.examRecordId)
    const exam = exams.require(attempt.examId)
    const sent = fromText<SentAnswer[]>(form.answerRecords, [])
    const isHandIn = form.submitType === 'Hand'
    if (!isOpen(attempt)) {
      if (!attempt.submitTime) refuse(30149, 'The attempt was ended')
      // A hand-in whose reply was lost comes again; one that brings anything new comes too late.
      const isKnown = sent.every(answer => isSame(answer, attempt.answers[answer.questionId]))
      return { status: isHandIn && isKnown ? 1 : 2 }
    }
    const savedAt = Number(form.lastCacheTime) || now()
    const known = new Set(answeredOf(exam.questions).map(({ id }) => id))
    for (const { questionId, answer, answerImageList } of sent) {
      const before = attempt.answers[questionId]
      // What arrives late undoes nothing newer.
      if (!known.has(questionId) || (before && before.savedAt > savedAt)) continue
      const id = `${attempt.id}-${questionId}`
      attempt.answers[questionId] = { id, questionId, answer: String(answer), answerImageList, savedAt }
    }
    if (isHandIn) close(exam, attempt)
    return { status: 1 }
  })
}
