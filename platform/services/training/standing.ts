/*
 * Works out how far a trainee has come, from the stored homework, the finished study resources and
 * the item states that standings gives. Control runs upwards: progressOf judges one activity,
 * isFinished reduces that to yes or no, chapterLevel counts the finished tasks of a chapter, and
 * the class level, the locks and the amounts are built on those counts. The closures share the
 * platform's data and clock and keep no results of their own, so each call reads the records
 * afresh.
 */
import type { Platform } from '../../types'
import { subjectSectionTypes } from '../../../src/api/subject'
import {
  ActivitySectionTypes,
  businessTypes,
  type ActivityProgress,
  type ActivitySection,
  type ChapterProgress,
  type RequirementProgress,
  type TaskState,
} from '../../../src/api/training'
import { userLevel } from '../../../src/commons/items/classLevels'
import { spread } from '../../data/items'
import type { ClassRecord } from '../../data/training/records'
import type { PlannedActivity, PlannedChapter } from '../../data/training/schedule'
import { standings } from '../study/standing'

const { FACETEACH, OTHER, COURSE, ASSIGNMENT, EXAME, EXAM_KH, QUIZ } = businessTypes
/**
 * Typed as plain numbers, so that includes takes whatever business type an activity carries.
 */
const exams: number[] = [EXAME, EXAM_KH, QUIZ]

/** Lessons are attended; everything else is a task that a trainee takes. */
export const isLesson = ({ businessType }: Pick<PlannedActivity, 'businessType'>) =>
  businessType === FACETEACH || businessType === OTHER

