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
  activities: 'human/study-center/front/activities' as Path<Page<ActivityCardRecord>>,
})

/** Credits and class hours are times 100, the study time counts seconds. */
export interface StudySummary {
  credit: number
  courseHour: number
  integral: number
  studyTime: number
}

export interface InterestRow {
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
  /** The record of an expert, and the member's mark on it. */
  expertId?: string
  attentionId?: string
}

/** Points that an expert earned by rewarded posts, and by subscriptions. */
export interface ExpertSummary {
  rewardIntegral: number
  subscriptionIntegral: number
}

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
