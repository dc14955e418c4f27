/*
 * Reads the pages of the to-do lists, and handles the check before a paper is marked and the
 * clean-up once somebody else has marked it. All lists but the approvals come from one factory,
 * which binds a path and returns an action. Pages are returned to the caller and not committed
 * here.
 */
import { examAPI } from '@/api/exam'
import {
  messageAPI,
  type ApprovalTodo,
  type PaperTodo,
  type PositionTodo,
  type ReportTodo,
  type SurveyTodo,
  type WorkTodo,
} from '@/api/message'
import type { Page } from '@/api/records'
import type { Path } from '@/api/service'
import { postForm, read } from '@/commons/http/client'
import { getApprovedApi } from '@/commons/member/approvals'
import { memberId } from '@/commons/member/signedIn'
import { forgetMarks } from '../exam/marks'
import type { Context } from '../types'
import type { MessageState } from './state'

type MessageContext = Context<MessageState>
interface Asked {
  page: number
  pageSize: number
}

/**
 * `P` lets a list accept an extra filter, such as `wait`, which is passed on with the paging.
 */
const list =
  <T, P extends Asked = Asked>(path: Path<Page<T>>) =>
  (_: MessageContext, params: P): Promise<Page<T>> =>
    read(path, params)

/** The member's to-dos, and the checks before a paper is marked. */
export const todos = {
  getMessageSatisfiedResearchs: list<SurveyTodo>(messageAPI.homeSatisfiedResearchs_URL),
  getMessageMarkPapers: list<PaperTodo, Asked & { wait?: number }>(examAPI.getMarkPapersApi),
  getMessageAuditWorks: list<WorkTodo, Asked & { finishStatus?: number }>(
    messageAPI.homeMessageAuditWorks_URL,
  ),
  getMessageReport: list<ReportTodo>(messageAPI.homeReport_URL),
  getMessagePosition: list<PositionTodo>(messageAPI.homePosition_URL),
  // The member's id is read on each call, not when the module loads. The fixed fields follow the
  // spread, so `asked` can't override them.
  getMessageApproval: (_: MessageContext, asked: Asked): Promise<Page<ApprovalTodo>> =>
    getApprovedApi({ ...asked, userId: memberId(), type: 'unApproved' }),

  /** `status` 1 means that the paper may be marked now. */
  messageMarkPaper(_: MessageContext, targetId: string): Promise<{ status: number }> {
    return read(examAPI.validatePaperApi, { targetId })
  },
  /** Removes a paper that somebody else has marked from the list. Returns whether it was there. */
  async messageAgencyMark(_: MessageContext, targetId: string): Promise<boolean> {
    // Comes before the request, so it takes effect even if the post fails.
    forgetMarks(targetId)
    return Boolean((await postForm(messageAPI.agencyMark, { targetId })).body.result)
  },
}
