import { service, type Ours, type Path } from './service'

/** Study tasks that ask for a work, and the works themselves. */
export const homeworkAPI = service({
  task: 'course-study/study-task/front/task/:id' as Path<StudyTask>,
  work: 'course-study/study-task/front/work/:id' as Path<WorkReply>,
  homeStudyTaskStudentOther_URL: 'course-study/study-task/front/member-work' as Path<WorkReply | undefined>,
  handIn: 'course-study/study-task/front/hand-in' as Path<never, void>,
  /** Judges the work of a study task, and that of a training class. */
  studyProgress: 'course-study/study-task/front/audit' as Path<never, void>,
  workAudit: 'training/task-member/front/audit' as Path<never, void>,
  getLookWorkFile: 'course-study/study-task/front/work-file',
})

/** 0 archive, 1 document, 2 picture, 3 audio, 4 video, 5 e-book; -1 an archive that nobody here can open. */
export type AttachmentContent = -1 | 0 | 1 | 2 | 3 | 4 | 5

export interface WorkAttachment {
  attachmentId: string
  name?: string
  fileName?: string
  contentType?: AttachmentContent
}

export interface StudyTask {
  id: string
  name: string
  /** HTML. */
  content?: string
  attachmentList?: WorkAttachment[]
  /** Who has to hand something in. The first entry names the task for the look-up of a member's work. */
  members?: { taskId: string }[]
}

/** What a member handed in, as the service tells it. */
export interface WorkReply extends Ours<{
  id: string
  memberId: string
  memberName: string
  commitTime: number
  /** 3 waits, 1 and 2 passed, 4 failed. */
  finishStatus: number
  /** Times 10. */
  score: number
  comments: string
  auditTime: number
  /** The work belongs to a training class. */
  isClassWork: boolean
  /** The signed-in member may judge it. */
  isReviewer: boolean
}> {
  taskId: string
  title?: string
  /** HTML. */
  content?: string
  contentTxt?: string
  attachmentList?: WorkAttachment[]
  /** A file that is the work itself. */
  attachmentId?: string
}
/** The same with what the way to it tells. */
export type Work = WorkReply & { id: string; memberId: string }

export interface WorkForm {
  taskId: string
  memberId: string
  title: string
  content: string
  contentTxt: string
}