/** How far trainees are, from what they did in the courses, exams and works of the demo. */
export function classStanding({ data, now }: Platform) {
  const { training, messages, study } = data
  const { itemStatus } = standings(data)
  const isKnown = (memberId: string) => Boolean(data.members.find(memberId))

  /** Homework numbers its states in its own way: 4 waits for its marks, 3 has not passed. */
  function workProgress(memberId: string, taskId: string): ActivityProgress | undefined {
    // Only the first work found for this member and task counts.
    const work = messages.works.where({ memberId, taskId })[0]
    if (!work) return undefined
    const isPassed = work.finishStatus === 1 || work.finishStatus === 2
    // A stored 3 becomes status 4 with finishStatus 0: taskState then shows the task as done,
    // while chapterLevel still counts it as open.
    const status = isPassed ? 1 : work.finishStatus === 3 ? 4 : 3
    // A score of 8.5 goes out as 85. A missing score stays missing instead of turning into NaN.
    return { status, finishStatus: isPassed ? 1 : 0, activityScore: work.score && work.score * 10 }
  }

  function progressOf(memberId: string, activity: PlannedActivity): ActivityProgress | undefined {
    const { id, businessType, businessId, startTime, endTime } = activity
    // Nobody has attended a lesson before its end. After that, the number drawn for this pair of
    // member and activity has to be above 6.
    const isAttended = endTime < now() && spread(`${memberId} ${id}`, 0, 100) > 6
    // Lessons are settled before the check for known members, so attendance is worked out for
    // every trainee alike.
    if (isLesson(activity)) return isAttended ? { finishStatus: 1 } : undefined
    // Trainees of partner companies study on a platform of their own.
    if (!isKnown(memberId))
      return startTime < now() && spread(`${memberId} ${id}`, 0, 100) > 45 ? { finishStatus: 1 } : undefined
    if (businessType === ASSIGNMENT) return workProgress(memberId, businessId)
    // Whatever is neither a course nor one of the exam types is looked up as a survey.
    const kind =
      businessType === COURSE
        ? subjectSectionTypes.course
        : exams.includes(businessType)
          ? subjectSectionTypes.exam
          : subjectSectionTypes.survey
    const status = itemStatus(memberId, kind, businessId)
    // No status means not begun, and gives undefined. Status 2 is finished, and any other is begun
    // but open, which gives finishStatus 0.
    return status ? { finishStatus: status === 2 ? 1 : 0 } : undefined
  }
  const isFinished = (memberId: string, activity: PlannedActivity) =>
    progressOf(memberId, activity)?.finishStatus === 1

  // For the sections within an activity. Apart from homework, a section that was begun but not
  // finished gives undefined, where progressOf would give finishStatus 0. Sections that are
  // neither homework nor exams are done as soon as one finished record exists for the resource.
  function sectionProgress(memberId: string, { businessType, businessId }: ActivitySection) {
    if (businessType === ActivitySectionTypes.ASSIGNMENT) return workProgress(memberId, businessId)
    const isDone =
      businessType === ActivitySectionTypes.EXAME
        ? itemStatus(memberId, subjectSectionTypes.exam, businessId) === 2
        : study.finished.where({ memberId, resourceId: businessId }).length > 0
    return isDone ? ({ finishStatus: 1 } as const) : undefined
  }

  // Lessons are left out, so a missed one neither holds a chapter back nor counts towards it.
  const tasksOf = (chapterId: string) =>
    training.activities.filter(activity => activity.chapterId === chapterId && !isLesson(activity))

  /** 0 not passed, 1 all that is asked for is done, 2 everything is. */
  function chapterLevel(memberId: string, { id, chooseNum }: PlannedChapter): 0 | 1 | 2 {
    const tasks = tasksOf(id)
    const open = tasks.filter(task => !isFinished(memberId, task))
    // A chapter without tasks also ends here with 2, so it counts as passed and locks nothing
    // behind it.
    if (!open.length) return 2
    const chosen = tasks.filter(task => !task.required && !open.includes(task)).length
    // With two required and three optional tasks and a chooseNum of 1, both required ones and one
    // optional one give 1. If a required task is open, the result is 0, however many optional ones
    // are done.
    return open.some(({ required }) => required) || chosen < chooseNum ? 0 : 1
  }
  const chaptersOf = (classId: string) => training.chapters.filter(chapter => chapter.classId === classId)

  function chaptersPassed(memberId: string, classId: string): ChapterProgress {
    const levels = chaptersOf(classId).map(chapter => chapterLevel(memberId, chapter))
    return {
      progressFlag: 2,
      chapterNum: levels.filter(Boolean).length,
      excellentChapterNum: levels.filter(level => level === 2).length,
      chapterAllNum: levels.length,
    }
  }

  /** A stage opens once those before it are passed, where the class wants them in order. */
  function isLocked(memberId: string, { classId, chapterId }: PlannedActivity) {
    if (!chapterId || training.classes.require(classId).chapterSortStudy !== 1) return false
    // The order of the chapters in the data is the order of the stages. The first has nothing
    // before it and is never locked; for the others, level 1 in each earlier chapter is enough.
    const before = chaptersOf(classId).findIndex(({ id }) => id === chapterId)
    return chaptersOf(classId)
      .slice(0, before)
      .some(chapter => !chapterLevel(memberId, chapter))
  }

  // The order of the checks matters: a finished task stays 3 even when its time is over or its
  // stage is locked. Without times a task counts as begun and never ends.
  function taskState(
    { startTime = 0, endTime = Infinity }: { startTime?: number; endTime?: number },
    progress: ActivityProgress | undefined,
    isHeldBack = false,
  ): TaskState {
    // A work that has been handed in waits for somebody else.
    if (progress?.finishStatus === 1 || progress?.status === 4) return 3
    // Checked before the end, so a locked task whose time has run out gives 1 and not 4.
    if (startTime > now() || isHeldBack) return 1
    return endTime < now() ? 4 : 2
  }

  // Counts finished activities only, split into required and optional ones.
  function amountsOf(memberId: string, activities: PlannedActivity[]) {
    const done = activities.filter(activity => isFinished(memberId, activity))
    const required = done.filter(activity => activity.required)
    const optional = done.filter(activity => !activity.required)
    const hours = (some: PlannedActivity[]) => some.reduce((sum, { courseHour = 0 }) => sum + courseHour, 0)
    // Credits are summed in hundredths, so a course of 1.5 credits adds 150. An activity whose
    // businessId matches no course adds nothing.
    const credits = (some: PlannedActivity[]) =>
      some.reduce((sum, { businessId }) => sum + (study.courses.find(businessId)?.credit ?? 0) * 100, 0)
    return {
      mustNum: required.length,
      chooseNum: optional.length,
      mustCourseHour: hours(required),
      chooseCourseHour: hours(optional),
      academicMustNum: credits(required),
      academicChooseNum: credits(optional),
    }
  }
  const requirementsOf = (memberId: string, classId: string): RequirementProgress => ({
    upgradeRequirement: training.classes.require(classId).upgradeRequirement ?? [],
    ...amountsOf(
      memberId,
      training.activities.filter(activity => activity.classId === classId && !isLesson(activity)),
    ),
  })
  /** The excellent level asks for everything. */
  function chapterRequirements(memberId: string, { id, chooseNum }: PlannedChapter): RequirementProgress {
    // With five tasks, two of them required, and a chooseNum of 1, level 1 asks for 2 and 1, level
    // 2 for 2 and 3. The numbers inside upgradeRequirement are what is asked for; those that
    // amountsOf adds beside it are what is done.
    const tasks = tasksOf(id)
    const mustNum = tasks.filter(({ required }) => required).length
    return {
      upgradeRequirement: [
        { assessment: 1, mustNum, chooseNum },
        { assessment: 2, mustNum, chooseNum: tasks.length - mustNum },
      ],
      ...amountsOf(memberId, tasks),
    }
  }

  /** As the trainee's own page tells it; nothing where the class has no levels. */
  function levelIn(memberId: string, one: ClassRecord) {
    if (!one.assessmentType) return undefined
    // Type 3 is measured by the amounts done in the whole class, any other type by the chapters
    // passed.
    const read = one.assessmentType === 3 ? requirementsOf : chaptersPassed
    return userLevel(one, read(memberId, one.id)).level
  }

  return {
    levelIn,
    chaptersPassed,
    progressOf,
    isFinished,
    sectionProgress,
    chaptersOf,
    chapterLevel,
    chapterRequirements,
    requirementsOf,
    isLocked,
    taskState,
  }
}
export type ClassStanding = ReturnType<typeof classStanding>
