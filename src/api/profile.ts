import type { KnowledgeItem } from './knowledge'
import type { Done } from './askBar'
import type { StudyBill, BillSkin } from './studyBill'
import type { OwnLecturerRecord, OwnLesson, PastLesson } from './lecturer'
import type { ProgressRecord } from './courseStudy'
import type { Approval, Approver, ApprovalDetail } from './approvals'
import type { Page, UploadedFile } from './records'
import { service, type Ours, type Path } from './service'

/** The member's own records, and where files of each kind are uploaded. */
export const profileAPI = service({
  uploadPhoto: 'human/file/upload-photo' as Path<never, UploadedFile[]>,
  uploadVideo: 'human/file/upload-video' as Path<never, UploadedFile[]>,
  newUploadVideo: 'human/file/upload-parse-file' as Path<never, UploadedFile[]>,
  uploadFileWithCut: 'human/file/upload-with-cut' as Path<never, UploadedFile[]>,
  uploadVideoWithTransform: 'human/file/upload-with-transform' as Path<never>,
  center: 'human/center' as Path<MemberCenter>,
  selfMessage: 'human/member/self' as Path<MemberRecord>,
  personMessage: 'human/member/person-message' as Path<never, void>,
  firstPassword: 'human/member/first-password' as Path<never, void>,
  changePassword: 'human/member/password' as Path<never, void>,
  logOff: 'human/member/log-off' as Path<never, number>,
  passedFirstCheck: 'human/member/first-check' as Path<never, void>,
  bindMessenger: 'human/member/messenger/bind' as Path<never, void>,
  untieMessenger: 'human/member/messenger/untie' as Path<never, void>,
})

/** What members have studied, in all their courses and by the days on which they did. */
export const learnedAPI = service({
  getLearnCourseBefore: 'course-study/learned/front/registered' as Path<Page<LearnedCourse>>,
  getLearnCourseDatas: 'course-study/learned/front/courses' as Path<Page<LearnedCourse>>,
  getLearnCourseSelectTime: 'course-study/learned/front/courses-of-range' as Path<Page<LearnedCourse>>,
  getLearnTimeAllNew: 'course-study/learned/front/total-time' as Path<{ studyTime: unknown[] }>,
  getLearnTimeOfRange: 'course-study/learned/front/time-of-range' as Path<{ studyTime: number[] }>,
})

/** Lists of the member's courses, subjects and documents. Paths of single records take "/" and an id behind them. */
export const myStudyAPI = {
  course: service({
    list: 'course-study/my/courses' as Path<Page<object>>,
    giveupStudyUrl: 'course-study/my/courses/give-up/:id' as Path<never, void>,
  }),
  ...service({
    subject: 'course-study/my/subjects' as Path<Page<object>>,
    subjectGiveUp: 'course-study/my/subjects/give-up/:id' as Path<never, void>,
    studyNumber: 'course-study/my/subjects/study-number',
    memberList: 'course-study/my/subjects/members',
    /** Courses and subjects by their ids. */
    course_list: 'course-study/course-front/list-by-ids' as Path<(SubjectOpening | null)[]>,
    knowledge: 'knowledge/my/documents' as Path<Page<KnowledgeItem>>,
    myKnowledgeDel: 'knowledge/my/documents/delete/:id' as Path<never, void>,
  }),
}

/** How a subject opens. */
export interface SubjectOpening {
  id: string
  subjectType?: number
  url?: string
}

/** Courses by their ids, and how far the member is in them. */
export const jobsAPI = service({
  courseProgressList: 'course-study/position/front/courses' as Path<
    (object | null)[],
    ({ id: string; name: string } | null)[]
  >,
  courseList: 'course-study/position/front/course-progress' as Path<never, ProgressRecord[]>,
})

export const lecturerAPI = service({
  getInfo: 'human/lecturer/own/info' as Path<OwnLecturerRecord>,
  activity: 'human/lecturer/own/activities' as Path<Page<OwnLesson>>,
  history: 'human/lecturer/own/history' as Path<Page<PastLesson>>,
  edit: 'human/lecturer/own/edit' as Path<never, void>,
})

/** Applications, and who decides on them. Paths of single records take "/" and an id behind them. */
export const approvalAPI = service({
  userWorkFlowCount: 'system/process-task/front/count/:id' as Path,
  /** Takes the id of the process behind it. */
  desc: 'system/process-task/front/detail/:id' as Path<ApprovalDetail>,
  list: 'system/process-task/front/page' as Path<Page<Approval>>,
  operate: 'system/process-task/front/operate' as Path<Done>,
  revoke: 'system/process-task/front/revoke' as Path<Done>,
  members: 'system/process-task/front/members' as Path<any, Approver[]>,
})

export const studyBillAPI = service({
  studyBill: 'bigdata/study-bill/front' as Path<StudyBill>,
  logo: 'bigdata/study-bill/front/logo' as Path<Ours<{ logo: string }>>,
  billSkin: 'bigdata/study-bill/front/skin' as Path<BillSkin>,
})

/** The members below a manager. */
export const subordinateAPI = service({
  list: 'course-study/course-study-progress/find-my-subordinate-sort',
  defaultlist: 'human/member-superior' as Path<Page<Subordinate>>,
})

export interface Subordinate extends Ours<{ headPortraitPath: string }> {
  memberName: string
  organizationName: string
}

/** A course that was studied in a range of days. */
export interface LearnedCourse extends Ours<{
  coverPath: string
  finishStatus: 0 | 1 | 2
  /** Seconds, in that range. */
  studyTime: number
}> {
  courseId: string
  name: string
}

/** A course as lists of positions and centres show it. */
export interface CourseProgressRow {
  id: string
  courseName: string
  finishStatus: number
  subjectType: number | null
  subjectUrl: string | null
}

/** Something that the member keeps. */
export interface CollectionRow {
  id: string
  businessId: string
  /** 1 a course, 2 a subject, 5 a live class, 7 a document. */
  businessType: CollectionType
  collectName: string
  createTime: number
  coverPath?: string
  cover?: string
  /** Of a document: what kind of file it is. */
  type?: number
  resourceId?: string
  name?: string
  resourceType?: number | string
}
export type CollectionType = 1 | 2 | 5 | 7

interface Named {
  id: string
  name: string
}

/** A member as their personal pages show them. */
export interface MemberRecord {
  id: string
  /** The account. */
  name: string
  fullName: string
  /** 0 male, 1 female. */
  sex?: 0 | 1
  phoneNumber?: string
  email?: string
  job?: Named
  /** The main position. */
  majoyPosition?: Named
  organization?: Named
  compOrganization?: Named
  memberDetail: {
    thumbnailPath?: string
    summary?: string
    credentialType?: string
    credentialTypeName?: string
    /** An identity card's number comes masked. */
    credentialValue?: string
    politicalizationId?: string
    /** No reply has it: `useNamedRecord` adds it. */
    politicalizationName?: string
  }
  /** Filled when WeChat is bound. */
  unionId?: string | null
  /** Filled when WeCom is bound. */
  companyWechatId?: string | null
}

/** What the personal tab shows of its member. */
export interface MemberCenter {
  name: string
  fullName: string
  organizationId?: string
  majoyPosition?: { name: string }
  memberDetail?: { headPortraitPath?: string; summary?: string }
  integralGrade?: { gradeName: string }
}
