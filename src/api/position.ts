import { service, type Ours, type Path } from './service'

/** What a position asks of those who hold it, and which ones they can grow into. */
export const positionAPI = service({
  basicInfo: 'course-study/position/front/find-basic-info' as Path<PositionBasicInfo>,
  chapterSectionInfo: 'course-study/position/front/find-chapter-section-info' as Path<PositionChapter[]>,
  abilityModel: 'course-study/position/front/ability/model' as Path<PositionAbility[]>,
  /** Notes which section was opened last. */
  updateLocation: 'course-study/position/front/update-location' as Path<never, void>,
  /** A request to be certified for a position, and what its reviewer decides. */
  audit: 'human/position-audit/front/detail' as Path<PositionAudit>,
  decideAudit: 'human/position-audit/front/decide' as Path<never, void>,
  devPositionList: 'human/position/dev-position-list' as Path<DevPosition[]>,
  devPositionLine: 'human/position/dev-position/line' as Path<DevPosition[]>,
})

export interface PositionBasicInfo {
  positionId: string
  name: string
  inco?: string
  /** What its holder has to be able to do. */
  desc?: string
  /** The file that describes the position. */
  instructionId?: string
  /** Chapters have to be taken in order. */
  learnSequence?: 0 | 1
  /** The section that was opened last. */
  lessonLocation?: string
  requireTotalCount?: number
  requireCompleteCount?: number
}

export interface PositionSection {
  businessId: string
  /** 1 a course, 2 a subject, 3 homework, 4 an exam. */
  businessType: 1 | 2 | 3 | 4
  name: string
  require: 0 | 1
  /** Which codes finish it depends on its kind: see `isFinished`. */
  finishStatus: number
  /** Seconds: how long a course or subject takes, and how long the member studied it. */
  courseTime?: number
  studyTotalTime?: number
}

export interface PositionChapter extends Ours<{ name: string }> {
  id: string
  /** Sections have to be taken in order. */
  learnSequence?: 0 | 1
  positionSections?: PositionSection[]
}

/** An ability of the position, by the required items that build it. */
export interface PositionAbility {
  name: string
  requireTotalCount?: number
  requireCompleteCount?: number
}

export const positionAuditStates = { waiting: 3, passed: 5 } as const
export interface PositionAudit {
  id: string
  /** One of `positionAuditStates`; none when it was refused. */
  status?: number
  reason?: string
  member: { fullName: string; headPortraitPath?: string; organization?: { name: string } }
  position: PositionBasicInfo
}

/** A position that the member can grow into. */
export interface DevPosition {
  id: string
  name: string
}
