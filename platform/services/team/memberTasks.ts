/*
 * Shows a director the tasks of one team member and the details behind them. The list is filtered,
 * sorted and paged on stored tasks, and only then does `rawOf` add the status fields that suit
 * each business type. Requests for a course, a subject or a class go through `taskOf`, which
 * checks the team and finds the task before any content is read. Progress comes from the shared
 * standing helpers; here it is only translated into the client's numbers.
 */
import type { Platform } from '../../types'
import { teamAPI, type DirectorTask, type TaskPart } from '../../../src/api/team'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import type { TaskRecord } from '../../data/study/tasks'
import { statusOf as classStatusOf } from '../../data/training/records'
import { examBook } from '../exams/book'
import { standings } from '../study/standing'
import { taskStandings } from '../study/taskStanding'
import { classStanding } from '../training/standing'
import type { TeamAccess } from '.'

const isPackage = ({ businessType }: TaskRecord) => businessType === 8 || businessType === 13

/** The tasks of somebody in the team, as they are stored: the client knows what their numbers mean. */
export function memberTasks(platform: Platform, { inTeam }: TeamAccess) {
  const { get, data, now } = platform
  const { study, exams, surveys, training } = data
  const { courseStatus, subjectStatus, sectionStatus } = standings(data)
  const { rateOf } = taskStandings(data)
  const { best } = examBook(platform)

  /** 1 still to come, 2 under way, 3 over. */
  const phaseOf = ({ startTime = 0, endTime = Infinity }: TaskRecord) =>
    now() < startTime ? 1 : now() <= endTime ? 2 : 3

  function examOf(task: TaskRecord) {
    const attempts = exams.attempts.where({ memberId: task.memberId, examId: task.businessId })
    const exam = exams.exams.find(task.businessId)
    // Two attempts matter: the last one stored tells where the member stands now, and the best one
    // decides about passing.
    const last = attempts.at(-1)
    const top = best(attempts)
    // The pass score is in points and attempts are in hundredths, so 60 is compared as 6000.
    const isPassed = (top?.score ?? 0) >= (exam?.passScore ?? 0) * 100
    // Used only when there is no attempt at all: 8 once the period is over, 2 until then.
    const missed = phaseOf(task) === 3 ? 8 : 2
    // Phases start at 1, so the 0 at the front of the list only fills the unused index; phase 2
    // gives 5. Once the last attempt has a status above 5, the best score picks 5 or 6, so a
    // weaker later attempt does not undo a pass. `examRegist` is left out when there is no best
    // attempt.
    return {
      status: [0, 1, 5, 6][phaseOf(task)]!,
      showStatus: !last ? missed : last.status < 4 ? 3 : last.status <= 5 ? 4 : isPassed ? 5 : 6,
      passScore: exam?.passScore,
      credit: exam?.credit,
      paperClass: { totalScore: (exam?.questions ?? []).reduce((sum, { score }) => sum + score, 0) },
      ...(top && { examRegist: { topScore: top.score ?? 0, credit: isPassed ? (exam?.credit ?? 0) : 0 } }),
    }
  }
  function surveyOf(task: TaskRecord) {
    const { memberId, businessId: surveyId } = task
    // Several records may exist for one survey, and one with a time is enough.
    const answers = surveys.answers.where({ memberId, surveyId })
    const isOver = phaseOf(task) === 3
    // A sent answer is tested first and stays 1 even after the end. Otherwise 3 means over, 2
    // opened but not sent, and 0 not opened. The survey's own status is the phase plus one, which
    // matches the 2, 3 and 4 of the survey lists.
    return {
      status: answers.some(({ time }) => time) ? 1 : isOver ? 3 : answers.length ? 2 : 0,
      researchQuestionary: { status: phaseOf(task) + 1 },
    }
  }
  function classOf({ memberId, businessId }: TaskRecord) {
    const record = training.classes.find(businessId)
    const enrolment = training.enrolments.where({ memberId, classId: businessId })[0]
    const status = record ? classStatusOf(record, now()) : 1
    // Status 7 alone does not give 3: the member must also be enrolled in the class.
    return { status, outerStatus: status === 7 && enrolment ? 3 : 1 }
  }

  const isDone = (task: TaskRecord) =>
    rateOf(task) >= 100 || (task.businessType === 5 && classOf(task).outerStatus === 3)

  function rawOf(task: TaskRecord): DirectorTask {
    const { id, businessId, businessType, name, startTime, endTime, memberId, pushStatus } = task
    // The status of 1 is a default. The spreads below come after `common`, so exams, surveys and
    // classes replace it, while courses and subjects keep it.
    const common = { id, businessId, businessType, name, startTime, endTime, status: 1 }
    if (businessType === 1 || businessType === 2) {
      // Without a study time the time of registration is shown, and without a registration the
      // field is undefined.
      const registration = study.registrations.where({ memberId, courseId: businessId })[0]
      const finishStatus = (businessType === 1 ? courseStatus : subjectStatus)(memberId, businessId)
      return { ...common, finishStatus, lastStudyTime: registration?.studiedAt ?? registration?.time }
    }
    if (businessType === 3 || businessType === 7) return { ...common, ...examOf(task) }
    if (businessType === 4) return { ...common, ...surveyOf(task) }
    if (businessType === 5) return { ...common, ...classOf(task) }
    if (isPackage(task)) {
      // The rate gives three states: 100 becomes 3, 40 becomes 1 and 0 becomes 2.
      const rate = rateOf(task)
      return { ...common, status: pushStatus ?? 1, outerStatus: rate >= 100 ? 3 : rate ? 1 : 2 }
    }
    // Whatever type is left knows just two states, done or not.
    return { ...common, outerStatus: rateOf(task) >= 100 ? 3 : 1 }
  }

  get(teamAPI.memberTasks, ({ member, query }) => {
    const { memberId, name = '', type, state } = query
    // Called for its refusal only, and before any task is read.
    inTeam(member, memberId)
    // The query may name several types: '1,2' becomes [1, 2].
    const types = type ? type.split(',').map(Number) : undefined
    // Times in milliseconds are around 1e12, so taking off 1e15 puts late tasks before all others
    // and keeps their order among themselves. A task due at this very moment is not late yet.
    // Tasks without an end get Infinity and come last among the unfinished.
    const dueOf = ({ endTime = Infinity }: TaskRecord) => (endTime < now() ? endTime - 1e15 : endTime)
    // `isDone` is worked out once for each task and carried along, so the filter and the sort need
    // not compute it again. The state 'finished' keeps done tasks, and any other given state keeps
    // the rest.
    const tasks = study.tasks
      .where({ memberId })
      .filter(task => task.name.includes(name.trim()) && (!types || types.includes(task.businessType)))
      .map(task => ({ task, isDone: isDone(task) }))
      .filter(({ isDone: done }) => !state || done === (state === 'finished'))
      // What is late comes first, then what is due next; finished tasks come last.
      .sort((a, b) => Number(a.isDone) - Number(b.isDone) || dueOf(a.task) - dueOf(b.task))
      .map(({ task }) => task)
    // Statuses are added after paging, so the lookups run only for the tasks on this page.
    const { items, recordCount } = pageOf(tasks, query)
    return { items: items.map(rawOf), recordCount }
  })

  /** Somebody of the team who has this task. */
  function taskOf(member: Member, { memberId, courseId, id, pushId }: Record<string, string>) {
    const person = inTeam(member, memberId)
    // The routes name the task differently, so the first id present is taken. The member's id
    // comes from the checked person, and the first match counts.
    const task = study.tasks.where({ memberId: person.id, businessId: courseId ?? id ?? pushId })[0]
    return task ?? refuse(errorCodes.gone, 'No such task', 404)
  }
  get(teamAPI.pushedBy, ({ member }) => ({ member: { fullName: member.fullName } }))

  get(teamAPI.course, ({ member, query }) => {
    const { memberId, businessId } = taskOf(member, query)
    // The course is looked up by the task's `businessId`, so only a course that this member has as
    // a task is shown.
    const course = study.courses.require(businessId)
    return {
      id: course.id,
      name: course.name,
      courseChapters: course.courseChapters.map(({ name, courseChapterSections }) => ({
        name,
        courseChapterSections: courseChapterSections.map(section => ({
          id: section.id,
          name: section.name,
          finishStatus: study.progress.where({ memberId, resourceId: section.resourceId })[0]?.finishStatus,
        })),
      })),
    }
  })
  get(teamAPI.subject, ({ member, query }) => {
    // Sections get their status from `sectionStatus`, whereas the course route above reads the
    // progress rows directly.
    const { memberId, businessId } = taskOf(member, query)
    return study.subjects.require(businessId).chapters.map(({ name, courseChapterSections }) => ({
      name,
      courseChapterSections: courseChapterSections.map(section => ({
        id: section.id,
        name: section.name,
        progress: { finishStatus: sectionStatus(memberId, section) },
      })),
    }))
  })
  get(teamAPI.releaseOrganization, ({ query }) => {
    // The result is not used; the call is there for the check that `require` makes on the id.
    study.subjects.require(query.id)
    // The name is that of the first organization, whichever subject is asked for, so the table
    // must not be empty.
    return { releaseOrg: { name: data.organizations.all()[0]!.name } }
  })

  const { isFinished } = classStanding(platform)
  // `taskOf` runs first, so the class name is given only for a class among this member's tasks.
  get(teamAPI.trainingClass, ({ member, query }) => ({
    className: training.classes.require(taskOf(member, query).businessId).className,
  }))
  get(teamAPI.classProgress, ({ member, query }) => {
    const { memberId, businessId } = taskOf(member, query)
    // Each activity of the class becomes one part, with 2 for finished and 0 for anything else;
    // there is no state in between.
    const parts = training.activities
      .filter(({ classId }) => classId === businessId)
      .map((activity): TaskPart => ({
        id: activity.id,
        name: activity.businessName,
        finishStatus: isFinished(memberId, activity) ? 2 : 0,
      }))
    return pageOf(parts, query)
  })
}
