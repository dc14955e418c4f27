import type { PaperTodo } from './message'
import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** Exams: lists, papers, answers and marks. */
export const examAPI = service({
  list: 'exam/exam/front/page' as Path<ExamRow[]>,
  basic: 'exam/exam/front/basic/:id' as Path<ExamBasic>,
  rank: 'exam/exam/front/rank' as Path<ExamRank>,
  info: 'exam/exam/front/find-infos' as Path<ExamInfo[]>,
  paper: 'exam/exam-record/front/paper' as Path<never, ExamPaper>,
  answers: 'exam/exam-record/front/answers/:id' as Path<StoredAnswer[]>,
  /** The finished paper of an attempt, as far as its examinee may see it. */
  finishedPaper: 'exam/exam-record/front/finished-paper/:id' as Path<ExamPaper>,
  records: 'exam/exam-record/front/records' as Path<ExamAttempt[]>,
  checkOverTime: 'exam/exam/front/check-over-time/:id' as Path<ExamCheck>,
  checkRepeat: 'exam/exam/front/check-repeat/:id' as Path<ExamCheck>,
  switchScreen: 'exam/exam-record/front/switch-screen' as Path<never, { data?: { status: number } }>,
  checkCode: 'exam/exam/front/check-code' as Path<never, { type: number }>,
  submitPape: 'exam/exam-record/front/submit-paper' as Path<never, SubmitReply>,
  exam_signUp: 'exam/sign-up/front' as Path<never, void>,
  /** The same for a list of them, as the member's centre asks it. */
  cancelSignUps: 'exam/sign-up/front/cancel' as Path<never, void>,
  cancelSign: 'exam/sign-up/front/cancel/:id' as Path<never, void>,

  getMarkPapersApi: 'exam/to-do/mark-papers/page' as Path<Page<PaperTodo>>,
  validatePaperApi: 'exam/exam/front/validate-mark-paper' as Path<ExamCheck>,
  removePapersApi: 'exam/to-do/remove',
  examIdsApi: 'exam/exam/front/find-by-ids-new',
  examScoresByMemberIdApi: 'exam/exam/front/find-member-exams',
  netstatApi: 'exam/exam-record/front/netstat' as Path<never, ExamCheck>,
  getExamProcess: 'exam/exam/front/exam-study-number',
  getExamIdsApi: 'exam/exam-record/front/find-by-ids',
  markedPaper: 'exam/mark-paper/front/:id' as Path<ExamPaper>,
  mark_paper_info: 'exam/mark-paper/front/submit' as Path<never, { msg: number }>,
})

/** 0 says no. */
interface ExamCheck {
  status: number
}

/** Refuses a paper until its codes were given. */
export const accessNeeded = 30150

/** 1 single choice, 2 multiple choice, 3 true or false, 4 blanks, 5 essay, 6 reading, 8 sorting, 10 any number of options. */
export type QuestionType = 1 | 2 | 3 | 4 | 5 | 6 | 8 | 10

/** The parts of a paper follow each other like this, and its questions are numbered through. */
export const typeOrder: readonly QuestionType[] = [1, 2, 10, 3, 8, 4, 5, 6]

export interface QuestionOption {
  id: string
  /** Its key, a whole number: choice answers are made of these. */
  name: number | string
  /** "0" marks a correct option; only papers that show their solution tell. */
  type?: string
  value: string
  order?: number
}

/** What is stored of an answer. Scores are points times 100; none while nobody has marked it. */
export interface StoredAnswer extends Ours<{
  /** When it was answered. */
  savedAt: number
}> {
  id: string
  questionId: string
  answer: string
  answerImageList?: AnswerImage[]
  score?: number
  isRight?: 0 | 1
  markpaper?: string
}

export interface AnswerImage {
  id: string
  path: string
}

export interface PaperQuestion extends Ours<{
  /** Options to sort: their names in the right order, where the paper shows its solution. */
  rightOrder: QuestionOption['name'][]
}> {
  id: string
  type: QuestionType
  /** Full marks, points times 100. */
  score: number
  order: number
  /** HTML, which may hold one sound or film. */
  content: string
  parsing?: string
  questionAttrCopys?: QuestionOption[]
  subs?: PaperQuestion[]
  parentId?: string
  answerRecord?: StoredAnswer
}

export interface ExamAttempt {
  id: string
  /** Below 4 it goes on; 5 waits for marks; above 5 it is marked. */
  status: number
  submitTime?: number
  score?: number
}

/** An attempt as it comes with its paper. */
export interface PaperAttempt
  extends
    ExamAttempt,
    Ours<{
      /** How often the member has left the page so far. */
      switchTimes: number
    }> {
  endTime: number
  examFaceStatistics?: FaceStatistics
}

/** How an attempt's face checks went so far. */
export interface FaceStatistics {
  count: number
  overLimit?: boolean
  /** 5: failed too often. */
  status?: number
  nextCount?: number
  /** A face is still wanted, though the paper is there. */
  needCollect?: boolean
}

