import { courseAPI, type OfflineStudyRow } from '@/api/courseStudy'
import { rowsOf } from '@/commons/device/dbUtils'
import { postForm } from '@/commons/http/client'
import { deleteOffcsInfo, selectAllOffcsInfo } from '@/commons/device/OffCSDao'
import { sendInTurn } from '@/commons/study/offlineStudy'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import type { Context } from '../types'

const asSent = ({
  id,
  courseId,
  studyTime,
  resourceTotalTime,
  lessonLocation,
  createTime,
  completedLocation,
}: OfflineStudyRow) => ({
  courseId,
  sectionId: id,
  studyTime,
  resourcesTime: resourceTotalTime,
  lessonLocation,
  createTime,
  completedLocation,
})

async function send({ rootState, dispatch }: Context) {
  const { currentUser } = rootVm.global
  if (!currentUser) return
  const rows = rowsOf(await selectAllOffcsInfo(currentUser.id))
  if (!rows.length) return
  if (!rootState.persistence.courseRule.processRule) await dispatch('getCourseRule')
  const isNewRule = rootState.persistence.courseRule.processRule?.ruleSwitch === 1
  await postForm(isNewRule ? courseAPI.offlineStudyTimeNew : courseAPI.offlineStudyTime, {
    data: JSON.stringify(rows.map(asSent)),
    organizationId: currentUser.organization.id,
  })
  for (const row of rows) await deleteOffcsInfo(row, row.userId)
}

/** Sends all that the member studied without a network. What does not arrive stays on the device for the next time. */
export async function uploadOfflineInfo(context: Context, _page?: unknown): Promise<void> {
  if (!hasShell()) return
  await sendInTurn(() => send(context)).catch(error => console.log('offline study:', error))
}
