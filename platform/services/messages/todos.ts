/*
 * Gathers what waits for a member: surveys, essays to mark, homework to judge, arrivals to look
 * after, approvals and requests about positions. Most sources have a helper that builds rows from
 * the current data; the endpoints page through those rows, and the returned function counts the
 * open ones. Some lists also hold settled rows, so a list can be longer than its share of the
 * count. States are worked out on every call, so nothing here has to be updated when a member
 * finishes something.
 */
import type { Platform } from '../../types'
import { examAPI } from '../../../src/api/exam'
import {
  messageAPI,
  type PaperTodo,
  type ReportTodo,
  type SurveyTodo,
  type WorkTodo,
} from '../../../src/api/message'
import { pageOf } from '../../core/exchange'
import type { Member } from '../../data/members'
import type { ClassSurvey, WorkRecord } from '../../data/messages'
import { surveys } from '../../data/surveys'
import { statusOf } from '../../data/training/records'
import { approvals } from './approvals'

/**
 * An unknown id gives an empty name, not an error.
 */
const nameOf = (items: readonly { id: string; name: string }[], id: string) =>
  items.find(item => item.id === id)?.name ?? ''
const newestFirst = (one: { createTime: number }, other: { createTime: number }) =>
  other.createTime - one.createTime

/** What waits for a member. Gives the function that counts it. */
export function todos(platform: Platform) {
  const { get, post, data, now } = platform
  const waitingApprovals = approvals(platform)
  const { messages, exams, members, organizations, training } = data
  // Only the name and the organization's name leave here, not the whole member record.
  const person = (id: string) => {
    const { fullName, organizationId } = members.require(id)
    return { fullName, organization: { name: organizations.require(organizationId).name } }
  }

  // Whatever ClassSurvey holds beyond the four named fields travels on in times, so a field added
  // there reaches the client. It is spread first, so the fields written out below win over it.
  const surveyRow = ({ id, memberId, surveyId, classId, ...times }: ClassSurvey): SurveyTodo => {
    // A record in study.finished is enough; the state it carries is not looked at.
    const finishStatus = data.study.finished.where({ memberId, resourceId: surveyId }).length ? 1 : 0
    const record = training.classes.require(classId)
    return {
      id,
      finishStatus,
      classActivity: {
        ...times,
        businessId: surveyId,
        businessName: nameOf(surveys, surveyId),
        ownerId: classId,
        finishStatus,
        classInfo: { className: record.className, status: statusOf(record, now()) },
      },
    }
  }
  // Finished surveys are included; the count at the end filters them out.
  const surveysOf = ({ id }: Member) => messages.surveys.where({ memberId: id }).map(surveyRow)

  /** Essays are read by the company's lecturers, but not by their own authors. */
  const papersOf = ({ id, roles }: Member): PaperTodo[] =>
    roles.lecturer
      ? exams.attempts
          .where({ status: 5 })
          .filter(({ memberId }) => memberId !== id)
          .map(attempt => {
            const { name } = exams.exams.require(attempt.examId)
            // An attempt without a submit time is dated by its start, so the row still has a time
            // to sort by.
            const submitTime = attempt.submitTime ?? attempt.startTime
            return {
              id: attempt.id,
              targetId: attempt.id,
              type: 1,
              createTime: submitTime,
              examRecord: { submitTime, exam: { name, sourceType: 1 }, member: person(attempt.memberId) },
            }
          })
      : []

  // Homework of a class and homework of a course or subject go out in different shapes: the first
  // flat, with approvalStutas, the second nested, with finishStatus.
  const workRow = (work: WorkRecord): WorkTodo => {
    const { id, taskId, memberId, commitTime, auditTime, score, finishStatus, isClassWork } = work
    const task = messages.tasks.require(taskId)
    const { fullName, organization } = person(memberId)
    const row = { id, taskId, memberId, createTime: commitTime, commitTime, auditTime, score }
    // Classes have a numbering of their own: nothing while it waits, 0 passed, 1 failed.
    const verdict = finishStatus === 3 ? undefined : finishStatus === 4 ? 1 : 0
    return isClassWork
      ? {
          ...row,
          approvalStutas: verdict,
          taskName: task.name,
          submitName: fullName,
          orgName: organization.name,
        }
      : {
          ...row,
          finishStatus,
          studyTask: { name: task.name, businessType: task.businessType },
          member: { fullName, organization },
        }
  }
  // Works in every state, for each task that names the member as a reviewer. The callers narrow it
  // down.
  const worksOf = ({ id }: Member) =>
    messages.works.all().filter(({ taskId }) => messages.tasks.require(taskId).reviewerIds.includes(id))

  /** Who of a unit has arrived, for the member who looks after it. Once all are there it is done. */
  const reportsOf = ({ id: contactId }: Member): ReportTodo[] =>
    training.classes.all().flatMap(record => {
      const { id, className, startTime, endTime } = record
      const trainees = training.enrolments.where({ classId: id, contactId })
      const arrived = trainees.filter(({ arrivedAt }) => arrivedAt)
      // A class that has not begun, or where the member looks after nobody, gives no row at all.
      if (!trainees.length || startTime > now()) return []
      // With 3 of 5 arrived the row stays open until the class ends; after that it is done,
      // whoever is still absent.
      const isDone = arrived.length === trainees.length || endTime < now()
      return {
        id,
        createTime: startTime,
        status: isDone ? 1 : 0,
        classInfo: { id, className },
        reportNum: trainees.length,
        reportNumFinish: arrived.length,
        endTime,
      }
    })

  const mine = <T extends { memberId: string }>(rows: T[], { id }: Member) =>
    rows.filter(({ memberId }) => memberId === id)

  get(messageAPI.homeSatisfiedResearchs_URL, ({ member, query }) => pageOf(surveysOf(member), query))
  get(examAPI.getMarkPapersApi, ({ member, query }) => pageOf(papersOf(member).sort(newestFirst), query))
  get(messageAPI.homeMessageAuditWorks_URL, ({ member, query }) => {
    // Without a finishStatus in the query, works in every state are listed.
    const rows = worksOf(member).filter(
      ({ finishStatus }) => !query.finishStatus || finishStatus === Number(query.finishStatus),
    )
    // What still waits stands above what is settled.
    const waits = ({ finishStatus }: WorkRecord) => Number(finishStatus === 3)
    // The first difference is 1, 0 or -1. At 0 both wait or both are settled, and the newer
    // commitTime decides. So a work waiting since Monday stands above one that passed on Friday.
    const sorted = rows.sort((one, other) => waits(other) - waits(one) || other.commitTime - one.commitTime)
    // Sorting has to come before the mapping, because rows of class works no longer carry
    // finishStatus.
    return pageOf(sorted.map(workRow), query)
  })
  get(messageAPI.homeReport_URL, ({ member, query }) => pageOf(reportsOf(member).sort(newestFirst), query))
  get(messageAPI.homePosition_URL, ({ member, query }) =>
    pageOf(mine(messages.positions.all(), member), query),
  )
  // Somebody else has marked it: the next look at the list does without it.
  post(messageAPI.agencyMark, ({ form }) => ({
    result: exams.attempts.find(form.targetId)?.status === 5 ? 0 : 1,
  }))

  // Each entry is a list cut down to what is still open, and the answer is the sum of their
  // lengths: 2 surveys, 1 essay and 3 works make 6. Essays need no filter, as papersOf takes only
  // attempts that wait for marking. A list added above counts only if it is added here too.
  return (member: Member) =>
    [
      surveysOf(member).filter(
        ({ finishStatus, classActivity }) => !finishStatus && classActivity.classInfo.status !== 7,
      ),
      papersOf(member),
      worksOf(member).filter(({ finishStatus }) => finishStatus === 3),
      reportsOf(member).filter(({ status }) => status === 0),
      waitingApprovals(member),
      mine(messages.positions.all(), member).filter(({ status }) => status === 3),
    ].reduce((sum, rows) => sum + rows.length, 0)
}
