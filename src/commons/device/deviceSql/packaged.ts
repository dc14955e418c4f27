import type { Database } from 'sql.js'
import { createLine } from '../../utils/inTurn'
import type { SqlDatabase, SqlRows, SqlTransaction, SqlValue } from './types'

const storage = async () => (await import('../deviceStore')).deviceStore

async function load(key: string): Promise<Database> {
  const [{ default: initSqlJs }, bytes] = await Promise.all([
    // The engine is inlined in this script: a client on the device cannot load a separate file.
    import('sql.js/dist/sql-wasm-inline.js'),
    storage().then(store => store.getItem<unknown>(key)),
  ])
  const { Database } = await initSqlJs()
  // Anything but a database is replaced by a new one.
  return new Database(bytes instanceof Uint8Array ? bytes : undefined)
}

function run(database: Database, sql: string, params: SqlValue[]): SqlRows<unknown> {
  const statement = database.prepare(sql, params)
  try {
    const rows: unknown[] = []
    while (statement.step()) rows.push(statement.getAsObject())
    return { length: rows.length, item: index => rows[index] }
  } finally {
    statement.free()
  }
}

/** The same SQL interface for web views without one, as a database in the device's larger store. */
export function openPackaged(name: string): SqlDatabase {
  const key = `sql_${name}`
  let known: Database | undefined
  const inTurn = createLine()

  const transaction: SqlTransaction = {
    executeSql(sql, params = [], onSuccess, onError) {
      void inTurn(async () => {
        try {
          const database = (known ??= await load(key))
          const rows = run(database, sql, params)
          // A change is stored before it is reported as done.
          if (!/^\s*select/i.test(sql)) await (await storage()).setItem(key, database.export())
          onSuccess?.(transaction, { rows })
        } catch (error) {
          onError?.(transaction, error)
        }
      })
    },
  }
  return { transaction: statements => statements(transaction) }
}
