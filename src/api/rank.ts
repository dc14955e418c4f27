import { service, type Ours, type Path } from './service'

/** The company's rankings, and the member's own place in each. */
export const rankAPI = service({
  rankCourseUrl: 'course-study/course-total/course-finish-count' as Path<RankReply>,
  rankStudyTimeUrl: 'course-study/course-total/course-study-time' as Path<RankReply>,
  rankIntegralUrl: 'system/integral-result/rank-app' as Path<RankReply>,
  rankCourseHour: 'system/course-hour/rank-app' as Path<RankReply>,
  rankCredit: 'system/credit/rank-app' as Path<RankReply>,

  getCourseUrl: 'course-study/course-total/finish-count-my' as Path<RankRow | null>,
  getStudyTimeUrl: 'course-study/course-total/study-time-my' as Path<RankRow | null>,
  getIntegralUrl: 'system/integral-result/getIntegralRank' as Path<RankRow | null>,
  getHourUrl: 'system/course-hour/my-rank' as Path<RankRow | null>,
  getCreditUrl: 'system/credit/my-rank' as Path<RankRow | null>,
  getHomeModule: 'system/home-module',
})

export type RankType = 'course' | 'time' | 'integral' | 'hour' | 'credit'

/** One place of a ranking. */
export interface RankRow extends Ours<{
  /** Else its place in the list. */
  rank: number
  headPortraitPath: string
  organizationName: string
  /** Finished courses. */
  finishCount: number
  /** Points. */
  integral: number
  /** Times 100. */
  courseHour: number
  credit: number
}> {
  id: string
  fullName: string
  /** Seconds, where the ranking is of them. */
  studyTime?: number
}

export type RankReply = RankRow[] | { data: RankRow[]; rank?: RankRow | null }
