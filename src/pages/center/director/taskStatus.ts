/*
 * Adds to a stored task the codes, texts, colours and buttons that a director's card shows.
 * addTaskStatus reads the clock once, derives the state of the task and then the member's
 * standing, and passes both codes to canRemind; for exams the member's code also decides how
 * scores are shown. The tables are indexed by these codes, so the order of their entries must not
 * change. The same number can mean different things for different kinds, so a code is to be read
 * only together with its kind.
 */
import type { DirectorTask } from '@/api/team'
import { taskKindKey } from '@/engine/center/taskKinds'

/** How a director sees a task: what its numbers mean, and what can be done about it. */
export interface TaskView extends DirectorTask {
  /**
   * Keeps the type as stored: a package of the company has code 13 here, though the rules below
   * treat it as 8.
   */
  categoryForFE: { code: number; text: string }
  /** Whether the task itself is under way. */
  taskStatusForFE: { code: number; text: string }
  /** How the member stands in it. */
  studentStatusForFE: { code: number; text: string; color?: string }
  buttonStatus: { showDetailButton: boolean; showCXbutton: boolean }
  labelStatus: { showLastStudyTime: boolean }
  scoreForFE: ExamScores | Record<string, never>
  /** Marked in the list's selection mode. */
  selected?: boolean
}

interface ExamScores {
  /**
   * Tells an exam's scores from the empty object that the other kinds get.
   */
  showScore: true
  /**
   * False for member codes 1 to 4, true for the others, 0 included.
   */
  showGotScore: boolean
  totalScore: string
  passScore: number | string
  credit: number | string
  gotCredit: number | string
  gotScore: string
}
type Translate = (key: string) => string

const orange = '#ff9b06'
const green = 'rgb(83, 210, 173)'
const grey = '#999'

const [course, subject, exam, survey, trainingClass, live, mockExam, learningPackage, newLive] = [
  1, 2, 3, 4, 5, 6, 7, 8, 12,
] as const
/** 13 is a package that the company put together. */
const kindOf = ({ businessType }: Pick<DirectorTask, 'businessType'>) =>
  businessType === 13 ? learningPackage : businessType
const isAny = (kind: number, ...kinds: number[]) => kinds.includes(kind)

const state = (number: string) => `lkh.common.property.state.${number}`
/**
 * The place in the list is the stored status; the empty first entry leaves 0 without a text.
 */
const examStates = [
  '',
  state('01'),
  'lkh.102364',
  'lkh.live.state.01',
  'lkh.train.practice.state2',
  state('09'),
  state('24'),
]
/** The states that tasks are stored with; those of the other kinds follow from their time. */
const taskStates: Record<number, string[]> = {
  [exam]: examStates,
  [mockExam]: examStates,
  [survey]: ['', state('01'), 'lkh.live.state.01', state('09'), state('24'), state('25')],
  [trainingClass]: [
    '',
    'lkh.train.110607',
    state('16'),
    'lkh.train.practice.state2',
    state('17'),
    state('18'),
    state('19'),
    state('20'),
    state('25'),
  ],
}

/**
 * A start that is missing or 0 counts as begun.
 */
const hasBegun = ({ startTime }: DirectorTask, now: number) => !startTime || now >= startTime
/**
 * Without an end a task is never over, and the moment of the end still belongs to it.
 */
const isOver = ({ endTime }: DirectorTask, now: number) => Boolean(endTime && now > endTime)

function taskStatus(task: DirectorTask, now: number): { code: number; key: string } {
  const kind = kindOf(task)
  const withdrawn = { code: 3, key: state('25') }
  const over = { code: 2, key: state('10') }
  const running = { code: 1, key: state('09') }
  if (isAny(kind, live, newLive)) {
    // The end is looked at before the start, so a live whose end has passed is over even if its
    // start lies ahead. The kinds below look at the start first, and the same times give them code
    // 0.
    if (isOver(task, now)) return over
    return hasBegun(task, now) ? running : { code: 0, key: 'lkh.live.state.01' }
  }
  if (isAny(kind, course, subject, learningPackage)) {
    // A package can be stored with 3 as well, but there it does not mean withdrawn, so its state
    // follows from its times alone.
    if (kind !== learningPackage && task.status === 3) return withdrawn
    if (!hasBegun(task, now)) return { code: 0, key: state('01') }
    return isOver(task, now) ? over : running
  }
  // What is left goes by a stored number, not by time. For a survey, status is the member's
  // standing, so the survey's own state comes from researchQuestionary. A missing number counts as
  // 0, and a kind or code without an entry gets an empty key.
  const code = (kind === survey ? task.researchQuestionary?.status : task.status) ?? 0
  return { code, key: taskStates[kind]?.[code] ?? '' }
}

/**
 * The place in the list is the member's code, so an entry that is not needed is filled in rather
 * than left out.
 */
type Looks = readonly (readonly [key: string, color?: string])[]
const studied: Looks = [
  ['lkh.live.state.01', orange],
  [state('06'), green],
  [state('07'), grey],
  ['lkh.common.110629', orange],
  ['lkh.common.110630', orange],
]
/**
 * Exams and mock exams differ only in the text for code 3, which is passed in.
 */
const examined = (answering: string): Looks =>
  [
    '',
    state('11'),
    state('12'),
    answering,
    'lkh.exam.110605',
    'lkh.common.110615',
    'lkh.common.110614',
    'lkh.common.110616',
    'lkh.common.110617',
  ].map(key => [key, orange])
/**
 * Shared by codes 1, 2 and 4 of a live, the same ones for which canRemind allows a reminder.
 */
