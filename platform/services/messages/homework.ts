/*
 * Registers the endpoints through which a task is read, a work is handed in and a reviewer settles
 * it. A work waits in status 3 and is judged to 1 (passed) or 4 (failed); a failed one can be
 * handed in again, which puts it back to 3. Handing in and judging both end by copying the state
 * into the author's study records, and judging also sends the author a message.
 */
import type { Platform } from '../../types'
import { homeworkAPI, type StudyTask, type Work } from '../../../src/api/homework'
import { systemAPI } from '../../../src/api/system'
import { errorCodes, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import type { TaskRecord, WorkRecord } from '../../data/messages'

/** How a course section tells of its homework: 5 waits, 2 passed, 6 failed. */
const sectionStates: Record<number, number> = { 1: 2, 2: 2, 3: 5, 4: 6 }

/** Homework: the author hands it in, a reviewer judges it, and nobody else sees it. */
export function homework({ get, post, data, now }: Platform) {
  const { messages, members, study } = data
  const reviews = ({ reviewerIds }: TaskRecord, { id }: Member) => reviewerIds.includes(id)

  // The client gets isReviewer along with the record. A member who is both author and reviewer of
  // the task passes the check and gets it as true.
  const shown = (work: WorkRecord, member: Member): Work => {
    const isReviewer = reviews(messages.tasks.require(work.taskId), member)
    if (!isReviewer && work.memberId !== member.id)
      refuse(errorCodes.noRights, 'This is another one’s work', 403)
    return { ...work, isReviewer, memberName: members.require(work.memberId).fullName }
  }
  // Handing in updates the record found here instead of adding a second one. Undefined means that
  // nothing has been handed in yet.
  const workOf = (taskId: string, memberId: string) => messages.works.where({ taskId, memberId })[0]

  get(homeworkAPI.task, ({ params }): StudyTask => {
    const { id, name, content, attachmentList } = messages.tasks.require(params.id)
    return { id, name, content, attachmentList, members: [{ taskId: id }] }
  })
  get(homeworkAPI.work, ({ member, params }) => shown(messages.works.require(params.id), member))
  get(homeworkAPI.homeStudyTaskStudentOther_URL, ({ member, query }) => {
    const { taskId = '', memberId = member.id } = query
    // The default above covers a missing memberId, and the fallback here an empty one: both mean
    // the member who asks.
    const work = workOf(messages.tasks.require(taskId).id, memberId || member.id)
    // A missing work is refused to outsiders just like an existing one, so the answer does not
    // tell them whether a colleague has handed in.
    if (!work && memberId && memberId !== member.id && !reviews(messages.tasks.require(taskId), member))
      refuse(errorCodes.noRights, 'This is another one’s work', 403)
    return work && shown(work, member)
  })

  /** The course or subject that the task belongs to shows how it stands. */
  function note({ taskId, memberId, finishStatus = 3 }: WorkRecord) {
    // The map knows statuses 1 to 4, so a new work status needs an entry there. A failed work, 4,
    // is noted as 6.
    const state = { finishStatus: sectionStates[finishStatus]! } as never
    const item = study.finished.once({ memberId, resourceId: taskId }, state)
    // Sets the state also on a record that was there before, as when a failed work is handed in
    // again.
    Object.assign(item, state)
  }

  post(homeworkAPI.handIn, ({ member, form }) => {
    const task = messages.tasks.require(form.taskId)
    // A title or a content is enough, but blanks alone count as nothing.
    if (!String(form.title ?? '').trim() && !String(form.content ?? '').trim())
      refuse(0, 'There is nothing in this work')
    const before = workOf(task.id, member.id)
    if (before && before.finishStatus !== 3 && before.finishStatus !== 4)
      refuse(errorCodes.decidedAlready, 'The work has passed already')
    // The undefined fields matter: they wipe the earlier verdict, so an old score or comment does
    // not stay beside the new text.
    const written = {
      title: String(form.title ?? '').slice(0, 100),
      content: String(form.content ?? ''),
      contentTxt: String(form.contentTxt ?? ''),
      commitTime: now(),
      finishStatus: 3,
      score: undefined,
      comments: undefined,
      auditTime: undefined,
    }
    // Attachments and isClassWork are set on the first hand-in only; a later one leaves them as
    // they are.
    const work = before
      ? Object.assign(before, written)
      : messages.works.insert({
          taskId: task.id,
          memberId: member.id,
          attachmentList: [],
          isClassWork: task.businessType === 3,
          ...written,
        })
    note(work)
    return {}
  })

  function judge(member: Member, id: string, isPassed: boolean, score: unknown, comments: string) {
    const work = messages.works.require(id)
    const task = messages.tasks.require(work.taskId)
    if (!reviews(task, member)) refuse(errorCodes.noRights, 'Only a reviewer judges a work', 403)
    // A second verdict has to wait until the author hands the work in again and it is back at 3.
    if (work.finishStatus !== 3) refuse(errorCodes.decidedAlready, 'Somebody has judged it')
    Object.assign(work, {
      finishStatus: isPassed ? 1 : 4,
      comments,
      auditTime: now(),
      score: score === '' || score === undefined ? undefined : Number(score),
    })
    note(work)
    const verdict = isPassed ? '通过了' : '需要修改'
    // Scores are kept in tenths: 85 is told as 8.5. A score of 0 or none is left out of the text.
    messages.tell(work.memberId, {
      subject: `作业《${task.name}》${verdict}`,
      content: `<p>${member.fullName}看过了你的作业${work.score ? `，评分 ${work.score / 10} 分` : ''}。</p>`,
      businessType: 10,
      businessId: task.id,
      link: `/workDetails/${work.id}/${task.id}?memberId=${work.memberId}`,
    })
    return {}
  }
  post(homeworkAPI.studyProgress, ({ member, form }) =>
    judge(member, form.progressId, Number(form.finishStatus) === 1, form.score, String(form.comments ?? '')),
  )
  // This form counts the other way round: state 0 is a pass here, while finishStatus 1 is a pass
  // above.
  post(homeworkAPI.workAudit, ({ member, form }) =>
    judge(member, form.taskMemberId, Number(form.state) === 0, form.score, String(form.comment ?? '')),
  )

  get(systemAPI.serviceTime, () => now())
}
