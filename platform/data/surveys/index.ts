import type { SurveyAnswerForm, SurveyPaper } from '../../../src/api/surveys'
import { Table } from '../../core/table'
import { demoItems, lastHalfHour, spread, type DemoItem } from '../items'
import { lecturers } from '../lecturers'
import { members } from '../members'
import { papers } from './papers'

const items = demoItems('survey', [
  ['食堂满意度小调查', '两分钟，帮我们把菜做得更好。'],
  ['年度培训需求调研', '说说你最想学的三件事。'],
  ['班车线路调查', '新线路怎么走，由你来定。'],
  ['《说清楚一件事》课程评估', '课程结束后，请花一分钟告诉我们效果如何。'],
  ['训练营开班调查', '让班主任更了解你。'],
  ['训练营讲师评估', '一次评价三位讲师。'],
]).map((item, index) => ({ ...item, coverPath: `/media/covers/survey-0${(index % 2) + 1}.webp` }))

/** Those that other areas speak of. */
export const surveys = items.slice(0, 2)
/** What classes ask about those who taught them. */
export const lecturerSurvey = items[5]!

const day = 24 * 3600 * 1000

/** A survey as its author set it up. Times are counted from the start of the platform. */
export type SurveyRecord = DemoItem &
  Omit<SurveyPaper, 'startTime' | 'endTime'> & {
    startsIn: number
    endsIn: number
    /** Answered for each of them. */
    lecturerIds?: string[]
    /** Belongs to training classes, and shows in no list of its own. */
    isOfClass?: boolean
  }

const windows: Record<string, Partial<SurveyRecord>> = {
  'survey-03': { startsIn: -day, endsIn: 6 * 3600 * 1000 },
  'survey-05': { isOfClass: true },
  'survey-06': { isOfClass: true, lecturerIds: lecturers.slice(0, 3).map(({ lecturerId }) => lecturerId) },
}

/** What trainees of the first class are asked when it has run for a while. */
export const classEvaluation = { id: 'evaluation-01', name: '新员工训练营·课程评估' }

/** Assessments that classes, study tasks and subjects ask for; all read alike. */
const assessments = Object.entries({
  [classEvaluation.id]: classEvaluation.name,
  'evaluation-02': '班组长提升班·讲师评估',
  'evaluation-03': '户外领导力体验营·组织评估',
  'subject-01-section-11-item': '导师带教评估',
}).map(([id, name]) => ({
  ...items[3]!,
  ...papers['survey-04']!,
  id,
  name,
  startsIn: -40 * day,
  endsIn: 60 * day,
  isOfClass: true,
}))

/** The same papers again at other times. */
const others: SurveyRecord[] = [
  {
    ...items[2]!,
    ...papers['survey-03']!,
    id: 'survey-07',
    name: '通勤方式回访',
    startsIn: day,
    endsIn: 9 * day,
  },
  {
    ...items[0]!,
    ...papers['survey-01']!,
    id: 'survey-08',
    name: '上一期食堂满意度调查',
    startsIn: -300 * day,
    endsIn: -290 * day,
  },
]

const records: SurveyRecord[] = [
  ...items.map(item => ({
    ...item,
    ...papers[item.id]!,
    startsIn: -3 * day,
    endsIn: 20 * day,
    ...windows[item.id],
  })),
  ...assessments,
  ...others,
]

/** What one member answered about one thing. Without a time it is still to be sent. */
export interface SurveyAnswers {
  id: string
  memberId: string
  surveyId: string
  /** The class, course or live that the survey was answered for; "0" for none. */
  businessId: string
  lecturerId?: string
  time?: number
  answers: SurveyAnswerForm[]
}

/** Colleagues have answered before, so that shares mean something. */
function earlierAnswers(): SurveyAnswers[] {
  const now = Date.now()
  return records.flatMap(({ id: surveyId, type, dimensions, startsIn, endsIn }) =>
    startsIn > 0
      ? []
      : members.slice(8, 8 + spread(surveyId, 14, 28)).map(({ id: memberId }, person) => {
          const pick = (question: string, count: number) =>
            Math.min(
              spread(`${question} ${memberId}`, 0, count),
              spread(`${question} ${person}`, 0, count + 1),
            )
          const answers = dimensions.flatMap(({ questions }) =>
            questions.flatMap(
              ({
                id: questionId,
                dimensionId: researchRecordId,
                type: kind,
                questionAttrs = [],
                subs,
              }): SurveyAnswerForm[] => {
                const chosen = pick(questionId, questionAttrs.length)
                const name = questionAttrs[chosen]?.name ?? ''
                if (subs)
                  return subs.map(row => ({
                    questionId: row.id,
                    parentId: questionId,
                    answer: row.questionAttrs[pick(row.id, row.questionAttrs.length)]!.name,
                    researchRecordId,
                  }))
                if (kind === 5) return []
                return [{ questionId, answer: type === 3 ? chosen : name, researchRecordId }]
              },
            ),
          )
          return {
            id: `research-record-${surveyId}-${memberId}`,
            memberId,
            surveyId,
            businessId: '0',
            time:
              now +
              Math.min(0, endsIn) -
              spread(`${memberId} ${surveyId}`, 60, Math.min(2880, -startsIn / 60_000)) * 60_000,
            answers,
          }
        }),
  )
}

export const createSurveys = () => ({
  began: lastHalfHour(Date.now()),
  table: new Table<SurveyRecord>('survey', records),
  answers: new Table<SurveyAnswers>('research-record', earlierAnswers()),
})
