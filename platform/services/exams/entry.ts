/*
 * Answers the questions that come before a paper: is there time, is an attempt left, are the codes
 * right, is the member signed up. A correct code is remembered in passedCodes under the sign-in
 * and the exam, and checkEntry reads it there to let the member through or refuse.
 */
import type { Platform } from '../../types'
import { accessNeeded, examAPI, type ApplyInfo } from '../../../src/api/exam'
import { errorCodes, fromText, refuse, type Exchange } from '../../core/exchange'
import { personalCodeOf, type Attempt, type ExamRecord } from '../../data/exams'
import type { ExamBook } from './book'

/** The way into an exam: its time, its codes and the sign-up. */
export function examEntry({ get, post, put, data, now }: Platform, book: ExamBook) {
  const { exams, openAttempt, phaseOf, isUsedUp } = book
  const { signUps, passedCodes } = data.exams

  get(examAPI.checkOverTime, ({ member, params }) => {
    const exam = exams.require(params.id)
    // Without an open attempt the end counts as 0, so this is false; an attempt whose end still
    // lies ahead keeps the answer at 1 even after the exam is over.
    const mayGoOn = (openAttempt(member, exam)?.endTime ?? 0) > now()
    return { status: phaseOf(exam) === 3 && !mayGoOn ? 0 : 1 }
  })
  get(examAPI.checkRepeat, ({ member, params }) => {
    const exam = exams.require(params.id)
    return { status: isUsedUp(member, exam) && !openAttempt(member, exam) ? 0 : 1 }
  })

  post(examAPI.checkCode, ({ member, form, authorization }) => {
    const exam = exams.require(form.examId)
    const checksPerson = Number(form.needCheckPersonalCode) === 1
    // The access secret is checked before the personal code, so with both wrong the answer is 2,
    // not 3.
    if (exam.accessSecret && form.accessSecret !== exam.accessSecret) return { type: 2 }
    if (checksPerson && form.personalCode !== personalCodeOf(exam, member)) return { type: 3 }
    passedCodes.set(`${authorization} ${exam.id}`, { checksPerson })
    return { type: 1 }
  })

  post(examAPI.exam_signUp, ({ member, form }) => {
    const exam = exams.require(form.examId)
    // Without an audit the sign-up counts as approved at once; otherwise it waits until the demo
    // page approves it.
    const isApproved = !exam.applicantNeedAudit
    const info = fromText<ApplyInfo | undefined>(form.info, undefined)
    if (exam.needFillOutInfo && !info?.phone) refuse(3, 'The details are missing')
    const own = { memberId: member.id, examId: exam.id }
    if (signUps.where(own).length) refuse(errorCodes.noRights, 'Signed up already')
    signUps.insert({ ...own, isApproved, info })
  })
  put(examAPI.cancelSign, ({ member, params }) => {
    if (signUps.require(params.id).memberId !== member.id) refuse(errorCodes.noRights)
    signUps.remove(params.id!)
  })
}

/** Who may not begin an exam, or go on with it from another sign-in, hears why. */
export function checkEntry(
  { data }: Platform,
  { phaseOf, isUsedUp }: ExamBook,
  exam: ExamRecord,
  attempt: Attempt | undefined,
  { member, authorization }: Exchange,
) {
  const passed = data.exams.passedCodes.get(`${authorization} ${exam.id}`)
  if (attempt) {
    // An attempt under way skips the checks of time, attempts and sign-up. Codes matter again when
    // another sign-in than the one that opened it goes on, and with both codes set, the stored
    // pass must include the personal one.
    const needsCode = exam.accessSecret || exam.hasPersonalCode
    // Nobody is asked for a personal code alone.
    const hasPassed = exam.accessSecret && exam.hasPersonalCode ? passed?.checksPerson : passed
    if (attempt.openedBy !== authorization && needsCode && !hasPassed) refuse(accessNeeded, 'The codes first')
    return
  }
  if (phaseOf(exam) !== 2) refuse(30149, 'The exam is not open')
  if (isUsedUp(member, exam)) refuse(30149, 'No attempt is left')
  if (exam.needsSignUp && !data.exams.signUps.where({ memberId: member.id, examId: exam.id })[0]?.isApproved)
    refuse(errorCodes.noRights, 'Sign up first', 403)
  if ((exam.accessSecret || exam.hasPersonalCode) && !passed) refuse(accessNeeded, 'The codes first')
}
