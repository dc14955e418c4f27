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
  /** What the server knew; nothing where it could not be asked. */
  stored?: StoredAnswer[]
  /** Something was answered before. */
  isRestored: boolean
}

export interface PaperRequest {
  examId: string
  /** 1: the member has just said so. Otherwise only what was begun goes on. */
  begins: 0 | 1
  /** 1: the member knows which questions were changed. */
  hasHeardOfChanges?: 1
  /** The member's photo, where the exam asks for one. */
  imageType?: 1
  image?: string
}

/** The paper of a new or running attempt, with every answer that server or device know. */
export async function loadOpenPaper(request: PaperRequest): Promise<OpenedPaper> {
  const [{ body: exam }] = await Promise.all([postForm(examAPI.paper, request), serverTime()])
  const questions = numbered(exam)
  const attemptId = exam.examRecord.id
  const stored = await read(pathWith(examAPI.answers, { id: attemptId })).catch(failure => {
    // An empty paper would invite the member to answer all of it again.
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
