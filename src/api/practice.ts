export interface PracticeOption {
  id: string
  /** Its key, of which answers are made. */
  name: string | number
  /** HTML; true or false: "1" and "0". */
  value: string
  isRight: 0 | 1
  isChoose?: 1
}

/** What is known of an answer, and travels with saved progress. */
export interface PracticeAnswer {
  answer?: string
  isSelect?: 0 | 1
  isConfirm?: 0 | 1
  isAnswer?: 0 | 1
  isWrong?: 0 | 1
  isCorrect?: 0 | 1
  isFavorite?: 0 | 1
  /** Letters of the right and of the chosen options, with blanks between them. */
  correctItem?: string
  myAnswerItem?: string
}

/** 1 single choice, 2 multiple choice, 3 true or false. */
export interface PracticeQuestion extends PracticeAnswer {
  id: string
  originalQuestionId: string
  type: number
  content: string
  questionAttrCopys: PracticeOption[]
  parsing?: string
  answerAnalysis?: {
    answerTimes?: number
    /** Percent times 10,000. */
    rightRate?: number
    /** The place of the wrong option chosen most often, as text. */
    errorOptional?: string
  }
}

export interface PracticePaper {
  id: string
  practiceId: string
  practiceName: string
  memberId: string
  paper: { questions: PracticeQuestion[]; questionNum: number }
}

export interface PracticeCounts {
  correctNum: number
  wrongNum: number
  unAnswerNum: number
}

export interface PracticeAnswerForm extends PracticeAnswer {
  originalQuestionId: string
  questionCopyId: string
  answer: string
  isRight: 0 | 1 | true
  /** 1: a favourite. */
  errorRule: 0 | 1
}

export interface PracticeForm {
  practiceRecordId: string
  practiceId: string
  /** JSON text of `PracticeAnswerForm[]`. */
  answerRecords: string
  time: number | ''
}

export interface PracticeProgressForm extends PracticeForm, PracticeCounts {
  /** From 1. */
  currentIndex: number
}

/** A practice that was left half-way. */
export interface SavedPractice extends Partial<PracticeCounts> {
  practiceRecord: { paper: PracticePaper['paper'] }
  /** Nothing before the first answer. */
  practiceAnswerRecordList?: (PracticeAnswer & { originalQuestionId: string })[]
  practiceRecordId: string
  practiceId: string
  practiceName: string
  memberId?: string
  /** Seconds. */
  time?: number
  currentIndex?: number
}

/** "wrong": the questions of the wrong-answer book. */
export type PracticeSource = 'list' | 'wrong'

export interface PracticeItem {
  id: string
  name: string
  /** In the wrong-answer book: how many there are. */
  errorCount?: number
}
