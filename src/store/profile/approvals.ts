import {
  approvedItemAPI,
  type Approval,
  type ApprovalDetail,
  type ApprovedItem,
  type Approver,
} from '@/api/approvals'
import { messageAPI } from '@/api/message'
import { approvalAPI, jobsAPI } from '@/api/profile'
import type { Page } from '@/api/records'
import { request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { defineModule, type Callable } from '../types'
import type { ListQuery } from './courses'
import { sends } from './oneRequest'
import { setsIn } from './sets'

const state = () => ({
  approvalMemberList: [] as Approver[],
  approvalMemberMore: false,
  trainList: undefined as object[] | undefined,
  /** The last request of the list. */
  previousRequest: null as { abort(): void } | null,
})

/** Applications: those that the member decides on, and their own. */
const approvals = defineModule({
  state,
  mutations: { SET_PROFILE_TRAIN_LIST: setsIn<ReturnType<typeof state>>()('trainList') },
  actions: {
    getApprovalDesc: sends<string, ApprovalDetail>('get', approvalAPI.desc, 'id'),
    /** The response has a body if the member still has to decide. */
    ifExistTask: sends<{ processinessId: string; userId: string }>('get', messageAPI.existsTask),

    /** Aborts the previous request, so that only the latest list arrives. */
    getUserApprovalList: ({ state: own }, params: ListQuery): Promise<HttpResponse<Page<Approval>>> =>
      request(approvalAPI.list, {
        params,
        before(sent) {
          own.previousRequest?.abort()
          own.previousRequest = sent
        },
      }),
    approvalOperate: sends<Record<string, unknown>>('get', approvalAPI.operate),
    approvalRevoke: sends<Record<string, unknown>>('get', approvalAPI.revoke),
    getApprovalMembers: sends<{ ids: string }, Approver[]>('post', approvalAPI.members, 'form'),

    // The following actions are only used by code outside the client.
    getUserWorkFlowCount: sends<string>('get', approvalAPI.userWorkFlowCount, 'id'),
    getApprovalCourseDesc: sends<string, ApprovedItem[]>('get', approvedItemAPI.courses, 'ids'),
    getApprovalGenseeDesc: sends<string, ApprovedItem[]>('get', approvedItemAPI.lives, 'ids'),
    getApprovalVhallDesc: sends<string, ApprovedItem[]>('get', approvedItemAPI.vhallLives, 'ids'),
    getApprovalCourseList: sends<string, (object | null)[]>('get', jobsAPI.courseProgressList, 'ids'),
  },
})
export default approvals

declare module '../types' {
  interface Mutations extends Callable<typeof approvals.mutations> {}
  interface Actions extends Callable<typeof approvals.actions> {}
}
