import type { Page } from './records'
import type { Approval } from './approvals'
import { service, type Ours, type Path } from './service'

/** Notices, mentions and what waits for the member. */
export const messageAPI = service({
  allCounts: 'message-cloud/message-notice/counts' as Path<MessageCounts>,
  noticeCount: 'message-cloud/message-notice/unread' as Path<{ count?: number | string } | string>,
  atCount: 'message-cloud/message-at-me/unread' as Path<{ num?: number | string }>,

  homeMessageNotice_URL: 'message-cloud/message-notice' as Path<Page<ListedNotice>>,
  homeMessageDetails_URL: 'message-cloud/message-notice/details/:id' as Path<ReadNotice>,
  homeMessageDeleteSomeOne_URL: 'message-cloud/message-notice/delete' as Path<never, void>,
  readNotices: 'message-cloud/message-notice/read' as Path<never, void>,
  /** Marks mentions as read by PUT, and takes them away by DELETE. */
  atMe: 'message-cloud/message-at-me' as Path<Page<Mention>, void>,

  homeSatisfiedResearchs_URL: 'training/class-activity/front/satisfied-research' as Path<Page<SurveyTodo>>,
  agencyMark: 'human/todo-task/front/handled' as Path<never, { result?: number }>,
  homeMessageAuditWorks_URL: 'course-study/study-task/front/audit-works' as Path<Page<WorkTodo>>,
  homeReport_URL: 'training/class-report/front/to-do' as Path<Page<ReportTodo>>,
  homePosition_URL: 'human/position-audit/front/to-do' as Path<Page<PositionTodo>>,
  existsTask: 'system/process-task/front/exists' as Path<{ id: string } | ''>,
  studyTaskCount: 'human/todo-task/count' as Path<{ recordCount?: number }>,
  /** The notice of another portal's message. */
  findNotice: 'message-cloud/message-notice/find' as Path<{ id?: string }>,
})

/** Lists have the beginning of a notice, its page has all of it, and the item that it is about. */
export type ListedNotice = Pick<Notice, 'id' | 'subject' | 'textContent' | 'createTime' | 'readStatus'>
export type ReadNotice = Omit<Notice, 'id' | 'textContent' | 'readStatus'>
/** Something that the platform tells the member. */
export interface Notice {
  id: string
  subject: string
  /** HTML. */
  content: string
  /** The beginning of it, as lists show it. */
  textContent: string
  createTime: number
  /** 0: unread. */
  readStatus: number
  /** The item that it is about. */
  businessType?: number
  businessId?: string
  link?: string
}

/** Somebody wrote "@" and the member's name. */
export interface Mention extends Ours<{
  headPortraitPath: string
  /** The post in which it stands, and its type. */
  businessId: string
  businessType: number
  businessName: string
}> {
  id: string
  /** Who did. */
  name: string
  /** HTML. */
  content: string
  createTime: number
  /** 0: unread. */
  readStatus: number
}

interface Person {
  fullName: string
  organization?: { name: string }
}

/** A survey of a training class. */
export interface SurveyTodo {
  id: string
  /** 0 open, 1 done. */
  finishStatus: number
  classActivity: {
    createTime: number
    businessName: string
    businessId: string
    ownerId: string
    startTime?: number
    endTime?: number
    finishStatus?: number
    classInfo: { className: string; status: number }
  }
}

/** An exam paper to mark. */
export interface PaperTodo {
  id: string
  targetId: string
  /** 2: marked once more. */
  type: number
  createTime: number
  /** Set once it is marked. */
  submitTime?: number
  examRecord?: {
    submitTime: number
    /** Times 100. */
    score?: number
    exam: { name: string; sourceType?: number; anonymityMark?: number | boolean }
    member: Person
  }
}

/** Homework to judge: of a study task, or of a training class. */
export interface WorkTodo extends Ours<{
  /** Its task and its author. */
  taskId: string
  memberId: string
}> {
  id: string
  createTime: number
  /** Study tasks: 3 waits, 1 and 2 passed, 4 failed. */
  finishStatus?: number
  /** Classes: none while it waits, 0 passed, 1 failed. */
  approvalStutas?: number
  studyTask?: { name: string; businessType: number }
  taskName?: string
  member?: Person
  submitName?: string
  orgName?: string
  commitTime?: number
  auditTime?: number
  /** Times 10. */
  score?: number
}

/** Who of a unit has arrived. Its id is that of the class. */
export interface ReportTodo {
  id: string
  createTime: number
  /** 0 open, 1 done. */
  status: number
  classInfo: { className: string } & Ours<{ id: string }>
  reportNum: number
  reportNumFinish: number
  endTime?: number
}

export interface ApprovalTodo extends Approval {
  startTime?: number
}

export interface PositionTodo {
  id: string
  createTime: number
  /** 3 waits, 5 done. */
  status?: number
  approvalStutas?: number
  position: { name: string }
  member?: Person
  submitName?: string
  orgName?: string
}

export interface MessageCounts {
  todoCount?: number
  innerCount?: number
  atCount?: number
}