const notAttended = [state('26'), orange] as const
const attended: Looks = [['', orange], notAttended, notAttended, ['lkh.live.userstate.01', grey], notAttended]
/**
 * Shared by codes 0, 1 and 2 of a class, which canRemind treats alike too.
 */
const notGraduated = [state('21'), orange] as const

/** Which field tells how the member stands, and what its numbers mean. */
const memberStates: Record<number, ['finishStatus' | 'showStatus' | 'status' | 'outerStatus', looks: Looks]> =
  {
    [course]: ['finishStatus', studied],
    [subject]: ['finishStatus', studied],
    [exam]: ['showStatus', examined('lkh.common.110903')],
    [mockExam]: ['showStatus', examined('lkh.102365')],
    [survey]: [
      'status',
      [
        [state('26'), orange],
        [state('07'), grey],
        ['lkh.common.property.operation.13', orange],
        ['lkh.102324', orange],
      ],
    ],
    [trainingClass]: ['outerStatus', [notGraduated, notGraduated, notGraduated, [state('22'), grey]]],
    [live]: ['outerStatus', attended],
    [newLive]: ['outerStatus', attended],
    [learningPackage]: [
      'outerStatus',
      [
        ['', orange],
        [state('06'), green],
        ['lkh.live.state.01', orange],
        [state('07'), grey],
      ],
    ],
  }

/** Whether a reminder still helps. */
function canRemind(task: DirectorTask, ofTask: number, ofMember: number, now: number): boolean {
  const kind = kindOf(task)
  // Goes by the end and not by the task's code, so a course that has not begun, or is withdrawn
  // with code 3, still allows a reminder while the member's code is 0 or 1.
  if (isAny(kind, course, subject)) return !isOver(task, now) && isAny(ofMember, 0, 1)
  if (kind === learningPackage) return !isOver(task, now) && isAny(ofMember, 1, 2)
  // For classes and exams 5 is the stored status, so start and end play no part.
  if (kind === trainingClass) return ofTask === 5 && isAny(ofMember, 0, 1, 2)
  if (isAny(kind, exam, mockExam)) return ofTask === 5 && isAny(ofMember, 2, 3)
  if (kind === survey) return ofTask === 3 && ofMember === 0
  // Codes 0 and 1 stand for a live that is to come or running. Kinds without a rule of their own,
  // such as 9, end here with false.
  return isAny(kind, live, newLive) && isAny(ofTask, 0, 1) && isAny(ofMember, 1, 2, 4)
}

/** 1250 is "12.5"; what is missing is "-". */
function hundredth(value: number | undefined, zero = '0'): string {
  // 0 is not missing: it goes on to the next line, where the caller's text for zero is used.
  if (value === undefined || value === null) return '-'
  // toFixed rounds to two decimals and Number drops trailing zeros, so 4550 gives "45.5" and 10000
  // gives "100".
  return value ? String(Number((value / 100).toFixed(2))) : zero
}

/**
 * The pass mark is the one number that is not divided: with passScore 60 and a paper of 10000, the
 * card gets 60 and "100".
 */
function scores(task: DirectorTask, ofMember: number, translate: Translate): ExamScores {
  const { examRegist, paperClass, passScore, credit } = task
  // Used for a pass mark or credit of 0 as well as for a missing one, and for a total score
  // without a paper.
  const none = translate('lkh.no')
  // Only with this code does the gained credit stay a number, 750 as 7.5 and 0 as 0. With another
  // code it becomes text, and both 0 and a missing credit read "-".
  const passed = 5
  return {
    showScore: true,
    showGotScore: !isAny(ofMember, 1, 2, 3, 4),
    totalScore: paperClass ? hundredth(paperClass.totalScore) : none,
    passScore: passScore || none,
    credit: credit ? credit / 100 : none,
    gotCredit:
      ofMember === passed && typeof examRegist?.credit === 'number'
        ? examRegist.credit / 100
        : hundredth(examRegist?.credit, '-'),
    gotScore: hundredth(examRegist?.topScore),
  }
}

/** Adds to a stored task what its card shows; times count at this moment. */
export function addTaskStatus<T extends DirectorTask>(task: T, translate: Translate): T & TaskView {
  // One moment serves all checks, so the state and the button cannot disagree when an end passes
  // in between.
  const now = Date.now()
  const kind = kindOf(task)
  const { code, key } = taskStatus(task, now)
  // A kind without an entry goes by its status and has no looks, so its text stays empty and its
  // colour undefined.
  const [field, looks] = memberStates[kind] ?? ['status', []]
  const ofMember = task[field] ?? 0
  // A code beyond the end of the list gives an empty text, not an error.
  const [memberKey = '', color] = looks[ofMember] ?? []
  const text = (textKey: string) => (textKey ? translate(textKey) : '')
  // Writes into the given task and returns that same object, so whoever holds it sees the new
  // fields. The stored fields are left as they are, so a later call can derive everything again
  // for its own moment.
  return Object.assign(task, {
    categoryForFE: { code: task.businessType, text: translate(taskKindKey(task.businessType)) },
    taskStatusForFE: { code, text: text(key) },
    studentStatusForFE: { code: ofMember, text: text(memberKey), color },
    buttonStatus: {
      showDetailButton: isAny(kind, course, subject, trainingClass, learningPackage),
      showCXbutton: canRemind(task, code, ofMember, now),
    },
    labelStatus: { showLastStudyTime: isAny(kind, course, subject) && ofMember !== 0 },
    scoreForFE: isAny(kind, exam, mockExam) ? scores(task, ofMember, translate) : {},
  })
}
