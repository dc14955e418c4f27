import type { PracticeAnswerForm, PracticeProgressForm, PracticeSource } from '../../src/api/practice'
import { Table } from '../core/table'
import { fullPaper } from './exams/fullPaper'
import { hundredQuestions } from './exams/hundredQuestions'
import { dataPaper, safetyPaper } from './exams/papers'
import type { AuthoredQuestion } from './exams/questions'

export interface PracticeRecord {
  id: string
  name: string
  questions: AuthoredQuestion[]
}

/** Practice knows single and multiple choice, and true or false. */
const practised = (questions: readonly AuthoredQuestion[]) => questions.filter(({ type }) => type <= 3)

const practices: PracticeRecord[] = [
  { id: 'practice-01', name: '安全生产十分钟', questions: practised(safetyPaper) },
  { id: 'practice-02', name: '产品知识天天练', questions: practised(hundredQuestions).slice(0, 30) },
  { id: 'practice-03', name: '数据分析入门练习', questions: practised(dataPaper) },
  { id: 'practice-04', name: '听一听，看一看：班组长案例练习', questions: practised(fullPaper) },
]

/** A go at a practice, or at its wrongly answered questions. A hand-in ends it. */
export interface PracticeAttempt {
  id: string
  memberId: string
  practiceId: string
  from: PracticeSource
  questionIds: string[]
  progress?: PracticeProgressForm
  isOver?: boolean
}

export const createPractice = () => ({
  practices: new Table<PracticeRecord>('practice', practices),
  attempts: new Table<PracticeAttempt>('practice-attempt'),
  /** The book of wrong answers, with the questions that members keep. */
  book: new Table<{ id: string; memberId: string; practiceId: string; questionId: string }>('practice-error'),
  answers: [] as Pick<PracticeAnswerForm, 'originalQuestionId' | 'answer' | 'isRight'>[],
})
