import type { Page } from './records'
import { service, type Ours, type Path } from './service'
import type { SurveyOption } from './surveys'

/** Votes of a training class. The service keeps them as surveys. */
export const voteAPI = service({
  /** What those who teach the class see. */
  voteList: 'exam/vote/front' as Path<Page<TaughtVoteRow>>,
  frontVoteList: 'exam/vote/front/vote-list' as Path<Page<VoteRow>>,
  createVote: 'exam/vote/front/app' as Path<never, void>,
  /** One vote, to read, to change and to delete. */
  vote: 'exam/vote/front/app/:id' as Path<VotePaper, void>,
  endVote: 'exam/vote/front/end-vote/:id' as Path<never, void>,
  summaryDetail: 'exam/research-activity/front/summary-detail' as Path<VoteResults>,
  answerQuestion: 'exam/vote/front/paper' as Path<VotePaper>,
  submitVote: 'exam/research-answer-record/front/vote/submit' as Path<never, void>,
})

interface VoteFacts {
  id: string
  name: string
  /** 1 not begun, 2 open, 3 over. */
  status: number
  statusName: string
  /** Missing once they have left the company. */
  publishMember?: { fullName: string }
  joinNumber: number
  endTime: number
}
export interface VoteRow extends VoteFacts {
  /** 1: the member may delete it. */
  ismove: number
}
/** As those see it who teach the class. */
export interface TaughtVoteRow extends VoteFacts, Ours<{ ismove: number }> {}

export interface VoteQuestion {
  id: string
  /** HTML. */
  content: string
  /** 1 single choice, 2 multiple choice. */
  type: 1 | 2
  /** The most options that a voter may pick; 0: any number. */
  maxChoice: number
  questionAttrs: Pick<SurveyOption, 'name' | 'value' | 'selectPercent'>[]
}
/** Each option has its share of the voters. */
export interface VoteResults {
  name: string
  dimensions: { questions: VoteQuestion[] }[]
}
export interface VotePaper extends VoteResults, Ours<{ isJoined: boolean }> {
  id: string
  endTime: number
}

/** What a vote is saved with. */
export interface VoteForm {
  id?: string
  classId: string
  name: string
  endTime: number
  /** A list of questions as JSON text. */
  questions: string
}
