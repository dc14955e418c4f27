import { service } from './service'

/** What a position asks of those who hold it. */
export const positionAPI = service({
  basicInfo: 'course-study/position/front/find-basic-info',
  chapterSectionInfo: 'course-study/position/front/find-chapter-section-info',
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
  requireTotalCount: number
  requireCompleteCount: number
}

export interface PositionSection {
  businessId: string
  /** 1 a course, 2 a subject, 3 homework, 4 an exam. */
  businessType: 1 | 2 | 3 | 4
  name: string
  require: 0 | 1
  finishStatus: number
}

export interface PositionChapter {
  id: string
  name?: string
  learnSequence?: 0 | 1
  positionSections?: PositionSection[]
}
