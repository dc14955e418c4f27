import md5 from 'crypto-js/md5'
import type { OfflineStudyRow } from '@/api/courseStudy'
import { openPackaged } from './deviceSql/packaged'
import type { SqlDatabase, SqlResultSet, SqlTransaction, SqlValue } from './deviceSql/types'
import { learnedOffline, nothingLearned } from './offlineCourseInfo'
import { rootVm } from './rootView'

/*
 * Study without network, in a small SQL database on the device: course sections in one table, knowledge documents in
 * another. Every statement resolves with its result, or with nothing when it failed; the callbacks tell more.
 */

/** Study of a knowledge document. Numbers are kept as texts. */
export interface OfflineKnowledgeRow {
  id: string
  resourceId: string
  userId: string
  lessonLocation: string
  resourceTotalTime: string
  studyTime: string
}

type OnSuccess<Row> = (transaction: SqlTransaction, result: SqlResultSet<Row>) => void
type OnError = (transaction: SqlTransaction, error: unknown) => void
type Answer<Row = unknown> = Promise<SqlResultSet<Row> | undefined>

export const tables = () => ({ offcs: 'offcs', offks: 'offks' }) as const
const { offcs, offks } = tables()

const creations = [
  `CREATE TABLE IF NOT EXISTS ${offcs} (id unique, courseId, resourceId, userId, lessonLocation, resourceTotalTime, studyTime integer, createTime integer)`,
  `CREATE TABLE IF NOT EXISTS ${offks} (id unique, resourceId, userId, lessonLocation, resourceTotalTime, studyTime)`,
]

const openDatabases = new Map<string, SqlDatabase>()

function open(name: string): SqlDatabase {
  const database =
    window.openDatabase?.(name, '1.0', 'student lkh app db', 1048576, () => {}) ?? openPackaged(name)
  openDatabases.set(name, database)
  database.transaction(transaction => creations.forEach(sql => transaction.executeSql(sql)))
  return database
}

/** The database of the signed-in member, with its tables; nothing without a member. */
export function getDBSource(): SqlDatabase | undefined {
  const { id, name } = rootVm.global.currentUser ?? {}
  if (!id || !name) return undefined
  const databaseName = md5(id + name).toString()
  return openDatabases.get(databaseName) ?? open(databaseName)
}

/** Runs one statement in a transaction of its own. */
export function executeSql<Row = unknown>(
  sql: string,
  params: SqlValue[] = [],
  onSuccess?: OnSuccess<Row> | null,
  onError?: OnError | null,
): Answer<Row> {
  return new Promise(resolve => {
    try {
      getDBSource()!.transaction(transaction =>
        transaction.executeSql(
          sql,
          params,
          (own, result) => {
            onSuccess?.(own, result)
            resolve(result)
          },
          (own, error) => {
            console.log('err:', error)
            onError?.(own, error)
            resolve(undefined)
          },
        ),
      )
    } catch (error) {
      console.log('err:', error)
      resolve(undefined)
    }
  })
}

export async function createTables(): Promise<void> {
  for (const sql of creations) await executeSql(sql)
}

/** The first row of a result, or null. */
export function dbAccessAdapter<Row>(result: SqlResultSet<Row> | undefined): Row | null {
  try {
    return result!.rows.length ? result!.rows.item(0) : null
  } catch (error) {
    console.log('数据的平台适配问题:', error)
    return null
  }
}

export const rowsOf = <Row>(result: SqlResultSet<Row> | undefined): Row[] =>
  Array.from({ length: result?.rows.length ?? 0 }, (_, index) => result!.rows.item(index))

/** What names a row. */
type Named = { id: string }

// Knowledge documents

export const selectOffksInfo = (
  { id }: Named,
  userId: string,
  onSuccess?: OnSuccess<OfflineKnowledgeRow> | null,
  onError?: OnError | null,
) =>
  executeSql<OfflineKnowledgeRow>(
    `SELECT * FROM ${offks} WHERE id = ? AND userId = ?`,
    [id, userId],
    onSuccess,
    onError,
  )

type KnowledgeStudy = Named &
  Partial<Record<'lessonLocation' | 'resourceTotalTime' | 'studyTime', string | number>>

/** Creates the document's row unless there is one. */
export async function insertOffksInfo(
  row: KnowledgeStudy & { resourceId: string },
  userId: string,
): Promise<void> {
  const known = await selectOffksInfo(row, userId)
  if (!known || known.rows.length) return
  await executeSql(
    `INSERT INTO ${offks} (id, resourceId, userId, lessonLocation, resourceTotalTime, studyTime) VALUES (?, ?, ?, ?, ?, ?)`,
    [row.id, row.resourceId, userId, row.lessonLocation || '0', row.resourceTotalTime || '0', '0'],
  )
}

export const updateOffksInfo = (row: KnowledgeStudy, userId: string) =>
  executeSql(
    `UPDATE ${offks} SET lessonLocation = ?, resourceTotalTime = ?, studyTime = ? WHERE id = ? AND userId = ?`,
    [row.lessonLocation || '0', row.resourceTotalTime || '0', row.studyTime || '0', row.id, userId],
  )

export const deleteOffksInfo = ({ id }: Named, userId: string) =>
  executeSql(`DELETE FROM ${offks} WHERE id = ? AND userId = ?`, [id, userId])

export const deleteOffksAll = () => executeSql(`DELETE FROM ${offks}`)

// Course sections

/** Creates the section's row unless there is one. */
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

/** Adds seconds to the section's row, and keeps where the member stopped. */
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
    `UPDATE ${offcs} SET studyTime = studyTime + ?, lessonLocation = ?, resourceTotalTime = ? WHERE id = ? AND userId = ?`,
    [studyTime, lessonLocation, resourceTotalTime, id, userId],
  )

/** The table has no place for learned stretches: they lie with what is known of downloaded sections. */
function withLearned({ rows }: SqlResultSet<OfflineStudyRow>): SqlResultSet<OfflineStudyRow> {
  const item = (index: number) => {
    const row = rows.item(index)
    const { completedLocation = nothingLearned } = learnedOffline(row) ?? {}
    return { ...row, ...(completedLocation !== nothingLearned && { completedLocation }) }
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
 * Forgets a section's study. A row as it was read and sent takes only its own seconds along: what was studied since
 * stays, as a stretch that begins now.
 */
export async function deleteOffcsInfo(
  { id, studyTime }: Named & Partial<OfflineStudyRow>,
  userId: string,
): Promise<void> {
  if (studyTime === undefined) {
    await executeSql(`DELETE FROM ${offcs} WHERE id = ? AND userId = ?`, [id, userId])
    return
  }
  // Both are queued at once, so that nothing comes between them.
  const taken = executeSql(
    `UPDATE ${offcs} SET studyTime = studyTime - ?, createTime = ? WHERE id = ? AND userId = ?`,
    [studyTime, Date.now(), id, userId],
  )
  await executeSql(`DELETE FROM ${offcs} WHERE id = ? AND userId = ? AND studyTime <= 0`, [id, userId])
  await taken
}

export const deleteOffcsAll = () => executeSql(`DELETE FROM ${offcs}`)
