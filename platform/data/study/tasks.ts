/*
 * Makes the study tasks that members start with. Groups of courses, subjects, exams and other
 * items are paired with periods in hours, which studyTasks turns into times around one `now`. It
 * gives the whole set to the first member, copies a few for the teacher, and adds the tasks of
 * packages and two courses for each remaining colleague. fitPeriods can afterwards replace start
 * and end with the times that the items themselves have.
 */
import { classes, pastClass } from '../classes'
import { exams } from '../exams'
import { lastHalfHour, type DemoItem } from '../items'
import { lives } from '../lives'
import { members } from '../members'
import { surveys } from '../surveys'
import { courseItems } from './courseItems'
import { packageTask, studyPackages } from './packages'
import { subjects } from './subjects'

export interface TaskRecord {
  id: string
  memberId: string
  businessId: string
  /**
   * Tells what businessId points to: 1 a course, 2 a subject, 3 and 7 an exam, 4 a survey, 5 a
   * class, 6 and 12 a live, 9 an assessment, 8 and 13 a package.
   */
  businessType: number
  name: string
  coverPath?: string
  startTime?: number
  endTime?: number
  publishTime: number
  /** 5: the package was withdrawn. */
  pushStatus?: number
}

const hour = 3_600_000
const day = 24 * hour

/** Hours from now until a task starts and ends; without a number there is no such time. */
type Period = [start?: number, end?: number]
/**
 * Items take these in turn, so the sixth item of a group has the first period again. The fourth
 * has no end.
 */
const running: Period[] = [[-200, 30], [-100, 5.5], [-30, 24 * 9], [-400], [-20, 24 * 40]]
const later: Period[] = [
  [2.5, 24 * 6],
  [24 * 3, 24 * 12],
]
const over: Period[] = [[-900, -72]]

type Group = [businessType: number, items: Pick<DemoItem, 'id' | 'name' | 'coverPath'>[], periods: Period[]]

const courseNo = (...numbers: number[]) => numbers.map(number => courseItems[number - 1]!)
const subjectNo = (...numbers: number[]) => numbers.map(number => subjects[number - 1]!)
const assessments = [
  { id: 'evaluation-01', name: '新员工训练营·课程评估', coverPath: '/media/covers/survey-01.webp' },
  { id: 'evaluation-02', name: '班组长提升班·讲师评估', coverPath: '/media/covers/survey-02.webp' },
  { id: 'evaluation-03', name: '户外领导力体验营·组织评估', coverPath: '/media/covers/class-03.webp' },
]

/**
 * The order counts: it sets task ids and publish times, and the teacher gets copies of the first
 * five tasks. The first group begins with the five courses that the first member has half done in
 * `studied.ts`, and the second holds courses finished there. Keep `course-29` in a group:
 * studyTasks looks it up and would throw without it.
 */
const groups: Group[] = [
  [1, courseNo(18, 23, 33, 36, 50, 58, 59), running],
  [1, courseNo(17, 19, 22, 28, 31, 48, 55), running],
  [1, courseNo(45, 46), later],
  [1, courseNo(29, 30, 32), over],
  [2, subjectNo(10, 11, 12, 1), running],
  [2, subjectNo(15), later],
  [2, subjectNo(20), over],
  [3, exams.slice(0, 2), running],
  [3, exams.slice(2), later],
  [7, exams.slice(1, 2), running],
  [4, surveys, running],
  [5, classes.slice(0, 1), running],
  [5, [pastClass], over],
  [6, lives.slice(0, 1), later],
  [6, lives.slice(2), over],
  [12, lives.slice(1, 2), running],
  [9, assessments.slice(0, 1), running],
  [9, assessments.slice(1, 2), later],
  [9, assessments.slice(2), over],
]

const [me, , teacher] = members as [(typeof members)[0], (typeof members)[0], (typeof members)[0]]
/** Those without a part of their own in the demo. */
const colleagues = members.slice(10)

type Periods = Record<string, { startTime: number; endTime?: number } | undefined>

/** Exams, surveys, lives and classes have times of their own: their tasks tell the same. */
export function fitPeriods(tasks: readonly TaskRecord[], periods: Periods) {
  // Changes the tasks in place. A period without an `endTime` key leaves the task's old end
  // standing; one with `endTime: undefined` removes it.
  for (const task of tasks) if (periods[task.businessId]) Object.assign(task, periods[task.businessId])
}

/** Study tasks of the demo's member, of all kinds and states, and a few of the class teacher. */
export function studyTasks(now = lastHalfHour(Date.now())): TaskRecord[] {
  // Compares with undefined because 0 hours is a real time: now.
  const at = (hours?: number) => (hours === undefined ? undefined : now + hours * hour)
  const single = groups.flatMap(([businessType, items, periods], group) =>
    items.map(({ id: businessId, name, coverPath }, index) => {
      const [start, end] = periods[index % periods.length]!
      // Each group lies a week further back and each item another day: the third item of the fifth
      // group was published 31 days ago.
      const publishTime = now - (group * 7 + index + 1) * day
      return {
        businessId,
        businessType,
        name,
        coverPath,
        startTime: at(start),
        endTime: at(end),
        publishTime,
      }
    }),
  )
  const own = single.map((task, index) => ({
    ...task,
    id: `study-task-${index + 1}`,
    memberId: me.id,
  }))
  // Those that run, and a late one.
  const hers = [...own.slice(0, 5), own.find(({ businessId }) => businessId === 'course-29')!].map(task => ({
    ...task,
    id: `${task.id}-b`,
    memberId: teacher.id,
  }))
  // The first course ended two days ago and the second has twelve days left. The numbers run from
  // 2 to 10 and from 12 to 25, so the two never meet: index 9 gets courses 2 and 21.
  const theirs = colleagues.flatMap(({ id: memberId }, index) =>
    courseNo(2 + (index % 9), 12 + (index % 14)).map(({ id: businessId, name, coverPath }, place) => ({
      id: `study-task-${memberId}-${place}`,
      memberId,
      businessId,
      businessType: 1,
      name,
      coverPath,
      startTime: at(-24 * 20),
      endTime: at(place ? 24 * 12 : -24 * 2),
      publishTime: now - 21 * day,
    })),
  )
  // One task for each member of a package's audience. Passing `now` on keeps the package times on
  // the same clock as the other tasks.
  const packed = studyPackages(now).flatMap(pack => pack.audience.map(id => packageTask(pack, id)))
  return [...own, ...packed, ...hers, ...theirs]
}
