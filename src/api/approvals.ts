import { service } from './service'

/** The items that approvals are about, by their ids. */
export const approvedItemAPI = service({
  courses: 'course-study/course-front/find-by-ids',
  vhallLives: 'live/vhall/front/find-by-ids',
  lives: 'live/gensee/front/find-by-ids',
})

/** Something that waits for the member's approval. */
export interface Approval {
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

export interface ApprovedItem {
  id: string
  name?: string
  subject?: string
  organization?: { name: string }
  approvalType: number
}
