import { examAPI, type ExamPaper, type StoredAnswer } from '@/api/exam'
import { postForm, request as get } from '@/commons/http/client'
import { memberId } from '@/commons/member/signedIn'
import { hasCopy, restoreAnswers } from './answers'
import { lastAnsweredAt } from './keeper'
import { numbered, type Question } from './questions'

export interface LoadedPaper {
  exam: ExamPaper
  questions: Question[]
}

export interface OpenedPaper extends LoadedPaper {
  /** Milliseconds by which the server's clock is ahead of the device's. */
  ahead: number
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
  const { body: exam } = await postForm<ExamPaper>(examAPI.paper, request)
  const ahead = exam.serverTime - Date.now()
  const questions = numbered(exam)
  const attemptId = exam.examRecord.id
  const stored = await get<StoredAnswer[]>(examAPI.answers + attemptId).then(
    ({ body }) => body,
    failure => {
      // An empty paper would invite the member to answer all of it again.
      if (!hasCopy(attemptId)) throw failure
      return undefined
    },
  )
  const isRestored = restoreAnswers(attemptId, questions, stored, lastAnsweredAt(attemptId, memberId()))
  return { exam, questions, ahead, stored, isRestored }
}

export async function loadFinishedPaper(attemptId: string): Promise<LoadedPaper> {
  const { body: exam } = await get<ExamPaper>(examAPI.finishedPaper + attemptId)
  return { exam, questions: numbered(exam) }
}
