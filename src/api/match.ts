import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** Competitions. A path that ends in "/" or "=" takes an id behind it. */
export const matchAPI = service({
  matchIndexAll: 'microclass/competition/front' as Path<Page<MatchCard>>,
  matchIndexBanner: 'microclass/competition-banner/find' as Path<MatchBanner[]>,
  matchWorksId: 'microclass/works/getWorksId?processWorksId=' as Path<{ id?: string }>,
  matchProcessIds: 'microclass/works/getProcessIds' as Path<(string | { id: string })[]>,
  matchDetail: 'microclass/competition/detail/:id' as Path<MatchDetail>,
  matchDetailWorks: 'microclass/works-front/front/find' as Path<Page<WorksCard>>,
  matchSignup: 'microclass/competition-regist' as Path<never, void>,
  matchCancelSignup: 'microclass/competition-regist/cancel' as Path<never, void>,
  matchAwardWorks: 'microclass/works-front/prize-works' as Path<WorksCard[]>,
  juryMarkScore: 'microclass/works-jury/mark-score' as Path<never, { id: string }>,
  works: 'microclass/works-front/front/detail/:id' as Path<WorksDetail>,
  myReviewWorks: 'microclass/works-jury/my-review-works' as Path<Page<ReviewedWorks>>,
  reviewWorksByIds: 'microclass/works-jury/find-by-ids' as Path<ReviewedWorks[]>,
  /** Takes the works' entry as `processWorksId`, and has the judge's own marks. */
  scoreTable: 'microclass/score-table/:id' as Path<ScoreDimension[]>,
  myWorks: 'microclass/works/my' as Path<Page<OwnWorks>>,
  myWork: 'microclass/works/my/:id' as Path<OwnWorks, void>,
  myCompetitions: 'microclass/competition-regist/my' as Path<Page<MatchCard>>,
})

/** 1 not started, 2 under way, 3 over. */
export type MatchStatus = 1 | 2 | 3

export interface MatchStage {
  id: string
  name: string
  status: MatchStatus
  startTime?: number
  worksCommitBegin?: number
  worksCommitEnd?: number
  resultPublish?: number
  isLast?: boolean
  isFinish?: boolean
  /** 0: judged with one number, by the scale `jurySys` (0 to 10, or 1 to 100); else with the score table. */
  juryType?: number
  jurySys?: 0 | 1
  scoreTableId?: string
}

export interface MatchPrize {
  id: string
  name: string
  picturePath?: string
  number: number
  description?: string
}

export interface MatchAttachment {
  id: string
  name: string
  attachmentId: string
  attachmentType: number
  isCloud?: number
}

export interface MatchCard {
  id: string
  name: string
  coverPath?: string
  currentStatus: MatchStatus
  holdName: string
  /** Approved participants. */
  scjoinMemberCount?: number
  browseTotal?: number
  competitionBegin: number
  competitionEnd: number
}

export interface MatchDetail
  extends
    MatchCard,
    Ours<{
      competitionProcesses: MatchStage[]
      /** Works are entered in these. */
      competitionTypes: { id: string; name: string }[]
    }> {
  backgroundPath?: string
  /** HTML. */
  description?: string
  /** 0 waits for review, 1 approved, 3 withdrawn. */
  competitionRegist?: { reviewStatus: 0 | 1 | 3 }
  competitionPrizes?: MatchPrize[]
  competitionAttachments?: MatchAttachment[]
}

export interface WorksCard {
  id: string
  name: string
  coverPath?: string
  member: { fullName: string }
  competitionInfo?: { name: string; isFinish?: boolean }
  competitionPrize?: { name: string }
  browseTotal?: number
  praiseTotal?: number
}

export interface WorksFile {
  fileId: string
  /** 4 and 6 are videos. */
  fileType: number
  name: string
}

/** What became of a works in a stage. */
export interface StageResult {
  competitionProcess: MatchStage
  /** 0 waits, 1 goes on to the next stage, 2 is out. */
  result?: 0 | 1 | 2
  competitionPrize?: { name: string }
  /** Points times 100. */
  totalScore?: number
}

export interface WorksDetail
  extends
    Pick<WorksCard, 'id' | 'name' | 'coverPath' | 'competitionInfo'>,
    Ours<{
      member: { fullName: string }
      browseTotal: number
      praiseTotal: number
      procInfo: StageResult[]
    }> {
  description?: string
  /** Its entry in the current stage: judges, ratings and comments name it. */
  processWorks: { id: string }
  competitionProcess: MatchStage
  competitionType: { id: string }
  /** The member has rated it. */
  memberScoreRecord?: { id: string }
  worksInfoAttachments?: WorksFile[]
}

/** A works that a judge has to mark, or has marked. */
export interface ReviewedWorks {
  id: string
  name: string
  /** Points times 100; none before it is marked. */
  score?: number
}

export interface MatchBanner {
  url?: string
  picturePath: string
}

export interface ScoreOption {
  /** Its key. */
  name: string
  /** Points times 100. */
  score: number
  /** HTML. */
  value: string
}
/** What a judge left on a question: the chosen option's key, or words. */
export interface ScoreMark {
  choose?: string
  score?: number
}
export interface ScoreSub extends ScoreMark {
  content: string
  questionAttrs: ScoreOption[]
}
/** 1 single choice, 5 essay, 9 a matrix of sub-questions. */
export interface ScoreTableQuestion extends ScoreMark {
  type: number
  /** HTML. */
  content: string
  questionAttrs?: ScoreOption[]
  subs?: ScoreSub[]
}
export interface ScoreDimension {
  name?: string
  questions: ScoreTableQuestion[]
}

/** A works of the member's own. */
export interface OwnWorks extends Ours<{
  competitionName: string
  /** Until then its name and cover can be changed. */
  worksCommitEnd: number
}> {
  id: string
  name: string
  coverPath?: string
}
