import md5 from 'crypto-js/md5'
import { openPackaged } from './deviceSql/packaged'
import type { SqlDatabase, SqlResultSet, SqlTransaction, SqlValue } from './deviceSql/types'
import { rootVm } from '../rootView'

/*
 * Offline study in a small SQL database on the device: a table for course sections and one for knowledge documents. Each
 * statement resolves to its result, or to `undefined` after an error; the callbacks get the details.
 */

/** Offline study of a knowledge document. Numbers are stored as text. */
export interface OfflineKnowledgeRow {
  id: string
  resourceId: string
  userId: string
  lessonLocation: string
  resourceTotalTime: string
  studyTime: string
}

export type OnSuccess<Row> = (transaction: SqlTransaction, result: SqlResultSet<Row>) => void
export type OnError = (transaction: SqlTransaction, error: unknown) => void
export type Answer<Row = unknown> = Promise<SqlResultSet<Row> | undefined>

export const tables = () => ({ offcs: 'offcs', offks: 'offks' }) as const
const { offcs, offks } = tables()

const creations = [
  `CREATE TABLE IF NOT EXISTS ${offcs} (id unique, courseId, resourceId, userId, lessonLocation, resourceTotalTime, studyTime integer, createTime integer)`,
  `CREATE TABLE IF NOT EXISTS ${offks} (id unique, resourceId, userId, lessonLocation, resourceTotalTime, studyTime)`,
]

const openDatabases = new Map<string, SqlDatabase>()

/**
 * Earlier releases stored the study of other members here, too. Ids are unique, so such a row gets another one before the
 * owner's is inserted.
 */
const makeRoom = (table: string) =>
  `UPDATE OR IGNORE ${table} SET id = id || ' ' || userId WHERE userId <> ? AND id NOT LIKE '% ' || userId`

function open(name: string, memberId: string): SqlDatabase {
  const database =
    window.openDatabase?.(name, '1.0', 'student lkh app db', 1048576, () => {}) ?? openPackaged(name)
  openDatabases.set(name, database)
  database.transaction(transaction => {
    creations.forEach(sql => transaction.executeSql(sql))
    for (const table of [offcs, offks]) transaction.executeSql(makeRoom(table), [memberId])
  })
  return database
}

/** The database of the signed-in member, with its tables; `undefined` for a visitor. */
export function getDBSource(): SqlDatabase | undefined {
  const { id, name } = rootVm.global.currentUser ?? {}
  if (!id || !name) return undefined
  const databaseName = md5(id + name).toString()
  return openDatabases.get(databaseName) ?? open(databaseName, id)
}

/** Runs one statement in its own transaction. */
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

export type Named = { id: string }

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

/** Inserts the document's row if it is missing. */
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
