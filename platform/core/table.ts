import { errorCodes, refuse } from './exchange'

/** Records of one kind, kept in memory. */
export class Table<T extends { id: string }> {
  private rows = new Map<string, T>()
  private counter = 0

  constructor(
    private readonly prefix: string,
    seed: readonly T[] = [],
  ) {
    for (const row of seed) this.rows.set(row.id, structuredClone(row))
  }

  all() {
    return [...this.rows.values()]
  }

  find(id: string | undefined) {
    return id === undefined ? undefined : this.rows.get(String(id))
  }

  /** The record, or the answer that it no longer exists. */
  require(id: string | undefined): T {
    return this.find(id) ?? refuse(errorCodes.gone, `${this.prefix} ${id} does not exist`, 404)
  }

  where(match: Partial<T>) {
    const wanted = Object.entries(match)
    return this.all().filter(row => wanted.every(([field, value]) => row[field as keyof T] === value))
  }

  insert(record: Omit<T, 'id'> & { id?: string }): T {
    const row = { ...record, id: record.id ?? this.newId() } as T
    this.rows.set(row.id, row)
    return row
  }

  /** Records that were there from the start may have such ids too. */
  private newId() {
    let id
    do id = `${this.prefix}-${++this.counter}`
    while (this.rows.has(id))
    return id
  }

  /** The record that matches, made when there is none yet. */
  once(match: Partial<T>, rest: Omit<T, 'id'>): T {
    return this.where(match)[0] ?? this.insert({ ...rest, ...match })
  }

  remove(id: string) {
    return this.rows.delete(id)
  }

  clear() {
    this.rows.clear()
  }
}
