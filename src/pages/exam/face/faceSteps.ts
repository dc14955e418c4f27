import type { ExamPaper } from '@/api/exam'
import { errorCodeOf } from '@/commons/feedback/failure'

/** Where a face check stands: what the panel shows, and what its member can do. */
export type FaceStep =
  | 'photo'
  | 'checking'
  | 'again'
  | 'password'
  | 'register'
  | 'passed'
  /** Failed too often, or not needed any more: the member goes on all the same. */
  | 'goOn'
  /** The invigilator has to look. */
  | 'review'
  | 'ended'

export interface FaceState {
  step: FaceStep
  /** Text keys: what has happened, and what that means for the member. */
  title: string
  message?: string
}

export const firstStep: FaceState = { step: 'photo', title: 'lkh.client.exam.facePhoto' }
export const checking: FaceState = { step: 'checking', title: 'lkh.1074133' }
export const passed: FaceState = { step: 'passed', title: 'lkh.1074136' }
export const failed: FaceState = { step: 'again', title: 'lkh.1074129' }
export const switchedOff: FaceState = {
  step: 'goOn',
  title: 'lkh.1074137',
  message: 'lkh.client.exam.faceOff',
}
export const failedTooOften: FaceState = { step: 'goOn', title: 'lkh.1074135' }
export const toRegister: FaceState = { step: 'register', title: 'lkh.1074130' }
export const inReview: FaceState = { step: 'review', title: 'lkh.1074135', message: 'lkh.1065787' }
export const ended: FaceState = { step: 'ended', title: 'lkh.1074137', message: 'lkh.103765' }

const noFace: FaceState = { ...failed, message: 'lkh.1065785' }

const refusals: Record<number, FaceState> = {
  130001: firstStep,
  130002: ended,
  130004: noFace,
  130005: ended,
  130006: { step: 'password', title: 'lkh.1074130', message: 'lkh.1065786' },
  130007: inReview,
  130008: failed,
}

/** Codes with which the platform asks for a face before it gives a paper. */
export const asksForFace = (failure: unknown) => (errorCodeOf(failure) ?? 0) in refusals

const notRegistered = 130006

/**
 * What a failed check means. Whatever else went wrong, the member can try again; a photo that is compared with nothing
 * needs no registered face.
 */
export function afterFailure(failure: unknown, faceMode?: ExamPaper['faceMode']): FaceState {
  const code = errorCodeOf(failure) ?? 0
  if (code === notRegistered && faceMode === 2) return noFace
  const known = refusals[code]
  if (known) return known
  const isOffline = (failure as { status?: number }).status === 0
  return isOffline ? { ...failed, message: 'lkh.1065783' } : failed
}

/** The same for a photo that is to be registered. */
export function afterRefusedRegistration(failure: unknown): FaceState {
  const code = errorCodeOf(failure)
  if (code === 20100) return { step: 'ended', title: 'lkh.1074129' }
  if (code === 90137) return { step: 'ended', title: 'lkh.1074135' }
  return { step: 'register', title: code === 20151 ? 'lkh.1074129' : 'lkh.1074134' }
}

/** The questions, counted from 0, at which a face is checked. The first check comes before the paper. */
export const checkPlaces = (questions: number, checks: number): number[] => [
  ...new Set(Array.from({ length: checks }, (_, turn) => Math.ceil((questions / checks) * turn))),
]
