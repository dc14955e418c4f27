import { courseAPI, type OfflineStudyRow } from '@/api/courseStudy'
import { rowsOf } from '@/commons/device/dbUtils'
import { postForm } from '@/commons/http/client'
import { deleteOffcsInfo, selectAllOffcsInfo, selectOthersOffcsInfo } from '@/commons/device/OffCSDao'
import { isRefusal, type Marked } from '@/commons/keeping/sendOnce'
import { keepUnsent, releaseUnsent } from '@/commons/keeping/unsent'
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

/** Sends offline study to the server. */
export async function sendOfflineStudy(
  { rootState, dispatch }: Context,
  { rows, ...mark }: { rows: OfflineStudyRow[] } & Partial<Marked>,
): Promise<void> {
  await dispatch('courseRuleKnown')
  const isNewRule = rootState.persistence.courseRule.processRule?.ruleSwitch === 1
  await postForm(isNewRule ? courseAPI.offlineStudyTimeNew : courseAPI.offlineStudyTime, {
    data: JSON.stringify(rows.map(asSent)),
    organizationId: rootVm.global.currentUser?.organization.id,
    ...mark,
  })
}

/**
 * Earlier releases may have left offline study of other members. It goes to their outbox and is sent after their next
 * sign-in.
 */
async function passOn(memberId: string) {
  for (const { key, row } of await selectOthersOffcsInfo(memberId)) {
    keepUnsent('sendOfflineStudy', key, { rows: [row] }, row.userId)
    await deleteOffcsInfo({ id: key }, row.userId)
    releaseUnsent('sendOfflineStudy', key)
  }
}

/**
 * The platform refuses a whole request if one row is not valid any more. Then each row is sent on its own, and the
 * refused one is deleted.
 */
async function sendRows(dispatch: Context['dispatch'], rows: OfflineStudyRow[]): Promise<void> {
  try {
    await dispatch('sendOfflineStudy', { rows })
  } catch (failure) {
    if (!isRefusal(failure)) throw failure
    if (rows.length > 1) {
      for (const row of rows) await sendRows(dispatch, [row])
      return
    }
    console.log('offline study refused:', failure)
  }
  for (const row of rows) await deleteOffcsInfo(row, row.userId)
}

async function send({ dispatch }: Context) {
  const { currentUser } = rootVm.global
  if (!currentUser) return
  await passOn(currentUser.id)
  const rows = rowsOf(await selectAllOffcsInfo(currentUser.id))
  if (rows.length) await sendRows(dispatch, rows)
}

/** Sends all offline study of the member. After a network error it stays on the device for the next time. */
export async function uploadOfflineInfo(context: Context, _page?: unknown): Promise<void> {
  if (!hasShell()) return
  await sendInTurn(() => send(context)).catch(error => console.log('offline study:', error))
}
