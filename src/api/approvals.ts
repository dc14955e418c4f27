import { service, type Ours, type Path } from './service'

/** The items that approvals are about, by their ids; null for what a service does not know. */
export const approvedItemAPI = service({
  courses: 'course-study/course-front/find-by-ids' as Path<(ApprovedItem | null)[]>,
  vhallLives: 'live/vhall/front/find-by-ids' as Path<(ApprovedItem | null)[]>,
  lives: 'live/gensee/front/find-by-ids' as Path<(ApprovedItem | null)[]>,
})

/** Something that waits for the member's approval. */
export interface Approval extends Ours<{ state: ApprovalState }> {
  /** The item's id, "_" and a suffix. */
  businessId: string
  processInstanceId: string
  createTime: number
  originator?: string
  organizationName?: string
  /** The item's name. */
  approvalContent?: string
  /** 1 course, 2 live class, 3 live class of the second supplier. */
  approvalType?: number
}

export type ApprovalState = 'waiting' | 'approved' | 'refused' | 'revoked'

/** An approval with all that happened to it. */
export interface ApprovalDetail
  extends
    Approval,
    Ours<{
      /** Who takes part in it. */
      memberIds: string[]
      steps: ApprovalStep[]
    }> {}
export interface ApprovalStep {
  name: string
  time: number
  state: ApprovalState | 'applied'
  reason?: string
}

/** Somebody who takes part in an approval. */
export interface Approver {
  fullName: string
  organization?: { companyName?: string }
  memberDetail?: { headPortraitPath?: string }
  headPortrait?: string
}

export interface ApprovedItem {
  id: string
  name?: string
  subject?: string
  organization?: { name: string }
  approvalType: number
}
