import type { Ours } from './service'

/** 0 go on, 1 end the paper, 2 jump to another question. */
export interface SkipRule {
  skipRule?: number | string
  nextQuestionId?: string
}

export interface SurveyOption extends SkipRule {
  /** Its key, of which answers of plain surveys are made. */
  name: string | number
  /** HTML. */
  value: string
  /** 11: "other", which asks for a remark. */
  type?: number
  score?: number
  /** How many of those who answered chose it, in percent. */
  selectPercent?: number
}

/** A row of a question that rates several things. */
export interface SurveyRow {
  id: string
  content: string
  questionAttrs: SurveyOption[]
}

/** 1 single choice, 2 multiple choice, 5 essay, 9 rating rows. */
export interface SurveyQuestion {
  id: string
  type: number
  content: string
  required?: 0 | 1
  /** The least number of options to choose. */
  minChoice?: number
  questionAttrs?: SurveyOption[]
  subs?: SurveyRow[]
  /** `skipMode` 1: each option has its own rule; 2: the question has one. */
  dimensionQuestion?: SkipRule & { skipMode?: number }
  dimensionId: string
}

export interface SurveyDimension {
  name: string
  description?: string
  /** Evaluations: the average score in percent, times 100. */
  avgScorePercent?: number | null
  questions: SurveyQuestion[]
}

/** An answer as the server keeps it. */
export interface StoredSurveyAnswer {
  questionId: string
  answer?: string | number
  remark?: string
  createTime?: number
}

export interface SurveyPaper extends Ours<{ description: string }> {
  id: string
  name: string
  /** 2, 3 and 4 are evaluations. */
  type: number
  /** 1 all questions on one page, 2 one question at a time. */
  answerPaperRule: 1 | 2
  /** The member may see how everybody answered. */
  permitViewCount?: boolean
  startTime: number
  endTime: number
  dimensions: SurveyDimension[]
  /** Only with the member's own answers. */
  researchAnswerRecordMaps?: { researchAnswerRecords: StoredSurveyAnswer[] }[]
}

export interface AssessedLecturer {
  id: string
  lecturerName: string
  /** The record that takes, or holds, the answers about this lecturer. */
  researchRecordId: string
}

/** How the member stands with a survey. */
export interface SurveyAccess {
  /** The member's answers, once given. */
  researchRecordId?: string
  /** An assessment of several lecturers, answered for each of them. */
  lecturers?: AssessedLecturer[]
}

/** One answer on its way to the server. */
export interface SurveyAnswerForm {
  questionId: string
  answer: string | number
  /** The question's dimension; in an assessment of several lecturers, the record of the lecturer. */
  researchRecordId: string
  remark?: string
  score?: number
  type?: number
  /** Rating rows: their question. */
  parentId?: string
}

export interface SurveyForm {
  researchQuestionaryId: string
  businessId?: string
  classId?: string
  researchAnswerRecords: SurveyAnswerForm[]
}

export interface SurveyRowItem {
  id: string
  name: string
  /** 2 not started, 3 under way, 4 over. */
  status: number
  joinNumber?: number
  startTime?: number
  endTime?: number
}

export interface AssessmentRow {
  businessId: string
  ownerId: string
  businessName: string
  required: 0 | 1
  activityStatus: number
  classStudentActivityProgress?: { finishStatus: number }
  attributionActivitiesName?: string
  activityType?: number
  startTime?: number
  endTime?: number
  classInfo?: { status: number; startTime: number }
}
