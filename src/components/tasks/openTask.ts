import { taskAPI, type EvaluationActivity, type MonthTaskItem } from '@/api/tasks'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { read } from '@/commons/http/client'
import { linkItems, openByType } from '@/commons/items/businessTypes'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** Some lists know already what an assessment belongs to. */
export type OpenedTask = MonthTaskItem & Partial<EvaluationActivity>

export const assessment = 9

/** An assessment belongs to an activity of a class, which says when it is open. */
async function openAssessment({ businessId: ids, name: title, status, classActivity }: OpenedTask) {
  if (status === 2) return toast(t('lkh.239622991695187968'))
  if (status === 4) return toast(t('lkh.239622746160631808'))
  try {
    const activity = classActivity ?? (await read(taskAPI.getEvaluteIds, { ids }))[0]?.classActivity
    if (!activity) return toast(t('lkh.client.status.noResources'))
    const { businessId: id, ownerId: businessId, startTime: start, endTime: end } = activity
    return await rootVm.$store.dispatch('before_research', { id, businessId, title, start, end })
  } catch (failure) {
    return showFailure(failure)
  }
}

/** Opens what a task asks for, in the area that owns it. */
export const openTask = (task: OpenedTask) =>
  task.businessType === assessment
    ? openAssessment(task)
    : openByType(linkItems, task.businessType, { id: task.businessId, name: task.name })
