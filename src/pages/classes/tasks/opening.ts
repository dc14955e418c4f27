import { inject, type InjectionKey } from 'vue'
import type { ActivitySection, ClassActivity, ClassAttachment } from '@/api/training'

/** An activity, or a task inside a lesson, which alone has a `name`. */
export type OpenableTask =
  | (ClassActivity & { name?: undefined })
  | (ActivitySection & { id: string; activityId: string; businessName?: undefined })

/** What the rows of a class page ask of the page: see `ClassTasks`. */
export interface TaskOpening {
  /** Opens a task, or says why it does not open. */
  open(task: OpenableTask): Promise<unknown>
  showFiles(files: readonly ClassAttachment[]): void
}

export const taskOpening: InjectionKey<TaskOpening> = Symbol('opening of class tasks')
export const useTaskOpening = () => inject(taskOpening)!
