import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** How a director's team learns, and what the director does about it. */
export const teamAPI = service({
  figures: 'bigdata/superior/person-info' as Path<TeamFigures>,
  rank: 'bigdata/superior/team-rank' as Path<Page<RankedMember>>,
  completions: 'human/task-complete-record' as Path<Page<Completion>>,
  progress: 'human/task/find-my-team-member' as Path<Page<MemberProgress>>,
  units: 'human/organization/front/team-tree' as Path<TeamUnit[]>,
  unitMembers: 'human/member/front/team-members' as Path<Page<TeamMemberRow>>,
  memberTasks: 'human/task/front/member-tasks' as Path<Page<DirectorTask>>,
  /** Who assigned something to members. */
  pushedBy: 'human/task/front/push-user' as Path<{ member?: { fullName: string } }>,
  course: 'course-study/team/front/course' as Path<TaskCourse>,
  subject: 'course-study/team/front/subject' as Path<SubjectChapter[]>,
  releaseOrganization: 'course-study/team/front/release-org' as Path<{ releaseOrg?: { name: string } }>,
  trainingClass: 'training/team/front/class-info' as Path<{ className: string }>,
  classProgress: 'training/team/front/class-staff' as Path<Page<TaskPart>>,
  template: 'message-cloud/template/front/content' as Path<{ content: string }>,
  remindOne: 'human/task/front/remind-member' as Path<never, void>,
  remindAll: 'human/task/front/remind' as Path<never, void>,
})

/** What the director's card counts: how much of it, in the period that was asked for each. */
export interface TeamFigures {
  memberNum: number
  taskNum: number
  finishTaskNum: number
  /** Seconds. */
  studyTime: number
}

export interface RankedMember extends Ours<{
  /** Seconds of study, finished tasks or points, as was asked. */
  score: number
}> {
  id: string
  newIndex: number
  headPortraitPath?: string
  newFullName: string
  fullPath?: string
  shortPath?: string
}

export interface Completion {
  id: string
  completeTime: number
  memberName: string
  businessType: number
  name: string
}

export interface MemberProgress extends Ours<{ studyTime: number }> {
  member: { id: string; fullName: string; majoyPosition?: { name?: string }; headPortraitPath?: string }
  organizationName: string
  complete: number
  total: number
}

export interface TeamUnit {
  organizationId: string
  organizationName: string
  memberNum: number
}
export interface TeamMemberRow {
  id: string
  memberFullName: string
  headPortraitPath?: string
}

/** One task of a member, as it is stored. What its numbers mean depends on its kind. */
export interface DirectorTask {
  id: string
  businessId: string
  /** 1 course, 2 subject, 3 and 7 exams, 4 survey, 5 class, 6 and 12 lives, 8 and 13 learning packages. */
  businessType: number
  name: string
  /** The task's own state; of a survey how the member stands. */
  status: number
  startTime?: number
  endTime?: number
  researchQuestionary?: { status: number }
  finishStatus?: number
  showStatus?: number
  outerStatus?: number
  examRegist?: { credit?: number; topScore?: number }
  paperClass?: { totalScore?: number }
  /** As it is shown; the other scores are times 100. */
  passScore?: number
  credit?: number
  lastStudyTime?: number
}

export interface TaskPart {
  id: string
  name: string
  /** 2 and 4 finished, 1 under way, 3 given up. */
  finishStatus?: number
}
export interface TaskChapter {
  name?: string
  courseChapterSections: TaskPart[]
}
/** Subjects keep the progress apart. */
export interface SubjectChapter {
  name?: string
  courseChapterSections: { id: string; name: string; progress?: Pick<TaskPart, 'finishStatus'> }[]
}
export interface TaskCourse {
  id: string
  name: string
  courseChapters: TaskChapter[]
}

/** Something in a learning package, and how far a member is in it. */
export interface PackageItemProgress extends Ours<{ id: string; businessId: string }> {
  businessName: string
  /** 1 course, 2 subject, 4 homework. */
  businessType: number
  isRequired: number
  finishStatus: number
}
