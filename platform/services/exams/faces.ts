/*
 * Simulates face checks before and during an exam. Both take the next verdict from one shared
 * queue, faceVerdicts, which the demo page fills; an empty queue counts as a recognised face.
 * During an attempt an unknown face is not refused but counted on the attempt, next to the number
 * of photos that passed.
 */
import type { Platform } from '../../types'
import { activityAPI } from '../../../src/api/activity'
import { refuse } from '../../core/exchange'
import type { createExams, ExamRecord } from '../../data/exams'
import type { Member } from '../../data/members'
import type { ExamBook } from './book'

/** Failures in a row after which the exam's rule applies. */
const mostFailures = 3

/** Before the paper a face that does not pass is a refusal, whose code tells why. */
export function checkFace(
  { faceVerdicts, registeredFaces }: ReturnType<typeof createExams>,
  { faceMode }: ExamRecord,
  member: Member,
  { image }: { image?: string },
) {
  if (!image) refuse(130001, 'A photo first', 422)
  if (faceMode === 1 && !registeredFaces.has(member.id)) refuse(130006, 'No face is registered', 422)
  // Taken after the two checks above, so a request refused there leaves the queue as it was.
  const verdict = faceVerdicts.shift()
  if (verdict === 'unknown') refuse(130008, 'Another face', 422)
  if (verdict === 'missing') refuse(130004, 'No face in the photo', 422)
  if (verdict === 'ended') refuse(130002, 'Too many failures', 422)
}

/** Photos of examinees: `/demo/exam` says what becomes of the next ones. */
export function examFaces({ post, data, now }: Platform, { exams, own }: ExamBook) {
  const { faceVerdicts, registeredFaces } = data.exams

  post(activityAPI.face.collect, ({ member, form }) => {
    const attempt = own(member, form.examRecordId)
    const { faceMode } = exams.require(attempt.examId)
    if (faceMode === 1 && !registeredFaces.has(member.id)) refuse(130006, 'No face is registered', 422)
    const verdict = faceVerdicts.shift()
    if (verdict === 'missing') refuse(130004, 'No face in the photo', 422)
    if (verdict === 'ended') refuse(130002, 'Too many failures', 422)
    const isOff = verdict === 'off'
    const hasPassed = faceMode === 2 || verdict !== 'unknown'
    // Three unknown verdicts in a row give 1, 2, 3 and set overLimit; a pass in between starts
    // again at 0. With faceMode 2 an unknown face passes too.
    attempt.faceFailures = hasPassed ? 0 : (attempt.faceFailures ?? 0) + 1
    attempt.face = {
      count: (attempt.face?.count ?? 0) + (hasPassed && !isOff ? 1 : 0),
      overLimit: attempt.faceFailures >= mostFailures,
    }
    return { companySupport: !isOff, result: hasPassed ? 1 : 0, examFaceStatistics: attempt.face }
  })
  post(activityAPI.face.pauseExam, ({ member, form }) => {
    // A repeated call keeps the first moment, from which resume measures the time to give back.
    own(member, form.examRecordId).pausedAt ??= now()
  })
  post(activityAPI.face.register, ({ member, form }) => {
    if (!form.image) refuse(20151, 'No face in the photo')
    registeredFaces.add(member.id)
    return { error_code: 0 }
  })
}
