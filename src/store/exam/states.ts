import type { ExamAttempt, ExamBasic, ExamInfo, ShowAnswerRule } from '@/api/exam'
import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'

/** The member's state in an exam. Other areas also use some of these numbers. */
export const examStates = {
  signUp: 1,
  waitsForApproval: 2,
  signedUp: 3,
  notBegun: 4,
  mayStart: 5,
  mayRepeat: 8,
  goesOn: 14,
  repeatGoesOn: 25,
  finished: 26,
  over: 27,
} as const

export type ExamState = (typeof examStates)[keyof typeof examStates]

interface KnownExam extends ExamBasic {
  /** Passing ends this exam, and the member has passed. */
  isPassedForGood?: boolean
}

const handedIn = 4
/** After a hand-in, the platform may take a moment to change the status. */
const isRunning = ({ status, submitTime }: Pick<ExamAttempt, 'status' | 'submitTime'>) =>
  status < handedIn && !submitTime

const attemptsLeft = ({ allowExamTimes, examedTimes }: Pick<ExamBasic, 'allowExamTimes' | 'examedTimes'>) =>
  !allowExamTimes || allowExamTimes > examedTimes

/** An exam needs a sign-up if it asks for personal details or an approval. */
const needsSignUp = ({ needsSignUp: isAsked, needFillOutInfo, applicantNeedAudit }: ExamBasic) =>
  isAsked ?? (needFillOutInfo || applicantNeedAudit)

/** The state of an exam for the member. Messages, buttons and actions depend on it. */
export function handelExam(exam: KnownExam): ExamState {
  const { examRecord, status, signUp } = exam
  if (examRecord && isRunning(examRecord))
    return exam.examedTimes ? examStates.repeatGoesOn : examStates.goesOn
  if (status === 3) return examRecord ? examStates.finished : examStates.over
  if (needsSignUp(exam) && !signUp) return examStates.signUp
  if (signUp?.isApproved === false) return examStates.waitsForApproval
  if (status === 1) return signUp ? examStates.signedUp : examStates.notBegun
  if (!examRecord) return examStates.mayStart
  return attemptsLeft(exam) && !exam.isPassedForGood ? examStates.mayRepeat : examStates.finished
}

/** Whether a running attempt is continued: only then the personal code is needed. */
export const isContinued = (state: ExamState | undefined) =>
  state === examStates.goesOn || state === examStates.repeatGoesOn

const canBeEntered = (state: ExamState) =>
  state === examStates.mayStart || state === examStates.mayRepeat || isContinued(state)

/** Whether the member may start or continue the exam on this device. */
export const mayEnter = (exam: ExamBasic) => !isForComputers(exam) && canBeEntered(handelExam(exam))

type ResultRules = Pick<ExamBasic, 'paperViewRule' | 'scoreSendStatus'>
const isForComputers = ({ clientType }: ExamBasic) => clientType === 1

/** Whether the scores are still to be published, for all members at once. */
export const awaitsScores = ({ paperViewRule, scoreSendStatus }: ResultRules) =>
  paperViewRule === 4 && scoreSendStatus !== 1
/** Some exams never show their scores. */
export const tellsScores = (rule?: ShowAnswerRule) => rule !== -1 && rule !== 10
/** Whether the member may see their papers. For scores see `useExamFigures`. */
export const mayLook = (exam: ResultRules) => exam.paperViewRule !== -1 && !awaitsScores(exam)

/** Whether an attempt has passed; `undefined` if that is unknown. The results only say it for the best attempt. */
export function hasPassed(
  { score }: ExamAttempt,
  { passScore }: ExamBasic,
  { examRegist }: Partial<ExamInfo> = {},
): boolean | undefined {
  if (typeof score === 'number' && passScore !== undefined) return score >= passScore
  if (examRegist?.passStatus === 0) return false
  const isBest = examRegist?.examTimes === 1 || (typeof score === 'number' && score === examRegist?.topScore)
  return examRegist?.passStatus === 1 && isBest ? true : undefined
}

interface Standing {
  /** Text keys for the message and the main button. */
  message?: string
  button?: string
}

const stateTexts: Record<ExamState, Standing> = {
  [examStates.signUp]: { button: 'lkh.client.exam.signUp' },
  [examStates.waitsForApproval]: { message: 'lkh.client.exam.waits', button: 'lkh.client.exam.withdraw' },
  [examStates.signedUp]: { message: 'lkh.client.exam.signedUp', button: 'lkh.client.exam.withdraw' },
  [examStates.notBegun]: { message: 'lkh.client.exam.notBegun' },
  [examStates.mayStart]: { button: 'lkh.213508467812601856' },
  [examStates.mayRepeat]: { button: 'lkh.client.exam.again' },
  [examStates.goesOn]: { message: 'lkh.client.exam.begun', button: 'lkh.client.exam.goOn' },
  [examStates.repeatGoesOn]: { message: 'lkh.client.exam.begun', button: 'lkh.client.exam.goOn' },
  [examStates.finished]: { message: 'lkh.client.exam.finished' },
  [examStates.over]: { message: 'lkh.103771' },
}

/** The message and the button for the exam's state. */
export function standingIn(exam: ExamBasic): Standing {
  if (isForComputers(exam)) return { message: 'lkh.1074258' }
  const state = handelExam(exam)
  const { message, button } = stateTexts[state]
  const hasTaken = state === examStates.finished || state === examStates.mayRepeat
  return { message: hasTaken && awaitsScores(exam) ? 'lkh.1074259' : message, button }
}

/** The pages for an attempt: its scores, the running paper, or the answers. */
export const recordModes = ['score-detail', 'answer-paper', 'answer-records'] as const

interface ExamRecordState extends Pick<ExamBasic, 'id' | 'allowExamTimes' | 'examedTimes'> {
  /** 2: the attempt is still running. */
  status?: number
  examRecord: ExamAttempt
}

/**
 * Decides how to open an attempt. `mode` is an index of `recordModes`; `hasAttempts` says whether the member may take the
 * exam again.
 */
export function afterRender(
  exam: ExamRecordState,
  open: (recordId: string, mode: 0 | 1 | 2, hasAttempts?: 0 | 1) => void,
) {
  const { id, status, submitTime } = exam.examRecord
  if (status === 5) return toast(t('lkh.client.exam.marking'))
  if (exam.status === 2) return open(id, 1)
  if (status < handedIn && submitTime) return open(id, 2)
  return open(id, 0, status > handedIn && !attemptsLeft(exam) ? 0 : 1)
}
