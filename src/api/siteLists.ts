import type { CategoryRecord } from './courseStudy'
import type { KnowledgeItem } from './knowledge'
import type { Page } from './records'
import { service, type Path } from './service'

/** What a sub-site offers, as the lists on its pages ask for it. */
export const siteListAPI = service({
  exams: 'exam/resource-pool/find-exams' as Path<Page<SiteActivity>>,
  classes: 'training/student/class-info/branch-activity-list' as Path<Page<SiteActivity>>,
  lives: 'live/resource-pool/branch-activity-list' as Path<Page<SiteActivity>>,
  genseeLives: 'course-study/resource-pool/gensee/branch-activity-list' as Path<Page<SiteActivity>>,
  surveys: 'exam/resource-pool/find-questionarys' as Path<Page<SiteActivity>>,
  studies: 'course-study/resource-pool/branch-study-list' as Path<Page<SiteStudy>>,
  knowledge: 'course-study/knowledge/front-list' as Path<Page<KnowledgeItem>>,
  categories: 'system/resouce-category/find-list' as Path<CategoryRecord[]>,
  positionChannels: 'human/position/channel/find-much-depth' as Path<PositionNode[]>,
  ownPosition: 'human/position/channel/find-by-position' as Path<(PositionNode | null)[]>,
})

/** An exam, class, live or survey. */
export interface SiteActivity {
  id: string
  name: string
  coverPath?: string
  startTime?: number
  endTime?: number
  joinNumber?: number
  /** Of classes: 1 the first kind. */
  classTypeFlag?: number
  /** What it is, by the codes of the lists that were merged: added there. */
  businessType?: string
}

/** A course (`resourceType` 1) or subject (2) with its price. */
export interface SiteStudy {
  id: string
  name: string
  coverPath?: string
  resourceType: number
  /** 3: a subject of another platform. */
  subjectType?: number
  /** Added by the list that shows it. */
  finishStatus?: number
  /** 0 for members alone, 1 paid, 2 free. */
  label?: number | null
  /** Times 100. */
  coin?: number
  discountCoin?: number
  /** 2: paid with money. */
  payType?: number
  credit?: number
  courseHour?: number
  /** 0 to 100. */
  avgScore?: number
  visits?: number
}

/** A channel (`type` 1) or a position in it (2). */
export interface PositionNode {
  id: string
  parentId: string
  name: string
  type: number
  sequence: number
  icon?: string
  description?: string
}
