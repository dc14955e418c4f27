import type { OfflineStudyRow } from '@/api/courseStudy'
import { executeSql, rowsOf, tables, type Answer, type Named, type OnError, type OnSuccess } from './dbUtils'
import type { SqlResultSet, SqlValue } from './deviceSql/types'
import { learnedOffline, nothingLearned } from '../study/offlineCourseInfo'

/* Offline study of course sections, until the server has it. */

const { offcs } = tables()
/** `studyTime` may be missing or an empty text. */
const studied = 'IFNULL(CAST(studyTime AS NUMERIC), 0)'

/** Inserts the section's row if it is missing. */
export const insertOffcsInfo = (row: Omit<OfflineStudyRow, 'userId' | 'completedLocation'>, userId: string) =>
  executeSql(
    `INSERT OR IGNORE INTO ${offcs} (id, courseId, resourceId, userId, lessonLocation, resourceTotalTime, studyTime, createTime) VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
    [
      row.id,
      row.courseId,
      row.resourceId,
      userId,
      row.lessonLocation,
      row.resourceTotalTime,
      row.studyTime,
      row.createTime,
    ],
  )

/** Adds study time in seconds, and saves the position. */
export const addStudyTime = (
  {
    id,
    studyTime,
    lessonLocation,
    resourceTotalTime,
  }: Pick<OfflineStudyRow, 'id' | 'studyTime' | 'lessonLocation' | 'resourceTotalTime'>,
  userId: string,
) =>
  executeSql(
    `UPDATE ${offcs} SET studyTime = ${studied} + ?, lessonLocation = ?, resourceTotalTime = ? WHERE id = ? AND userId = ?`,
    [studyTime, lessonLocation, resourceTotalTime, id, userId],
  )

/** The table has no column for the learned intervals: they are stored with the downloaded sections. */
function withLearned({ rows }: SqlResultSet<OfflineStudyRow>): SqlResultSet<OfflineStudyRow> {
  const item = (index: number) => {
    const row = rows.item(index)
    const { completedLocation = nothingLearned } = learnedOffline(row) ?? {}
    const studyTime = Number(row.studyTime) || 0
    return { ...row, studyTime, ...(completedLocation !== nothingLearned && { completedLocation }) }
  }
  return { rows: { length: rows.length, item } }
}

async function selectOffcs(
  condition: string,
  params: SqlValue[],
  onSuccess?: OnSuccess<OfflineStudyRow> | null,
  onError?: OnError | null,
): Answer<OfflineStudyRow> {
  const result = await executeSql<OfflineStudyRow>(
    `SELECT * FROM ${offcs} WHERE ${condition}`,
    params,
    (transaction, found) => onSuccess?.(transaction, withLearned(found)),
    onError,
  )
  return result && withLearned(result)
}

export const selectOffcsInfo = (
  { id }: Named,
  userId: string,
  onSuccess?: OnSuccess<OfflineStudyRow> | null,
  onError?: OnError | null,
) => selectOffcs('id = ? AND userId = ?', [id, userId], onSuccess, onError)

export const selectAllOffcsInfo = (
  userId: string,
  onSuccess?: OnSuccess<OfflineStudyRow> | null,
  onError?: OnError | null,
) => selectOffcs('userId = ?', [userId], onSuccess, onError)

/**
 * Study of other members on this device, by the ids that `open` gave it. Earlier releases stored it in the database of
 * the first member.
 */
export async function selectOthersOffcsInfo(userId: string) {
  const result = await selectOffcs('userId <> ?', [userId])
  return rowsOf(result).map(row => ({
    key: row.id,
    row: { ...row, id: row.id.replace(` ${row.userId}`, '') },
  }))
}

/**
 * Deletes a section's offline study. Given the row that was sent, it only subtracts that row's seconds: study since then
 * stays, and starts now.
 */
export async function deleteOffcsInfo(
  { id, studyTime }: Named & Partial<OfflineStudyRow>,
  userId: string,
): Promise<void> {
  if (studyTime === undefined) {
    await executeSql(`DELETE FROM ${offcs} WHERE id = ? AND userId = ?`, [id, userId])
    return
  }
  // Both statements are queued at once, so that no other runs between them.
  const taken = executeSql(
    `UPDATE ${offcs} SET studyTime = ${studied} - ?, createTime = ? WHERE id = ? AND userId = ?`,
    [studyTime, Date.now(), id, userId],
  )
  await executeSql(`DELETE FROM ${offcs} WHERE id = ? AND userId = ? AND ${studied} <= 0`, [id, userId])
  await taken
}

export const deleteOffcsAll = () => executeSql(`DELETE FROM ${offcs}`)
