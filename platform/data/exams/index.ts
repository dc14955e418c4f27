import type { ApplyInfo, ExamAttempt, FaceStatistics, StoredAnswer } from '../../../src/api/exam'
import { Table } from '../../core/table'
import { demoItems, lastHalfHour, spread, type DemoItem } from '../items'
import type { Member } from '../members'
import type { AuthoredQuestion } from './questions'
import { setups, usual } from './setups'

/** An exam as its author set it up. Times are counted from the start of the platform. */
export interface ExamRecord extends DemoItem {
  questions: AuthoredQuestion[]
  /** Minutes. */
  duration: number
  /** Points. */
  passScore: number
  /** 0: as often as one likes. */
  allowExamTimes: number
  startsIn: number
  endsIn: number
  credit: number
  examNotes?: string
  /** The whole paper on one page, instead of one question at a time. */
  paperShowRule: boolean
  showAnswerRule: -1 | 1 | 2 | 3
  /** Nobody looks at a paper again. */
  hidesPapers?: boolean
  accessSecret?: string
  /** Every examinee has a code of their own as well. */
  hasPersonalCode?: boolean
  rankType?: number
  /** The scores come out later, for everybody at once. */
  isScoreHeld?: boolean
  /** Names of its topics. */
  topics?: string[]
  needsSignUp?: boolean
  /** Signing up asks for the member's details. */
  needFillOutInfo?: boolean
  /** Somebody has to approve a sign-up. */
  applicantNeedAudit?: boolean
  /** How often an examinee may leave the page. */
  allowSwitchTimes?: number
  /** Every examinee has an order of their own. */
  isShuffled?: boolean
  /** 1 compares the face with the registered one, 2 takes a photo only. */
  faceMode?: 1 | 2
  /** Face checks in the whole exam, the one before the paper included. */
  faceLimitTimes?: number
  /** After too many failures: 0 the member goes on, 1 waits for the invigilator, 2 the exam ends. */
  faceFailedRule?: 0 | 1 | 2
}

const covers = 3

/** As lists and home blocks show them. */
export const exams = demoItems(
  'exam',
  setups.map(([name, description]) => [name, description]),
).map((item, index) => ({ ...item, coverPath: `/media/covers/exam-0${(index % covers) + 1}.webp` }))

const records: ExamRecord[] = exams.map((item, index) => ({ ...usual, ...item, ...setups[index]![2] }))

/** One go at an exam. */
export interface Attempt extends ExamAttempt {
  memberId: string
  examId: string
  /** The sign-in that answers it. */
  openedBy: string
  startTime: number
  endTime: number
  /** When the member last heard of changed questions. */
  readAt: number
  /** How often the member has left the page. */
  switchTimes: number
  face?: FaceStatistics
  faceFailures?: number
  /** Since when the member waits for the invigilator. */
  pausedAt?: number
  answers: Record<string, StoredAnswer & { savedAt: number }>
}

/** What becomes of a photo. */
export type FaceVerdict = 'passed' | 'unknown' | 'missing' | 'ended' | 'off'

/** The member's network went or came back during an exam. */
interface NetEvent {
  id: string
  memberId: string
  examId: string
  examRecordId: string
  eventTime: number
  type: number
}

export interface SignUp {
  id: string
  memberId: string
  examId: string
  isApproved: boolean
  info?: ApplyInfo
}

/** What an examinee hears from the invigilator. */
export const personalCodeOf = (exam: ExamRecord, member: Member) =>
  String(spread(`${exam.id} ${member.id}`, 100, 1000))

export const createExams = () => ({
  began: lastHalfHour(Date.now()),
  exams: new Table<ExamRecord>('exam', records),
  attempts: new Table<Attempt>('attempt'),
  signUps: new Table<SignUp>('sign-up'),
  /** The codes that a sign-in has given, by its token and the exam. */
  passedCodes: new Map<string, { checksPerson: boolean }>(),
  /** Questions that were changed while members answered them. */
  changes: [] as { examId: string; questionId: string; time: number }[],
  netEvents: new Table<NetEvent>('net-event'),
  /** What becomes of the next photos; without an entry they pass. */
  faceVerdicts: [] as FaceVerdict[],
  registeredFaces: new Set<string>(),
  /** Nobody gets a paper for the moment. */
  isCrowded: false,
})
