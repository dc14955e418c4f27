import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** Training classes. A path that ends in "/" takes an id behind it. */
export const trainingAPI = service({
  // Who may enter a class, and as what.
  classCheck: 'training/student/front/check' as Path<ClassCheck>,
  frontCheck: 'training/class-info/front/check' as Path<ClassCheck>,
  entryCheck: 'training/class-info/front/validate' as Path<void>,
  teacherCheck: 'training/class-teacher/front/check' as Path<boolean>,
  lecturerCheck: 'training/class-lecturer/front/check' as Path<boolean>,
  signUpInfo: 'training/class-info/front/sign-up' as Path<SignUpInfo>,
  signUp: 'training/student/front/sign-up' as Path<never, void>,

  // The class and what it offers.
  classInfo: 'training/class-info/front/detail/:id' as Path<ClassInfo>,
  teachers: 'training/class-teacher/front/list' as Path<Page<ClassTeacher>>,
  /** Member ids, for the badges of a discussion. */
  teachList: 'training/class-lecturer/front/member-ids' as Path<string[]>,
  isBanzhuren: 'training/class-teacher/front/member-ids' as Path<string[]>,
  notices: 'training/class-notice/front' as Path<Page<ClassNotice>>,
  files: 'training/class-attachment/front' as Path<ClassAttachment[]>,
  fileUrl: 'training/class-attachment/front/url' as Path<ClassFileReply>,
  photos: 'training/class-photo/front' as Path<ClassPhoto[]>,
  ranking: 'training/student/front/ranking' as Path<Page<RankingRow>>,
  addressBook: 'training/student/front/address-book' as Path<Page<AddressBookRow>>,

  // Its activities, and how far a trainee is.
  activities: 'training/class-activity/front/list' as Path<ClassActivity[]>,
  today: 'training/class-activity/front/day' as Path<ClassActivity[]>,
  forecast: 'training/class-activity/front/forecast' as Path<ClassActivity[]>,
  activityDays: 'training/class-activity/front/days' as Path<string[]>,
  stageCheck: 'training/class-activity/front/stage-check' as Path<{ success: 0 | 1 }>,
  openTaskCounts: 'training/class-activity/front/open-count/:id' as Path<Record<string, number>>,
  openTasks: 'training/class-activity/front/open-tasks' as Path<Page<ActivityTask>>,
  openSectionTasks: 'training/class-activity/front/open-section-tasks' as Path<Page<SectionTask>>,
  allTasks: 'training/class-activity/front/tasks' as Path<Page<ListedTask>>,
  chapters: 'training/class-chapter/front/assessment' as Path<ClassChapter[]>,
  chapterActivities: 'training/class-chapter/front/activities' as Path<Page<ClassActivity>>,
  stepAssessment: 'training/class-assessment/front/chapters' as Path<ChapterProgress>,
  assessment: 'training/class-assessment/front/requirements' as Path<RequirementProgress>,
  courseCovers: 'training/class-activity/front/course-covers' as Path<{
    data: { id: string; coverPath?: string }[]
  }>,
  liveCovers: 'training/class-activity/front/live-covers' as Path<{
    data: { id: string; coverPath?: string }[]
  }>,

  // Sign-ins, as trainees see them.
  ownSigns: 'training/sign/front/mine' as Path<Page<OwnSign>>,
  signCounts: 'training/sign/front/my-counts' as Path<number[]>,
  sign: 'training/sign/front/record' as Path<never, { id?: string }>,
  report: 'training/class-report/front/record' as Path<never, 0 | 1>,
  askLeave: 'training/sign-leave/front' as Path<never, void>,

  // What the class teacher runs.
  signs: 'training/sign/teacher' as Path<Page<TeacherSign>, void>,
  oneSign: 'training/sign/teacher/:id' as Path<never, void>,
  signStudentCounts: 'training/sign/teacher/counts' as Path<ClassSignCount[]>,
  signStamp: 'training/sign/teacher/stamp' as Path<never, { timeStamp: string }>,
  leaves: 'training/sign-leave/teacher' as Path<Page<LeaveRequest>>,
  decideLeave: 'training/sign-leave/teacher/decision' as Path<never, void>,
  arrivals: 'training/class-report/teacher' as Path<Page<ArrivalRow>>,
  arrivalsOfUnit: 'training/class-report/teacher/unit' as Path<ArrivedTrainee[]>,
  trainees: 'training/student/teacher' as Path<Page<ClassTrainee>>,
  positions: 'training/student/teacher/positions' as Path<{ majoyPosition?: { name: string } }[]>,
  groups: 'training/student-group/teacher' as Path<TraineeGroups, void>,
  group: 'training/student-group/teacher/:id' as Path<never, void>,
  groupMembers: 'training/student-group/teacher/members' as Path<Page<GroupTrainee>, void>,
  ungrouped: 'training/student-group/teacher/candidates' as Path<Page<GroupTrainee>>,
})

