import { ActivitySectionTypes, businessTypes, type ListedTask, type TaskState } from '@/api/training'
import { t } from '@/commons/texts/i18n'
import type { State } from '@/components/display/states'

type Standing = readonly [state: State, text: string]

/** What time makes of a task. */
const timed: Record<TaskState, Standing> = {
  1: ['ahead', 'lkh.105058'],
  2: ['running', 'lkh.227575600737554432'],
  3: ['done', 'lkh.105094'],
  4: ['failed', 'lkh.105146'],
}
/** What became of homework that was handed in. */
const marked: Record<number, Standing> = {
  1: ['done', 'lkh.105094'],
  2: ['done', 'lkh.105094'],
  3: ['failed', 'lkh.202405'],
  4: ['waiting', 'lkh.202420'],
}

export const taskStateText = (state: TaskState) => t(timed[state][1])

const isHomework = ({ name, businessType }: ListedTask) =>
  businessType === (name === undefined ? businessTypes.ASSIGNMENT : ActivitySectionTypes.ASSIGNMENT)

/** How a trainee stands with a task, and the word for it. */
export function standingIn(task: ListedTask): Standing {
  const { status = 0 } = task.classStudentActivityProgress ?? {}
  return (isHomework(task) && marked[status]) || timed[task.activityStatus]
}
