import type { OfflineStudyRow } from '@/api/courseStudy'
import { dbAccessAdapter } from '../device/dbUtils'
import { createLine } from '../utils/inTurn'
import { deleteOffcsInfo, selectOffcsInfo } from '../device/OffCSDao'
import { hasShell } from '../shell/host'

/**
 * The course page sends the study of one section, the home page that of all. They wait for each other, so that nothing is
 * sent twice.
 */
export const sendInTurn = createLine()

/** The member's offline study of a section. Only the phone shell downloads sections. */
export async function findOfflineStudy(id: string, memberId: string): Promise<OfflineStudyRow | undefined> {
  if (!hasShell()) return undefined
  const row = dbAccessAdapter(await selectOffcsInfo({ id }, memberId))
  return row && row.studyTime > 0 ? row : undefined
}

/** Called when the server has it. */
export const removeOfflineStudy = (row: OfflineStudyRow) => deleteOffcsInfo(row, row.userId)
