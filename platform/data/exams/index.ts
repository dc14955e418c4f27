import type { ExamAttempt, StoredAnswer } from '../../../src/api/exam'
import { Table } from '../../core/table'
import { demoItems, spread, type DemoItem } from '../items'
import type { Member } from '../members'
import { dataPaper, safetyPaper, servicePaper } from './papers'
import type { AuthoredQuestion } from './questions'

const hour = 3600 * 1000
const day = 24 * hour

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
  accessSecret?: string
  /** Every examinee has a code of their own as well. */
  hasPersonalCode?: boolean
  rankType?: number
  needsSignUp?: boolean
  applicantNeedAudit?: boolean
  allowSwitchTimes?: number
}

type Setup = Omit<ExamRecord, keyof DemoItem>

const usual: Omit<Setup, 'questions'> = {
  duration: 40,
  passScore: 80,
  allowExamTimes: 0,
  startsIn: -3 * day,
  endsIn: 20 * day,
  credit: 100,
  paperShowRule: true,
  showAnswerRule: 1,
}

const setups: [name: string, description: string, setup: Partial<Setup> & Pick<Setup, 'questions'>][] = [
  [
    '安全生产月知识考试',
    '11 题，40 分钟，80 分合格。',
    { questions: safetyPaper, allowExamTimes: 3, examNotes: '请独立完成。中途离开，答案会自动保存。' },
  ],
  [
    '数据分析入门测验',
    '6 题，随学随考。',
    { questions: dataPaper, duration: 20, passScore: 60, paperShowRule: false },
  ],
  [
    '服务技能大比武·初赛',
    '限时作答，取最好成绩。',
    {
      questions: servicePaper,
      duration: 30,
      passScore: 60,
      rankType: 8,
      accessSecret: 'BL2026',
      hasPersonalCode: true,
    },
  ],
]

/** As lists and home blocks show them. */
export const exams = demoItems(
  'exam',
  setups.map(([name, description]) => [name, description]),
)

const records: ExamRecord[] = exams.map((item, index) => ({ ...usual, ...item, ...setups[index]![2] }))

/** One go at an exam. */
export interface Attempt extends ExamAttempt {
  memberId: string
  examId: string
  /** The sign-in that answers it. */
  openedBy: string
  startTime: number
  answers: Record<string, StoredAnswer & { savedAt: number }>
}

export interface SignUp {
  id: string
  memberId: string
  examId: string
  isApproved: boolean
}

/** What an examinee hears from the invigilator. */
export const personalCodeOf = (exam: ExamRecord, member: Member) =>
  String(spread(`${exam.id} ${member.id}`, 100, 1000))

export const createExams = () => ({
  began: Date.now(),
  exams: new Table<ExamRecord>('exam', records),
  attempts: new Table<Attempt>('attempt'),
  signUps: new Table<SignUp>('sign-up'),
  /** The codes that a sign-in has given, by its token and the exam. */
  passedCodes: new Map<string, { checksPerson: boolean }>(),
})
