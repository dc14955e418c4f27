import { examAPI, type ExamPaper, type StoredAnswer } from '@/api/exam'
import { postForm, read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { serverNow, serverTime } from '@/commons/http/serverTime'
import { memberId } from '@/commons/member/signedIn'
import { hasCopy, restoreAnswers } from './answers'
import { lastAnsweredAt } from './keeper'
import { numbered, type Question } from './questions'

export interface LoadedPaper {
  exam: ExamPaper
  questions: Question[]
}

export interface OpenedPaper extends LoadedPaper {
  /** When it was loaded, by the server's clock. */
  loadedAt: number
  /** The answers on the server, if they could be loaded. */
  stored?: StoredAnswer[]
  /** Whether there are earlier answers. */
  isRestored: boolean
}

export interface PaperRequest {
  examId: string
  /** 1: the member has confirmed the start. Otherwise only a running attempt is continued. */
  begins: 0 | 1
  /** 1: the member was told which questions have changed. */
  hasHeardOfChanges?: 1
  /** The member's photo, if the exam needs one. */
  imageType?: 1
  image?: string
}

/** Loads the paper of a new or running attempt, with the answers from the server and the device. */
export async function loadOpenPaper(request: PaperRequest): Promise<OpenedPaper> {
  const [{ body: exam }] = await Promise.all([postForm(examAPI.paper, request), serverTime()])
  const questions = numbered(exam)
  const attemptId = exam.examRecord.id
  const stored = await read(pathWith(examAPI.answers, { id: attemptId })).catch(failure => {
    // Don't show an empty paper: the member would answer everything again.
    if (!hasCopy(attemptId)) throw failure
    return undefined
  })
  const isRestored = restoreAnswers(attemptId, questions, stored, lastAnsweredAt(attemptId, memberId()))
  return { exam, questions, loadedAt: serverNow(), stored, isRestored }
}

export async function loadFinishedPaper(attemptId: string): Promise<LoadedPaper> {
  const exam = await read(pathWith(examAPI.finishedPaper, { id: attemptId }))
  return { exam, questions: numbered(exam) }
}
