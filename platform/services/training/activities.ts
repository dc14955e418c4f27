/*
 * Turns the planned activities of a class into what one person sees of them: calendar days, to-do
 * lists, chapters and assessments. Activities are read through planOf, which has openTo check that
 * the caller belongs to the class and gives a sorted list; handlers narrow it and then add the
 * caller's progress. Progress, locks and passing are worked out by standing and only joined on
 * here. The to-do lists draw on two sources, whole activities and the sections inside them,
 * brought into one shape so that they can be filtered and sorted together.
 */
import type { Platform } from '../../types'
import {
  ActivitySectionTypes,
  businessTypes,
  trainingAPI,
  type ClassActivity,
  type ClassChapter,
  type ActivityTask,
  type ListedTask,
  type SectionTask,
} from '../../../src/api/training'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { dayText } from '../../data/study/days'
import type { PlannedActivity } from '../../data/training/schedule'
import type { ClassAccess } from './access'
import { isLesson, type ClassStanding } from './standing'

/** The filter of the to-do list names kinds as activities do; tasks inside lessons have numbers of their own. */
const kindOfSection: Record<number, number> = {
  [ActivitySectionTypes.EXAME]: businessTypes.EXAME,
  [ActivitySectionTypes.ASSIGNMENT]: businessTypes.ASSIGNMENT,
  [ActivitySectionTypes.ASSESSMENT]: businessTypes.ASSESSMENT,
}

