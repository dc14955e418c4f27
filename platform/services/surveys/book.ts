/*
 * Gives read access to surveys and computes how everybody answered them; nothing is written here.
 * Callers get the two tables along with helpers for times, sent records and papers.
 * `answeredPaper` ties these together: it checks whose record is asked for, collects the sent
 * records that concern the same lecturer, and passes them to `withShares` and `averageOf` to fill
 * the paper.
 */
import type { Platform } from '../../types'
import type { SurveyOption, SurveyPaper } from '../../../src/api/surveys'
import { errorCodes, refuse } from '../../core/exchange'
import type { SurveyAnswers, SurveyRecord } from '../../data/surveys'

/** Who answered what, and what comes of it for all. */
export function surveyBook({ data }: Pick<Platform, 'data'>) {
  // Surveys store their start and end as offsets from `began`, so real times must come from
  // `startOf` and `endOf`.
  const { table, answers, began } = data.surveys
  const startOf = ({ startsIn }: SurveyRecord) => began + startsIn
  const endOf = ({ endsIn }: SurveyRecord) => began + endsIn

  // A record can exist before it is sent, and only `time` tells the two apart. Statistics use this
  // list so that unsent records do not count.
  const sent = (surveyId: string) => answers.where({ surveyId }).filter(({ time }) => time)

  /** The options of a question with their shares of all answers, in percent. */
  function withShares(all: readonly SurveyAnswers[], questionId: string, options: readonly SurveyOption[]) {
    // Blank answers are left out, so percentages refer to those who answered this question and not
    // to all who sent the survey.
    const given = all
      .flatMap(record => record.answers)
      .filter(answer => answer.questionId === questionId && answer.answer !== '')
    // An answer is either the place of one option or a comma-separated list of option names. The
    // list 'A,C' counts for both A and C, so the shares of a question can add up to more than 100.
    const chose = (place: number, { name }: SurveyOption) =>
      given.filter(({ answer }) => answer === place || String(answer).split(',').includes(String(name)))
        .length
    // If 1 of 3 answers chose an option, its share is 33. With no answers each share is 0.
    return options.map((option, place) => ({
      ...option,
      selectPercent: given.length ? Math.round((chose(place, option) / given.length) * 100) : 0,
    }))
  }

  /** Percent of the full score that a dimension got on average, times 100. */
  function averageOf(all: readonly SurveyAnswers[], { questions }: SurveyPaper['dimensions'][number]) {
    // Each answer is scored against the best option of its own question, so questions with
    // different scales weigh the same. Scores of 4 and 2 out of 5 give 0.8 and 0.4, on average
    // 0.6, returned as 6000.
    const scores = questions.flatMap(({ id, questionAttrs = [] }) => {
      // Questions whose options carry no score have a full score of 0; the filter below drops
      // them, which also avoids dividing by zero.
      const full = Math.max(0, ...questionAttrs.map(({ score = 0 }) => score))
      return all
        .flatMap(record => record.answers)
        .filter(({ questionId, answer }) => questionId === id && answer !== '' && full)
        .map(({ answer }) => (questionAttrs[Number(answer)]?.score ?? 0) / full)
    })
    return scores.length
      ? Math.round((scores.reduce((sum, one) => sum + one, 0) / scores.length) * 10_000)
      : 0
  }

  const paperOf = (survey: SurveyRecord): SurveyPaper => {
    // Fields are picked by name, so the stored offsets stay out of the response and real times
    // take their place.
    const { id, name, description, type, answerPaperRule, permitViewCount, dimensions } = survey
    const times = { startTime: startOf(survey), endTime: endOf(survey) }
    return { id, name, description, type, answerPaperRule, permitViewCount, dimensions, ...times }
  }

  return {
    table,
    answers,
    sent,
    startOf,
    endOf,
    paperOf,
    /** A paper with one member's answers, and with those of everybody as shares. */
    answeredPaper(memberId: string, recordId: string | undefined): SurveyPaper {
      const record = answers.require(recordId)
      if (record.memberId !== memberId) refuse(errorCodes.noRights, 'Not your answers', 403)
      const paper = paperOf(table.require(record.surveyId))
      // For a survey without lecturers `lecturerId` is undefined on both sides, so all its sent
      // records match.
      const all = sent(record.surveyId).filter(({ lecturerId }) => lecturerId === record.lecturerId)
      // The average is worked out only for types above 2. Rows in `subs` are counted under their
      // own ids, like questions.
      return {
        ...paper,
        dimensions: paper.dimensions.map(dimension => ({
          ...dimension,
          avgScorePercent: paper.type > 2 ? averageOf(all, dimension) : undefined,
          questions: dimension.questions.map(question => ({
            ...question,
            questionAttrs: question.questionAttrs && withShares(all, question.id, question.questionAttrs),
            subs: question.subs?.map(row => ({
              ...row,
              questionAttrs: withShares(all, row.id, row.questionAttrs),
            })),
          })),
        })),
        researchAnswerRecordMaps: [
          {
            researchAnswerRecords: record.answers.map(({ questionId, answer, remark }) => ({
              questionId,
              answer,
              remark,
              createTime: record.time,
            })),
          },
        ],
      }
    },
  }
}
