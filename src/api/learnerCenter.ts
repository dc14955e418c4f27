import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** What a member takes part in. */
export const learnerAPI = service({
  /** Each figure counts from its own range on; without one, of all time. */
  studySummary: 'bigdata/person/study-summary' as Path<StudySummary>,
  /** Who follows, studies or joins the same as the member. */
  interests: 'ask-bar/attention/love-me-people' as Path<Page<InterestRow>>,
  positionsOf: 'human/member/getPositionByMemberId' as Path<
    { id: string; majoyPosition?: { name: string } }[]
  >,
  expertSummary: 'bigdata/system/expert/integral/summary' as Path<ExpertSummary>,
  packages: 'human/push-package/front/received' as Path<Page<LearningPackageCardRecord>>,
  activities: 'human/study-center/front/activities' as Path<Page<ActivityCardRecord>>,
})

/** Credits and class hours are times 100, the study time counts seconds. */
export interface StudySummary {
  credit: number
  courseHour: number
  integral: number
  studyTime: number
}

export interface InterestRow extends Ours<{
  /** The record of an expert, and the member's mark on it. */
  expertId: string
  attentionId: string
}> {
  member: {
    id: string
    fullName: string
    headPortraitPath?: string
    organization?: { name: string }
    /** Filled in from the positions of all members of the list. */
    jobName?: string
  }
  sameAttentionExpertCount?: number
  /** 1 took the same course, 6 joined the same activity. */
  businessType?: number
  updateTime?: number
  expert?: boolean
  /** 0: not followed. */
  attentionStatus?: number
}

/** Points that an expert earned by rewarded posts, and by subscriptions. */
export type ExpertSummary = Ours<{ rewardIntegral: number; subscriptionIntegral: number }>

export interface ActivityCardRecord extends Ours<{
  /** The member is among those who take part. */
  hasJoined: boolean
  /** An exam that was taken: it has records. */
  hasRecords: boolean
}> {
  businessId: string
  /** What it opens: see `ownActivityItems`. */
  businessType: number
  /** Where an outside activity lies. */
  url?: string
  name: string
  coverPath?: string
  startTime?: number
  endTime?: number
}

/** A learning package that was sent to the member. */
export interface LearningPackageCardRecord {
  pushId: string
  name: string
  /** Who sent it: 1 a director, 5 the platform. */
  type: number
  /** 7: withdrawn. */
  status: number
  /** 5: withdrawn. */
  pushStatus: number
  /** Whole days until it closes. */
  remainDays?: number
  /** 1 not started, 2 under way, 3 finished. */
  taskStatus: 1 | 2 | 3
  taskComplete: number
  totalTask: number
}
