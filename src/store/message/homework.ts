import { homeworkAPI, type StudyTask, type Work, type WorkForm } from '@/api/homework'
import { whileBusy } from '@/commons/feedback/busy'
import { postForm, request } from '@/commons/http/client'
import { serverTime } from '@/commons/http/serverTime'
import type { Marked } from '@/commons/keeping/sendOnce'
import type { Context } from '../types'
import type { MessageState } from './state'

type MessageContext = Context<MessageState>

const read = async <T>(path: string, id: string): Promise<T> =>
  (await request<T>(`${path}/${encodeURIComponent(id)}`)).body

/** Study tasks, the works that members hand in, and how they are judged. */
export const homework = {
  messageStudyTask: (_: MessageContext, taskId: string): Promise<StudyTask> => read(homeworkAPI.task, taskId),
  messageStudyTaskStudent: (_: MessageContext, workId: string): Promise<Work> =>
    read(homeworkAPI.work, workId),
  /** What a member handed in for a task; nothing when that is still to come. */
  async messageStudyTaskStudentOther(
    _: MessageContext,
    params: { taskId: string; memberId: string },
  ): Promise<Work | undefined> {
    const { body } = await whileBusy(() =>
      request<Partial<Work>>(homeworkAPI.homeStudyTaskStudentOther_URL, { params }),
    )
    return body.id ? (body as Work) : undefined
  },

  async messageHandInWork(_: MessageContext, form: WorkForm & Partial<Marked>): Promise<{ id: string }> {
    return (await postForm<{ id: string }>(homeworkAPI.handIn, form)).body
  },

  /** `state` 0 pass, 1 fail; the score travels in tenths. */
  async messageWorkAudit(
    { dispatch }: MessageContext,
    verdict: { taskMemberId: string; score: number | ''; comment: string; state: 0 | 1 },
  ): Promise<void> {
    await postForm(homeworkAPI.workAudit, verdict)
    void dispatch('refreshMessageNumber')
  },
  /** `finishStatus` 1 pass, 4 fail. */
  async messageWorkStudyProgress(
    { dispatch }: MessageContext,
    verdict: { progressId: string; comments: string; finishStatus: 1 | 4; score: number | '' },
  ): Promise<void> {
    await postForm(homeworkAPI.studyProgress, verdict)
    void dispatch('refreshMessageNumber')
  },

  /** The server's clock, in milliseconds. */
  getServiceTime: (_: MessageContext): Promise<number> => serverTime(),
}