/** 7 finished and 8 closed: nothing of the class can be taken or changed any more. */
export const classStatus = {
  toSignUp: 2,
  signUp: 3,
  waiting: 4,
  running: 5,
  /** Its time is over, and its teacher has yet to finish it. */
  over: 6,
  finished: 7,
  closed: 8,
} as const

export interface ClassInfo extends Ours<{
  /** HTML. */
  introduction: string
  place: string
  studentNum: number
  /** When the class was finished. */
  closeItemTime: number
}> {
  id: string
  className: string
  coverPath?: string
  /** The logo of the class's codes. */
  bannerPath?: string
  /** HTML. */
  classNotice?: string
  status: number
  /** 4: the class takes no sign-ins. */
  signType?: number
  /** 1: the home lists the activities of the day. */
  classType?: number
  /** 2: graded by its chapters, 3: by requirement levels. */
  assessmentType?: number
  /** 1: one chapter after the other. */
  chapterSortStudy?: number
  showRanking?: number
  /** 1: the ranking shows the top ten alone. */
  rankingRule?: number
  topics?: { topicId: string }[]
  upgradeRequirement?: Requirement[]
  startTime: number
  endTime: number
}

/** How the member stands to a class; `status` 2 is enrolled. */
export interface ClassCheck {
  classStudent?: { status: number }
  /** When the sign-up opens; none without such a period. */
  registerStartTime?: number
  currentTime: number
}
export const enrolled = 2

/** What somebody sees of a class who has yet to sign up. */
export interface SignUpInfo extends Ours<{
  coverPath: string
  /** HTML. */
  introduction: string
  place: string
  startTime: number
  endTime: number
  registerEndTime: number
  studentNum: number
  /** How many trainees the class takes. */
  places: number
}> {
  id: string
  className: string
}

export const businessTypes = {
  FACETEACH: 0,
  EXAME: 1,
  ASSESSMENT: 2,
  INVESTIGATE: 3,
  LIVE: 4,
  ASSIGNMENT: 5,
  OTHER: 6,
  EXAM_KH: 7,
  COURSE: 8,
  QUIZ: 9,
  /** A live class of the newer kind. */
  NEW_LIVE: 10,
} as const
export const ActivitySectionTypes = { EXAME: 1, ASSIGNMENT: 2, ASSESSMENT: 3 } as const

/** What a trainee reached in an activity. */
export interface ActivityProgress {
  /** Of homework: 0 nothing handed in, 1 and 2 passed, 3 not passed, 4 waits for its marks. */
  status?: number
  finishStatus?: 0 | 1
  /** Times 100. */
  activityScore?: number
}

/** A document 1, picture 2, sound 5, film 6 or e-book 7 of a class or one of its activities. */
export interface ClassAttachment {
  attachmentId: string
  /** The id under which a downloaded copy is kept, where it has one of its own. */
  attachId?: string
  attachType: number
  attachName?: string
  /** With its extension. */
  name: string
  extention?: string
}

/** A task inside a lesson. */
export interface ActivitySection {
  name: string
  businessType: number
  businessId: string
  startTime?: number
  endTime?: number
  /** 1: cannot be opened in the client. */
  importType?: number
}

export interface ClassActivity {
  id: string
  activityId?: string
  businessType: number
  businessId: string
  businessName: string
  startTime: number
  endTime: number
  required: boolean
  importType?: number
  classStudentActivityProgress?: ActivityProgress
  activitySections?: ActivitySection[]
  activityLectures?: { lecturerName: string }[]
  classroomAddress?: string
  businessAttachments?: ClassAttachment[]
}

/** 1 not begun, 2 open, 3 done, 4 missed. */
export type TaskState = 1 | 2 | 3 | 4
/** Something to do. A task that belongs to a lesson has a `name`, every other one a `businessName`. */
export type ActivityTask = ClassActivity & { name?: undefined }
export type SectionTask = ActivitySection & {
  id: string
  /** The lesson. */
  activityId: string
  businessName?: undefined
  /** The lesson's name. */
  ascriptionActivityName?: string
  classStudentActivityProgress?: ActivityProgress
}
export type ClassTask = ActivityTask | SectionTask
/** A row of the list that holds tasks of every state. */
export type ListedTask<T extends ClassTask = ClassTask> = T & { activityStatus: TaskState }

export interface ClassChapter extends Ours<{
  /** What each level asks of this chapter. */
  requirements: RequirementProgress
}> {
  id: string
  name: string
  /** 0 not passed, 1 passed at the standard level, else at the excellent one. */
  studentAssessment: number
}

