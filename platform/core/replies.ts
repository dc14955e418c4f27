import { FileReply } from './exchange'

/** What a typed reply may hold, as `tools/replies.mjs` reads it from the request tables. */
export interface Replies {
  /** The shapes of the reply to a GET and to a write. */
  paths: Record<string, [read: number, written: number]>
  /** Paths that may answer nothing at all, to a GET and to a write. */
  none?: [read: string[], written: string[]]
  shapes: {
    fields?: Record<string, number>
    ours?: string[]
    optional?: string[]
    more?: boolean
    items?: number
  }[]
}

const withoutRoot = (path: string) => path.replace(/^\/?(gw)?api\/v1\//, '')

/**
 * Leaves out of a reply what its type does not have, and on demand what we add to the described records. What a record
 * lacks is `null`, as many servers write it.
 */
export class ReplyCut {
  constructor(
    private readonly replies: Replies,
    /** Whether the fields in `Ours` go out. */
    private readonly hasExtras: boolean,
    /** Hears once of each field that was left out. */
    private readonly tell: (leftOut: string) => void,
  ) {}

  private told = new Set<string>()

  /** The reply as it goes out. `path` is the one that its service registered. */
  apply(method: string, path: string, reply: unknown): unknown {
    const { paths } = this.replies
    const which = method === 'GET' ? 0 : 1
    const shape = paths[path]?.[which] || paths[withoutRoot(path)]?.[which]
    if (!shape || reply instanceof FileReply) return reply
    return this.cut(reply, shape, `${method} ${path}:`)
  }

  private cut(value: unknown, shape: number, place: string): unknown {
    const { fields, items, ours, optional = [], more } = this.replies.shapes[shape]!
    if (typeof value !== 'object' || value === null) return value
    if (Array.isArray(value)) return items ? value.map(item => this.cut(item, items, place)) : value
    if (!fields) return value
    const missing = optional.filter(name => (value as Record<string, unknown>)[name] === undefined)
    return Object.fromEntries([
      ...missing.map(name => [name, null]),
      ...Object.entries(value).flatMap(([name, part]) => {
        if (part === undefined) return []
        const isTyped = Object.hasOwn(fields, name)
        if (!isTyped && more) return [[name, part]]
        if (isTyped && (this.hasExtras || !ours?.includes(name)))
          return [[name, this.cut(part, fields[name]!, `${place} ${name}`)]]
        this.mention(`${place} ${name}`, isTyped)
        return []
      }),
    ])
  }

  private mention(field: string, isOurs: boolean) {
    if (this.told.has(field)) return
    this.told.add(field)
    this.tell(`${field} ${isOurs ? '(in Ours)' : '(not in its type)'}`)
  }
}
