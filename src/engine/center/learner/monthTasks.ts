import { taskAPI } from '@/api/tasks'
import { read } from '@/commons/http/client'
import { assessment, type OpenedTask } from '@/components/tasks/openTask'

export interface MonthTask extends OpenedTask {
  /** What an assessment asks for. */
  toBusinessId?: string
}

/** What is due in a month, such as "2026-05"; assessments with the activity that they belong to. */
export async function monthTasks(month: string): Promise<MonthTask[]> {
  const tasks = await read(taskAPI.ofMonth, { month })
  const ids = tasks.flatMap(({ businessType, businessId }) => (businessType === assessment ? businessId : []))
  if (!ids.length) return tasks
  const evaluations = await read(taskAPI.getEvaluteIds, { ids: ids.join(',') })
  return tasks.map(task => {
    const classActivity = evaluations.find(one => one.classActivity.id === task.businessId)?.classActivity
    return classActivity ? { ...task, toBusinessId: classActivity.businessId, classActivity } : task
  })
}