/** How far a trainee is in a class that is graded by its chapters. */
export interface ChapterProgress {
  /** 1 the class grades the standard level only, 2 the excellent one as well. */
  progressFlag: number
  chapterNum: number
  excellentChapterNum: number
  chapterAllNum: number
}

export const requirementItems = [
  'mustNum',
  'chooseNum',
  'mustCourseHour',
  'chooseCourseHour',
  'academicMustNum',
  'academicChooseNum',
] as const
export type RequirementItem = (typeof requirementItems)[number]
type Amounts = Partial<Record<RequirementItem, number>>
/** What a level asks for: 1 the standard one, 2 the excellent one. Hours and credits are times 100. */
export type Requirement = Amounts & { assessment: 1 | 2 }
/** The levels' demands, and what the trainee has of each. */
export type RequirementProgress = Amounts & { upgradeRequirement: Requirement[] }

export interface ClassNotice {
  id: string
  title: string
  /** HTML. */
  content: string
  memberName: string
  createTime: number
}

export interface ClassTeacher extends Ours<{
  /** 1 the class teacher, 2 a lecturer. */
  role: 1 | 2
}> {
  id: string
  name: string
  headPortraitPath?: string
  phoneNumber?: string
}

export interface ClassFileReply {
  path: string
  thumbPath?: string
  extention: string
  /** 2: still being converted. */
  translateFlag?: number
  translateId?: string
  configId?: string
  size?: number
}

export interface ClassPhoto {
  attachmentId: string
  path: string
  thumbnailPath?: string
  name: string
  createTime: number
}

interface Person {
  fullName: string
  headPortraitPath?: string
}

export interface RankingRow {
  member: Person & { organization: { name: string } }
  activityFinishNum: number
}

/** What trainees see of each other. */
export interface AddressBookRow extends Ours<{ organizationName: string; isTeacher: boolean }> {
  id: string
  member: { fullName: string } & Ours<{ headPortraitPath: string; phoneNumber: string }>
}

/** A check of attendance. */
export interface ClassSign {
  id: string
  classId: string
  name: string
  place?: string
  startTime: number
  endTime: number
}
/** 1 signed, 2 late, 3 on leave, 4 not signed. */
export type SignStatus = 1 | 2 | 3 | 4
/** 1 waits, 2 approved, 3 refused. */
export type LeaveStatus = 1 | 2 | 3

/** The same as one trainee sees it. How the trainee stands is told by the filter of the list alone. */
export interface OwnSign extends ClassSign, Ours<{ signTime: number; leaveReason: string }> {
  classInfo?: Pick<ClassInfo, 'id' | 'status' | 'signType'>
  leaveStatus?: LeaveStatus
  refuseReason?: string
}

/** The same as the class teacher sees it: 1 not begun, 2 open, 3 over. */
export interface TeacherSign extends ClassSign {
  status: 1 | 2 | 3
}
export interface ClassSignCount {
  signId: string
  auditNum: number
  lateNum: number
  leaveNum: number
  signNotNum: number
  signNum: number
  studentNum: number
  signTotalNum: number
  unAuditNum: number
}

export interface LeaveRequest extends Ours<{
  reason: string
  createTime: number
  /** The sign-in that it is about. */
  sign: Pick<ClassSign, 'name' | 'startTime' | 'endTime'>
}> {
  id: string
  fullName: string
  headPortraitPath?: string
  phoneNumber?: string
  leaveStatus: LeaveStatus
}
export interface ClassLeaveDecision {
  id: string
  leaveStatus: 2 | 3
  /** 1: the trainee gets a notice. */
  isSend: 1 | 2
  /** The reason of a refusal, in the service's own spelling. */
  refuseContnet: string
  sendContent: string
  sendContentText: string
}

export interface ClassTrainee {
  id: string
  memberId: string
  member: Person & { name: string; sex: 0 | 1; phoneNumber?: string }
  organizationName: string
  companyName: string
  /** 1 added by the class teacher, 2 signed up, 3 came by a code. */
  sourceType: 1 | 2 | 3
}
/** The same as groups are made up of them. */
export interface GroupTrainee extends Ours<{ organizationName: string }> {
  id: string
  member: Person & { name: string }
}
export interface TraineeGroup {
  id: string
  name: string
  studentNum?: number
}
export interface TraineeGroups {
  items: TraineeGroup[]
  unGroupLen: number
}
/** The group of those who are in none. */
export const unGroup = 'unGroup'

/** A unit of the class, and how many of its trainees have arrived. */
export interface ArrivalRow {
  id: string
  organization: { name: string }
  reportNumFinish?: number
  reportNum?: number
}
export interface ArrivedTrainee extends Ours<{ isArrived: boolean }> {
  id: string
  member: Person & { jobName?: string }
  createMember: { fullName: string }
}