/** What happens in a class, and how far a trainee is with it. */
export function classActivities({ get, data, now }: Platform, access: ClassAccess, standing: ClassStanding) {
  const { openTo } = access
  const { activities } = data.training

  /** The activities of a class in the order of their beginnings, for somebody who belongs to it. */
  const planOf = (member: Member, classId: string | undefined) => {
    const { id } = openTo(member, classId)
    // filter makes a new array, so sort leaves the shared plan in its order. Activities that start
    // together give 0, which is falsy, and are then ordered by their end.
    return activities
      .filter(activity => activity.classId === id)
      .sort((one, other) => one.startTime - other.startTime || one.endTime - other.endTime)
  }
  // Strips the class, chapter and hour fields and adds the caller's progress. The stripped copy is
  // no longer a full PlannedActivity, so the planned one is looked up again by id for progressOf.
  const shown =
    (member: Member) =>
    ({
      classId: _,
      chapterId: _chapter,
      courseHour: _hour,
      ...activity
    }: PlannedActivity): ClassActivity => ({
      ...activity,
      classStudentActivityProgress: standing.progressOf(
        member.id,
        activities.find(({ id }) => id === activity.id)!,
      ),
    })

  /** What begins or ends on a day belongs to it. */
  const isOn = (day: string) => (activity: PlannedActivity) =>
    dayText(activity.startTime) === day || dayText(activity.endTime) === day

  get(trainingAPI.activities, ({ member, query }) =>
    planOf(member, query.classId)
      .filter(query.time ? isOn(query.time) : () => true)
      .map(shown(member)),
  )
  // An activity that runs from Monday to Wednesday is found on Monday and on Wednesday, but not on
  // the Tuesday between.
  get(trainingAPI.today, ({ member, query }) =>
    planOf(member, query.id).filter(isOn(query.time!)).map(shown(member)),
  )
  get(trainingAPI.forecast, ({ member, query }) => {
    // The plan is sorted by start, so coming[0] is the next to begin, and the forecast is whatever
    // starts on that same day. With nothing ahead the callback below does not run, and coming[0]
    // is not touched.
    const coming = planOf(member, query.id).filter(({ startTime }) => startTime > now())
    return coming
      .filter(({ startTime }) => dayText(startTime) === dayText(coming[0]!.startTime))
      .map(shown(member))
  })
  get(trainingAPI.activityDays, ({ member, query }) => {
    const days = planOf(member, query.id).flatMap(({ startTime, endTime }) => [
      dayText(startTime),
      dayText(endTime),
    ])
    // The Set drops the double day of an activity that starts and ends on one date. Both bounds
    // are included. Days are compared as text, which follows the calendar only while dayText and
    // the query write them alike, year first and padded with zeros.
    return [...new Set(days)].filter(day => day >= query.startTime! && day <= query.endTime!).sort()
  })
  get(trainingAPI.stageCheck, ({ member, query }) => {
    const activity = planOf(member, query.classId).find(({ id }) => id === query.activityId)
    if (!activity) return refuse(errorCodes.gone, 'No such activity', 404)
    // A locked activity is a normal answer, 0, and an open one gives 1. Only an id outside the
    // plan of this class is refused.
    return { success: standing.isLocked(member.id, activity) ? (0 as const) : (1 as const) }
  })

  // Lessons are left out here, while sectionTasks lists the sections of activities that have them.
  // The lock is asked for activities only; a section's state comes from its progress alone.
  const activityTasks = (member: Member, classId?: string): ListedTask<ActivityTask>[] =>
    planOf(member, classId)
      .filter(activity => !isLesson(activity))
      .map(activity => ({
        ...shown(member)(activity),
        activityStatus: standing.taskState(
          activity,
          standing.progressOf(member.id, activity),
          standing.isLocked(member.id, activity),
        ),
      }))
  const sectionTasks = (member: Member, classId?: string): ListedTask<SectionTask>[] =>
    planOf(member, classId).flatMap(({ id, businessName, activitySections = [] }) =>
      activitySections.map((section): ListedTask<SectionTask> => {
        // The row id joins both ids: section 7 of activity 3 becomes '3-7', so the same section
        // business in two activities still gives two distinct rows.
        const progress = standing.sectionProgress(member.id, section)
        return {
          ...section,
          id: `${id}-${section.businessId}`,
          activityId: id,
          ascriptionActivityName: businessName,
          classStudentActivityProgress: progress,
          activityStatus: standing.taskState(section, progress),
        }
      }),
    )
  const isOpen = ({ activityStatus }: ListedTask) => activityStatus === 2
  // Tasks without an end sort last. Two of them give Infinity minus Infinity, which is NaN, and
  // sort treats that as equal.
  const firstDue = (one: ListedTask, other: ListedTask) =>
    (one.endTime ?? Infinity) - (other.endTime ?? Infinity)

  get(trainingAPI.openTaskCounts, ({ member, params }) => {
    // Two open tasks of type 5 and one of type 6 give { 5: 2, 6: 1 }. A type with nothing open is
    // absent, not 0, while sections is present in any case.
    const counts: Record<string, number> = {}
    for (const { businessType } of activityTasks(member, params.id).filter(isOpen))
      counts[businessType] = (counts[businessType] ?? 0) + 1
    return { ...counts, sections: sectionTasks(member, params.id).filter(isOpen).length }
  })
  get(trainingAPI.openTasks, ({ member, query }) =>
    pageOf(activityTasks(member, query.id).filter(isOpen).sort(firstDue), query),
  )
  get(trainingAPI.openSectionTasks, ({ member, query }) =>
    pageOf(sectionTasks(member, query.id).filter(isOpen).sort(firstDue), query),
  )
  get(trainingAPI.allTasks, ({ member, query }) => {
    // A task without a name is taken for an activity and keeps its own type; one with a name is
    // taken for a section and translated by kindOfSection. A section type outside that table
    // becomes undefined, so it is listed only when no businessType is asked for.
    const kindOf = (task: ListedTask) =>
      task.name === undefined ? task.businessType : kindOfSection[task.businessType]
    // Open tasks come before the others, and within both groups the earliest end comes first. The
    // difference of the two flags is 1 when only the other task is open, which puts that one
    // ahead.
    const tasks = [...activityTasks(member, query.classId), ...sectionTasks(member, query.classId)]
      .filter(task => !query.activityStatus || task.activityStatus === Number(query.activityStatus))
      .filter(task => !query.businessType || kindOf(task) === Number(query.businessType))
      .sort((one, other) => Number(isOpen(other)) - Number(isOpen(one)) || firstDue(one, other))
    return pageOf(tasks, query)
  })

  get(trainingAPI.chapters, ({ member, query }) =>
    standing.chaptersOf(openTo(member, query.classId).id).map((chapter): ClassChapter => ({
      id: chapter.id,
      name: chapter.name,
      studentAssessment: standing.chapterLevel(member.id, chapter),
      requirements: standing.chapterRequirements(member.id, chapter),
    })),
  )
  // The sort is stable, so required activities move to the front while both groups keep the order
  // by start that planOf gave them.
  get(trainingAPI.chapterActivities, ({ member, query }) =>
    pageOf(
      planOf(member, query.classId)
        .filter(({ chapterId }) => chapterId === query.chapterId)
        .sort((one, other) => Number(other.required) - Number(one.required))
        .map(shown(member)),
      query,
    ),
  )
  get(trainingAPI.stepAssessment, ({ member, query }) =>
    standing.chaptersPassed(member.id, openTo(member, query.classId).id),
  )
  get(trainingAPI.assessment, ({ member, query }) =>
    standing.requirementsOf(member.id, openTo(member, query.classId).id),
  )

  // The path is built from the last part of the id, without looking up a record: for courses
  // 'x-12' leads to course-12.webp, and an id without a hyphen is used whole.
  const coversAmong =
    (kind: string) =>
    ({ query }: { query: Record<string, string> }) => ({
      data: (query.ids ?? '')
        .split(',')
        .map(id => ({ id, coverPath: `/media/covers/${kind}-${id.split('-').at(-1)}.webp` })),
    })
  get(trainingAPI.courseCovers, coversAmong('course'))
  get(trainingAPI.liveCovers, coversAmong('live'))
}
