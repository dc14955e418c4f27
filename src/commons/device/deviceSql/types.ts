/** The part of the web view's SQL interface that the client uses. */
export interface SqlRows<Row> {
  readonly length: number
  item(index: number): Row
}

export interface SqlResultSet<Row = unknown> {
  rows: SqlRows<Row>
}

export type SqlValue = string | number | null

export interface SqlTransaction {
  /**
   * Returns nothing: rows and errors arrive through the callbacks, which also get a transaction
   * for further statements.
   */
  executeSql(
    sql: string,
    params?: SqlValue[],
    onSuccess?: (transaction: SqlTransaction, result: SqlResultSet<any>) => void,
    onError?: (transaction: SqlTransaction, error: unknown) => void,
  ): void
}

export interface SqlDatabase {
  transaction(statements: (transaction: SqlTransaction) => void): void
}

declare global {
  interface Window {
    /**
     * Optional because some web views lack it, so its presence has to be tested before a call.
     */
    openDatabase?(
      name: string,
      version: string,
      displayName: string,
      size: number,
      onCreated: () => void,
    ): SqlDatabase
  }
}
