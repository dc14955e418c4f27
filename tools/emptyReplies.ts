import { execFile } from 'node:child_process'
import { join } from 'node:path'
import { promisify } from 'node:util'
import type { Plugin } from 'vite'
import type { Replies } from '../platform/core/replies'

const id = 'virtual:empty-replies'

/** The empty list or record that a type promises; nothing where it may be a plain value, or nothing at all. */
function emptyOf({ shapes }: Replies, shape: number) {
  const { items, fields, optional = [], ours = [] } = shapes[shape]!
  if (items !== undefined) return []
  if (!fields || !Object.keys(fields).length) return undefined
  const lists = Object.entries(fields).filter(
    ([name, part]) => shapes[part]!.items !== undefined && !optional.includes(name) && !ours.includes(name),
  )
  return Object.fromEntries(lists.map(([name]) => [name, []]))
}

/** For each path what stands for an empty reply to a read and to a write. */
export const emptyReplies = (replies: Replies) =>
  Object.fromEntries(
    Object.entries(replies.paths)
      .map(([path, shapes]) => [
        path,
        shapes.map((shape, index) =>
          replies.none?.[index]?.includes(path) ? undefined : emptyOf(replies, shape),
        ),
      ])
      .filter(([, empties]) => (empties as unknown[]).some(Boolean)),
  ) as Record<string, unknown[]>

/** Serves them to the client, which loads them when some reply is empty. */
export const emptyRepliesModule = (): Plugin => ({
  name: 'empty-replies',
  resolveId: source => (source === id ? `\0${id}` : undefined),
  async load(source) {
    if (source !== `\0${id}`) return undefined
    // In a process of its own, beside the rest of the build.
    const tool = join(import.meta.dirname, 'replies.mjs')
    const { stdout } = await promisify(execFile)(process.execPath, [tool], { maxBuffer: 1e8 })
    return `export default ${JSON.stringify(emptyReplies(JSON.parse(stdout) as Replies))}`
  },
})
