import { service } from './service'

/** The company's rankings, and the member's own place in each. */
export const rankAPI = service({
  rankCourseUrl: 'course-study/course-total/course-finish-count',
  rankStudyTimeUrl: 'course-study/course-total/course-study-time',
  rankIntegralUrl: 'system/integral-result/rank-app',
  rankCourseHour: 'system/course-hour/rank-app',
  rankCredit: 'system/credit/rank-app',

  getCourseUrl: 'course-study/course-total/finish-count-my',
  getStudyTimeUrl: 'course-study/course-total/study-time-my',
  getIntegralUrl: 'system/integral-result/getIntegralRank',
  getHourUrl: 'system/course-hour/my-rank',
  getCreditUrl: 'system/credit/my-rank',
  getHomeModule: 'system/home-module',
})

export type RankType = 'course' | 'time' | 'integral' | 'hour' | 'credit'

/** One place of a ranking; the field that counts depends on its type. */
export interface RankRow {
  id: string
  memberId: string
  rank: number
  fullName: string
  headPortraitPath?: string
  organizationName?: string
  /** Finished courses. */
  finishCount?: number
  /** Seconds. */
  studyTime?: number
  /** Points. */
  integral?: number
  /** Times 100. */
  courseHour?: number
  credit?: number
}

export type RankReply = RankRow[] | { data: RankRow[]; rank?: RankRow | null }
