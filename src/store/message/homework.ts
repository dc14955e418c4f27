import { homeworkAPI, type StudyTask, type WorkForm, type WorkReply } from '@/api/homework'
import { whileBusy } from '@/commons/feedback/busy'
import { postForm, read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { serverTime } from '@/commons/http/serverTime'
import type { Marked } from '@/commons/keeping/sendOnce'
import type { Context } from '../types'
import type { MessageState } from './state'

type MessageContext = Context<MessageState>

/** Homework: the tasks, what members hand in, and its marking. */
export const homework = {
  messageStudyTask: (_: MessageContext, taskId: string): Promise<StudyTask> =>
    read(pathWith(homeworkAPI.task, { id: taskId })),
  messageStudyTaskStudent: (_: MessageContext, workId: string): Promise<WorkReply> =>
    read(pathWith(homeworkAPI.work, { id: workId })),
  /** What a member has handed in for a task; `undefined` if there is nothing yet. */
  async messageStudyTaskStudentOther(
    _: MessageContext,
    params: { taskId: string; memberId: string },
  ): Promise<WorkReply | undefined> {
    const work = await whileBusy(() => read(homeworkAPI.homeStudyTaskStudentOther_URL, params))
    // The response is an empty object if there is none.
    return work && Object.keys(work).length ? work : undefined
  },

  async messageHandInWork(_: MessageContext, form: WorkForm & Partial<Marked>): Promise<void> {
    await postForm(homeworkAPI.handIn, form)
  },

  /** `state` 0 means pass, 1 fail; the score is sent times 10. */
  async messageWorkAudit(
    { dispatch }: MessageContext,
    verdict: { taskMemberId: string; score: number | ''; comment: string; state: 0 | 1 },
  ): Promise<void> {
    await postForm(homeworkAPI.workAudit, verdict)
    void dispatch('refreshMessageNumber')
  },
  /** `finishStatus` 1 means pass, 4 fail. */
  async messageWorkStudyProgress(
    { dispatch }: MessageContext,
    verdict: { progressId: string; comments: string; finishStatus: 1 | 4; score: number | '' },
  ): Promise<void> {
    await postForm(homeworkAPI.studyProgress, verdict)
    void dispatch('refreshMessageNumber')
  },

  /** The server's time in milliseconds. */
  getServiceTime: (_: MessageContext): Promise<number> => serverTime(),
}
