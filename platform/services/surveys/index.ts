/*
 * Handles the life of a survey answer: opening it, showing the paper, sending answers and listing
 * surveys. Two groups of routes, `res` and `tran`, share the same handlers. A record without
 * `time` is open and one with `time` is sent. For surveys with lecturers the access request comes
 * first: it supplies one record for each lecturer, and `batchSubmit` later fills the records by
 * id. Both ways of sending end in `finish`, which passes the result on to the study data.
 */
import type { Platform } from '../../types'
import { activityAPI } from '../../../src/api/activity'
import type { AssessmentRow, SurveyAccess, SurveyAnswerForm, SurveyRowItem } from '../../../src/api/surveys'
import { fromText, refuse, type Exchange } from '../../core/exchange'
import { lecturers } from '../../data/lecturers'
import type { SurveyRecord } from '../../data/surveys'
import { participantsOf } from '../participants'
import { noteSectionResult } from '../study/sectionResult'
import { surveyBook } from './book'

const notYet = 30161
const over = 30162

/** Surveys: who may answer, what was answered, and how everybody did. */
export function surveys(platform: Platform) {
  const { get, post, data, now } = platform
  const { table, answers, sent, startOf, endOf, paperOf, answeredPaper } = surveyBook(platform)
  const { res, tran } = activityAPI
  const countOf = participantsOf(data)

  const nameOf = (id: string) => lecturers.find(({ lecturerId }) => lecturerId === id)!.lecturerName
  // The start belongs to the period and the end does not: at exactly `endOf` the survey is over.
  const checkTime = (survey: SurveyRecord) => {
    if (now() < startOf(survey)) refuse(notYet, 'It has not started')
    if (now() >= endOf(survey)) refuse(over, 'It is over')
  }

  get(res.access, ({ member, query }): SurveyAccess => {
    const survey = table.require(query.researchQuestionaryId)
    // '0' stands for no business. `submit` falls back to the same value, so both look under the
    // same key.
    const own = { memberId: member.id, surveyId: survey.id, businessId: query.businessId || '0' }
    // A record started here gets empty answers and no `time`, so it does not count as sent.
    const open = (lecturerId?: string) => answers.once({ ...own, lecturerId }, { ...own, answers: [] })
    // Only surveys with lecturers get records in advance. For the others this just looks, and
    // `submit` inserts the record.
    const records = survey.lecturerIds?.map(open) ?? answers.where(own)
    const researchRecordId = records.find(({ time }) => time)?.id
    // Whoever has already sent an answer is let in at any time, so it can still be looked at after
    // the end.
    if (!researchRecordId) checkTime(survey)
    // `records` was mapped from `lecturerIds`, so the same place in both belongs to the same
    // lecturer.
    return {
      researchRecordId,
      lecturers: survey.lecturerIds?.map((id, place) => ({
        id,
        lecturerName: nameOf(id),
        researchRecordId: records[place]!.id,
      })),
    }
  })

  const paper = ({ query }: Exchange) => {
    const survey = table.require(query.researchQuestionaryId)
    // The time is checked here as well as on access, so the questions cannot be fetched before the
    // start or after the end.
    checkTime(survey)
    return { researchQuestionary: paperOf(survey) }
  }
  const answered = ({ member, query }: Exchange) => ({
    researchQuestionary: answeredPaper(member.id, query.researchRecordId),
  })
  get(res.researchDetail, paper)
  get(tran.researchDetail, paper)
  get(res.detail, answered)
  get(tran.researchView, answered)

  const finish = (memberId: string, surveyId: string) => {
    // The same item serves as the search key and as the new entry, so an identical entry is looked
    // for before one is added.
    const item = { memberId, resourceId: surveyId, finishStatus: 2 as const }
    data.study.finished.once(item, item)
    noteSectionResult(data, memberId, surveyId, 2)
  }
  /** One record for each member and business: whoever sends again gets the same one. */
  const submit = ({ member, form }: Exchange) => {
    const survey = table.require(form.researchQuestionaryId)
    const own = {
      memberId: member.id,
      surveyId: survey.id,
      businessId: form.businessId || form.classId || '0',
    }
    // This comes before the time check on purpose of order: sending again after the end still
    // returns the first record's id, and the new answers are ignored.
    const earlier = answers.where(own)[0]
    if (earlier) return [{ researchRecordId: earlier.id }]
    checkTime(survey)
    const given = fromText<SurveyAnswerForm[]>(form.researchAnswerRecords, [])
    // The record is inserted with its time and so counts as sent from the start, without an open
    // stage.
    const { id: researchRecordId } = answers.insert({ ...own, time: now(), answers: given })
    finish(member.id, survey.id)
    return [{ researchRecordId }]
  }
  post(res.submit, submit)
  post(tran.researchSubmit, submit)
  post(res.batchSubmit, ({ member, form }) => {
    const survey = table.require(form.researchQuestionaryId)
    const given = fromText<SurveyAnswerForm[]>(form.researchAnswerRecords, [])
    // Each answer names the record it belongs to. Several answers for one lecturer share an id, so
    // the ids are made distinct before they are counted.
    const ids = [...new Set(given.map(({ researchRecordId }) => researchRecordId))]
    const records = ids.map(id => answers.require(id))
    // There must be as many records as lecturers, and each must belong to this member. A survey
    // without lecturers is refused here, since its count is undefined. The check precedes the
    // loop, so a refused batch changes nothing.
    if (
      records.length !== survey.lecturerIds?.length ||
      records.some(({ memberId }) => memberId !== member.id)
    )
      refuse(3, 'Answers for every lecturer are needed')
    // Records that were sent before keep their first time and answers; only open ones are filled.
    for (const record of records)
      if (!record.time) {
        record.time = now()
        record.answers = given.filter(({ researchRecordId }) => researchRecordId === record.id)
      }
    finish(member.id, survey.id)
    return ids.map(researchRecordId => ({ researchRecordId }))
  })

  /** As the lists number it: 2 not started, 3 under way, 4 over. */
  const statusOf = (survey: SurveyRecord) => (now() < startOf(survey) ? 2 : now() < endOf(survey) ? 3 : 4)

  get(res.list, ({ query }) => {
    // The filter has its own numbering: 1, 2 and 3 ask for the statuses 2, 3 and 4. Zero, a
    // missing value or text that is no number lists all.
    const wanted = Number(query.status) || 0
    const size = Number(query.size) || 30
    // Pages count from 1: page 2 with 30 rows starts at index 30.
    const start = ((Number(query.pageNum) || 1) - 1) * size
    return table
      .all()
      .filter(survey => !survey.isOfClass && (!wanted || statusOf(survey) === [0, 2, 3, 4][wanted]))
      .slice(start, start + size)
      .map((survey): SurveyRowItem => ({
        id: survey.id,
        name: survey.name,
        status: statusOf(survey),
        joinNumber: countOf(survey.id),
        startTime: startOf(survey),
        endTime: endOf(survey),
      }))
  })

  get(res.assessments, ({ member, query }) =>
    ['survey-04', 'survey-06'].map((id): AssessmentRow => {
      const survey = table.require(id)
      // The survey must have been sent for this very class; an answer under another business does
      // not count.
      const isDone = sent(id).some(one => one.memberId === member.id && one.businessId === query.classId)
      // `activityStatus` is one below the list's numbering: 1 not started, 2 under way, 3 over.
      return {
        businessId: id,
        ownerId: query.classId!,
        businessName: survey.name,
        required: survey.lecturerIds ? 1 : 0,
        activityStatus: statusOf(survey) - 1,
        classStudentActivityProgress: { finishStatus: isDone ? 1 : 0 },
        startTime: startOf(survey),
        endTime: endOf(survey),
      }
    }),
  )
}
