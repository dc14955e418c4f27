import { examAPI, type ExamPaper, type StoredAnswer } from '@/api/exam'
import { postForm, request } from '@/commons/http/client'
import { hasCopy, restoreAnswers } from '@/store/exam/answers'
import { numbered, type Question } from '@/store/exam/questions'

export interface LoadedPaper {
  exam: ExamPaper
  questions: Question[]
  /** Something was answered before. */
  isRestored: boolean
  /** Milliseconds by which the server's clock is ahead of the device's. */
  ahead: number
}

/** The paper of a new or running attempt, with every answer that server or device know. */
export async function loadOpenPaper(examId: string): Promise<LoadedPaper> {
  const { body: exam } = await postForm<ExamPaper>(examAPI.paper, { examId })
  const ahead = exam.serverTime - Date.now()
  const questions = numbered(exam.paper.questions)
  const attemptId = exam.examRecord.id
  const stored = await request<StoredAnswer[]>(examAPI.answers + attemptId).then(
    ({ body }) => body,
    failure => {
      // An empty paper would invite the member to answer all of it again.
      if (!hasCopy(attemptId)) throw failure
      return undefined
    },
  )
  return { exam, questions, ahead, isRestored: restoreAnswers(attemptId, questions, stored) }
}

export async function loadFinishedPaper(attemptId: string): Promise<LoadedPaper> {
  const { body: exam } = await request<ExamPaper>(examAPI.finishedPaper + attemptId)
  return { exam, questions: numbered(exam.paper.questions), ahead: 0, isRestored: false }
}
