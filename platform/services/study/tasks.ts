/*
 * Lists a member's assigned tasks for the task list, the open count, a month and a set of
 * evaluations. `itemOf` joins the stored task with the rate and status from `taskStandings`, which
 * are worked out anew on each request. Filters on status therefore run after it, and sorting by
 * publishing time before it.
 */
import type { Platform } from '../../types'
import { messageAPI } from '../../../src/api/message'
import { taskAPI, type StudyTaskItem, type TaskStatus } from '../../../src/api/tasks'
import { pageOf } from '../../core/exchange'
import { dayText } from '../../data/study/days'
import type { TaskRecord } from '../../data/study/tasks'
import { taskStandings } from './taskStanding'

const day = 24 * 3_600_000

/** Study tasks: what was assigned to a member, and how far it is. */
export function studyTasks({ get, data, now }: Platform) {
  const { study } = data
  const { rateOf, statusOf } = taskStandings(data)

  function itemOf(task: TaskRecord): StudyTaskItem {
    // `publishTime` and `memberId` stay out of the reply.
    const { memberId, publishTime: _, ...item } = task
    const pack = study.packages.find(task.businessId)
    const rate = rateOf(task)
    const status = statusOf(task, rate)
    // A target is either a course or a subject, so both tables are tried; without a registration
    // the type falls back to 2.
    const registration =
      study.registrations.where({ memberId, courseId: task.businessId })[0] ??
      study.subjectRegistrations.where({ memberId, subjectId: task.businessId })[0]
    // Days left are rounded up: 30 hours give 2. `taskStatus` knows only 3 for completed and 1 for
    // the rest.
    return {
      ...item,
      rate,
      status,
      ...([1, 2].includes(task.businessType) && { registerDetail: { type: registration?.type ?? 2 } }),
      ...(pack && {
        totalTask: pack.pushObjects.length,
        taskStatus: status === 3 ? 3 : 1,
        remainDays: task.endTime && Math.ceil((task.endTime - now()) / day),
      }),
    }
  }

  /** What each choice of the list shows: what is to be done, what is completed, what is over. */
  const shown: Record<string, TaskStatus[]> = { 1: [1, 2], 3: [3], 4: [4] }

  get(taskAPI.getTaskStudyList, ({ member, query }) => {
    const { type, completeStatus = '1', orderSort } = query
    const types = type ? type.split(',').map(Number) : undefined
    // Sorted by end, tasks without one count as Infinity and come last. Two of them give Infinity
    // - Infinity, which is NaN and falsy, so the later published goes first.
    const tasks = study.tasks
      .where({ memberId: member.id })
      .filter(({ businessType }) => !types || types.includes(businessType))
      .sort((one, other) =>
        orderSort === '1'
          ? (one.endTime ?? Infinity) - (other.endTime ?? Infinity) || other.publishTime - one.publishTime
          : other.publishTime - one.publishTime,
      )
      .map(itemOf)
      .filter(({ status }) => shown[completeStatus]?.includes(status))
    return pageOf(tasks, query)
  })

  // Counts what choice 1 of the list shows, including tasks that have not started yet.
  get(messageAPI.studyTaskCount, ({ member }) => ({
    recordCount: study.tasks
      .where({ memberId: member.id })
      .map(itemOf)
      .filter(({ status }) => shown[1]!.includes(status)).length,
  }))

  // The month is compared as the beginning of the day's text; tasks without an end time belong to
  // no month.
  get(taskAPI.ofMonth, ({ member, query }) =>
    study.tasks
      .where({ memberId: member.id })
      .filter(({ endTime }) => endTime && dayText(endTime).startsWith(query.month!))
      .map(itemOf),
  )

  get(taskAPI.getEvaluteIds, ({ member, query }) =>
    study.tasks
      .where({ memberId: member.id, businessType: 9 })
      .filter(({ businessId }) => query.ids!.split(',').includes(businessId))
      .map(({ businessId, startTime, endTime }) => ({
        classActivity: { id: businessId, businessId, ownerId: 'class-01', startTime, endTime },
      })),
  )
}