/** Where a member finds a question, its options and sub-questions on a shuffled paper. */
export interface QuestionOrder {
  questionId: string
  order: number
  attrOrder?: { attrId: string; order: number }[]
  subsOrder?: QuestionOrder[]
}

/** How much of the result the member may see: -1 and 10 nothing, 1 and 2 with the solution, 3 the score alone. */
export type ShowAnswerRule = -1 | 1 | 2 | 3 | 10

/** An exam with its paper, as answering and looking back read it. */
export interface ExamPaper extends Ours<{
  /** What the examinee needs to go on from another sign-in. */
  personalCode: string
  /** How often the member may leave the page; nothing where that is not counted. */
  allowSwitchTimes: number
  /** The member's own order of a shuffled paper. */
  orders: QuestionOrder[]
}> {
  id: string
  name: string
  examNotes?: string
  showAnswerRule: ShowAnswerRule
  /** The finished paper has its explanations. */
  isShowParsing?: boolean
  /** True: the whole paper scrolls; false: one question at a time. */
  paperShowRule: boolean
  /** 1 compares the face with the registered one, 2 takes a photo only; nothing without face checks. */
  faceMode?: 1 | 2
  /** Face checks in the whole exam, the one before the paper included. */
  faceLimitTimes?: number
  /** After too many failures: 0 the member goes on, 1 waits for the invigilator, 2 the exam ends. */
  faceFailedRule?: 0 | 1 | 2
  examRecord: PaperAttempt
  paper: { questions: PaperQuestion[] }
}

/** What an exam may want to know of those who sign up. */
export interface ApplyInfo {
  phone: string
  email: string
  reason?: string
}

/** An exam as its details and the decision about its state read it. */
export interface ExamBasic extends Ours<{
  description: string
  startTime: number
  endTime: number
  /** Only who has signed up may take it. */
  needsSignUp: boolean
  /** What the platform knows of the member for the sign-up. */
  applyInfo: ApplyInfo
  /** Full marks and what passes, points times 100. */
  totalScore: number
  passScore: number
  /** What the member got for it. */
  certificates: { imgPath?: string; name: string }[]
}> {
  id: string
  name: string
  coverIdPath?: string
  topic?: { topicId: string }[]
  rankType?: number
  /** 1: for computers only. */
  clientType?: number
  /** 1 still to come, 2 under way, 3 over. */
  status: number
  /** -1: results are never shown; 4: once the scores are out. */
  paperViewRule?: number
  /** 1: the scores are out. */
  scoreSendStatus?: number
  /** Minutes. */
  duration: number
  examNotes?: string
  allowExamTimes: number
  examedTimes: number
  isSetAccessSecret?: boolean
  isSetPersonalCode?: boolean
  needFillOutInfo?: boolean
  applicantNeedAudit?: boolean
  signUp?: { id: string } & Ours<{ isApproved: boolean }>
  /** The last time that the member took it. */
  examRecord?: { id: string; status: number; submitTime?: number; topScoreRecordId?: string } & Ours<{
    endTime: number
  }>
}

export interface ExamRow {
  id: string
  name: string
  joinNumber?: number
  /** Times 100. */
  credit: number
  startTime: number
  endTime: number
}

export interface ExamRank {
  status: string
  ranking: number
  rankType: number
  data: ({ fullName: string; headPortraitPath?: string } & Ours<{
    /** Points times 100; seconds where the shortest time ranks. */
    value: number
  }>)[]
}

/** The member's figures of an exam, as other areas show them. */
export interface ExamInfo {
  id: string
  allowExamTimes: number
  isOverByPassExam: boolean
  showAnswerRule: ShowAnswerRule
  examRegist: { topScore?: number; examTimes: number; isReset: boolean; passStatus?: 0 | 1 }
}

/** 1 taken, 2 handed in elsewhere, 3 questions changed: `content` lists their ids as JSON text. */
export interface SubmitReply {
  status: 1 | 2 | 3
  content?: string
}

/** 1 automatic, 2 the member's, 3 forced, 4 the invigilator's, 5 for leaving the page too often. */
export type SubmitDetailType = 1 | 2 | 3 | 4 | 5

/** The member's network went or came back during an exam. */
export interface NetEvent {
  examId: string
  examRecordId: string
  eventTime: number
  /** 0 gone, 1 back. */
  type: 0 | 1
  clientType: 2
}

/** Marks for the answers of one attempt; scores are points times 100. */
export interface MarkForm {
  examId: string
  examRecordId: string
  answerRecords: { questionId: string; questionCopy: { type: QuestionType }; score: string }[]
  remark?: string
}

export interface HandInForm {
  examId: string
  examRecordId: string
  submitType: 'Hand' | 'Auto'
  submitDetailType?: SubmitDetailType
  clientVersion: string
  lastCacheTime?: number
  noAnswerCount: number | ''
  answeredCount: number | ''
  clientType: 2
  answerRecords: { questionId: string; answer: string; answerImageList?: AnswerImage[] }[]
}
