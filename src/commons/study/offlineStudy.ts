import type { OfflineStudyRow } from '@/api/courseStudy'
import { dbAccessAdapter } from '../device/dbUtils'
import { createLine } from '../utils/inTurn'
import { deleteOffcsInfo, selectOffcsInfo } from '../device/OffCSDao'
import { hasShell } from '../shell/host'

/**
 * The course page sends what was studied of a section, the home page all of it: one after the other, so that neither
 * sends what the other has on its way.
 */
export const sendInTurn = createLine()

/** What the member studied of a section without network. Only the phone shell downloads sections for that. */
export async function findOfflineStudy(id: string, memberId: string): Promise<OfflineStudyRow | undefined> {
  if (!hasShell()) return undefined
  const row = dbAccessAdapter(await selectOffcsInfo({ id }, memberId))
  return row && row.studyTime > 0 ? row : undefined
}

/** The server has it. */
export const removeOfflineStudy = (row: OfflineStudyRow) => deleteOffcsInfo(row, row.userId)
