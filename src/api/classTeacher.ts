import type { Page } from './records'
import { service, type Ours, type Path } from './service'
import type { ClassNotice } from './training'

/** What class teachers see of all their classes, and tell and offer them. */
export const classTeacherAPI = service({
  teacherInfo: 'training/student/class-teacher/teacher-info' as Path<{ member?: TeacherMember }>,
  figures: 'bigdata/class/teacher/person-info' as Path<TeacherFigures>,
  classes: 'training/student/class-teacher/my-manage-class' as Path<Page<ManagedClass>>,

  // What is behind the figures. Each takes the period as `range`.
  profile: 'bigdata/class/teacher/class-profile' as Path<ClassProfile>,
  students: 'bigdata/class/teacher/students' as Path<Page<StudentRow>>,
  studentTotals: 'bigdata/class/teacher/student-totals' as Path<StudentTotals>,
  joinRates: 'bigdata/class/teacher/join-rates' as Path<Page<ClassRate>>,
  graduations: 'bigdata/class/teacher/graduations' as Path<Page<ClassRate>>,
  lives: 'training/class-activity/teacher/lives' as Path<Page<ClassLive>>,

  notices: 'training/class-notice/teacher' as Path<Page<TeacherNotice>, void>,
  notice: 'training/class-notice/teacher/:id' as Path<TeacherNotice, void>,

  /** Refuses a class that can hold no draw any more. */
  isEnd: 'training/class-info/teacher/is-end' as Path,
  draws: 'microclass/class-lottery' as Path<Page<ClassDrawRow>, SavedDraw>,
  draw: 'microclass/class-lottery/:id' as Path<ClassDraw, SavedDraw>,
  publishDraw: 'microclass/class-lottery/:id/publish' as Path,
  drawMembers: 'microclass/class-lottery-record/members' as Path<Page<DrawMember>>,
  memberDraws: 'microclass/class-lottery-record/wins' as Path<Page<DrawWin>>,
})

interface TeacherMember {
  headPortraitPath?: string
  fullName: string
  /** The account. */
  name: string
}

export const figureKeys = [
  'classNum',
  'studentNum',
  'joinRateAvg',
  'graduateRateAvg',
  'finishClassNum',
] as const
export type FigureKey = (typeof figureKeys)[number]
/** Rates come as texts such as "89.6%". */
export type TeacherFigures = Record<FigureKey, number | string>

/** A class as its teacher follows it. */
export interface ManagedClass extends Ours<{ coverPath: string }> {
  id: string
  className: string
  status: number
  startTime: number
  endTime: number
  /** 1: trainees sign up. */
  isRegister: 0 | 1
  registerStartTime?: number
  registerEndTime?: number
  /** 2: trainees report their arrival. */
  isReport: number
  viewNumber?: number
  reportCount?: number
  studentTotalNum?: number
  /** Sign-ins made, and due. */
  totalClassSignNum?: number
  totalNeedSignNum?: number
  /** Units whose trainees are all there, and all units. */
  totalSubmitReportNum?: number
  totalNeedSubmitReportNum?: number
  totalActivityNum?: number
  processActivityNum?: number
  finishActivityNum?: number
  startActivityNum?: number
  studentFinishStartActivityNum?: number
  assessmentStudentNum?: number
  excellentStudentNum?: number
  studentGraduationNum?: number
  /** Times 100, as the satisfaction in percent. */
  actualMoney?: number
  satisfaction?: number
  closeItemTime?: number
  waitAuditStudentNum?: number
  /** Sign-ins that are open now. */
  processAttendanceNum?: number
}

export interface ClassProfile {
  states: { status: number; count: number }[]
  studentNum: number
  activityNum: number
  /** In percent, times 100. */
  satisfaction?: number
}
export interface StudentRow {
  id: string
  fullName: string
  className: string
  organizationName: string
  finishNum: number
}
export interface StudentTotals {
  studentNum: number
  arrivedNum: number
  finishNum: number
  activityNum: number
}
/** How many trainees of a class, of all that it has. */
export interface ClassRate {
  id: string
  className: string
  count: number
  studentNum: number
}

export interface ClassLive extends Ours<{
  /** 10: one of the second supplier. */
  businessType: number
}> {
  /** The live. */
  businessId: string
  businessName: string
  status: 1 | 2 | 3
  classInfo: { className: string }
  lecturerNames: string
  subNumber?: number
  startTime: number
  /** 2: can only be begun on a computer. */
  liveType: number
}

export interface TeacherNotice extends ClassNotice {
  classInfo: { id: string; className: string }
}

/** 0 saved, 1 published, 2 begun or over. */
export type DrawStatus = 0 | 1 | 2
export interface SavedDraw {
  id: string
  name: string
}
export interface ClassDrawRow extends SavedDraw, Ours<{ beginTime: number; endTime: number }> {
  status: DrawStatus
}
export interface ClassDraw {
  name: string
  beginTime: number
  endTime: number
  lotteryActivityModuleList: { businessId: string }[]
  descriptionText?: string
  /** 1: who has won may win again. */
  isLotteryAgain: 0 | 1 | '0' | '1'
  prizes: ClassDrawPrize[]
}
export interface ClassDrawPrize {
  name: string
  awardsName: string
  /** How many there are of it. */
  prizeTotalNum?: number
  imgId?: string
  imgPath?: string
  /** How many were won. */
  isReceived?: number
}
export interface ClassDrawForm {
  id?: string
  /** The class that the draw was saved with, and the one that it gets now. */
  businessId: string
  newBusinessId?: string
  className: string
  name: string
  beginTime: number
  endTime: number
  descriptionText: string
  moduleType: 2
  operationType: 2
  type: 1
  accessType: 1
  skinId: 'skin1'
  isLotteryAgain: '0' | '1'
  /** A list as JSON text. */
  prizeListJson: string
}
export interface DrawMember {
  memberId: string
  member?: { fullName: string }
  organization?: { name: string }
  prizeNum?: number
}
export interface DrawWin {
  lotteryPrizeName: string
  lotteryTime: number
}
