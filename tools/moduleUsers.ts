import { resolve } from 'node:path'
import type { Rolldown } from 'vite'
import type { StartPage } from '../src/app/startPages'
import { startPages } from './startPages.ts'

export type Graph = Rolldown.ChunkingContext

const client = resolve('index.html')
const inSource = (file: string) => resolve('src', file)
/** Pages and parts that load by themselves, by what they are built from. */
const kinds = {
  designer: /\/src\/(designer|lowcode\/panel)\/|\/control\//,
  configured: /\/src\/lowcode\//,
  ordinary: /(?:)/,
}
type Kind = keyof typeof kinds

/** A page that people start with, the client itself, or what a home loads later. */
export type Begin = StartPage['name'] | 'start' | 'rest'

interface Users extends Record<Kind, number> {
  begins: Set<Begin>
}
const nobody = (): Users => ({ begins: new Set(), designer: 0, configured: 0, ordinary: 0 })

/** The modules that some are built from, themselves included; with `isWhole` also those that load later. */
function partsOf(ids: readonly string[], graph: Graph, isWhole = false) {
  const found = new Set<string>()
  const visit = (id: string) => {
    if (found.has(id)) return
    found.add(id)
    const module = graph.getModuleInfo(id)
    module?.importedIds.forEach(visit)
    if (isWhole) module?.dynamicallyImportedIds.forEach(visit)
  }
  ids.forEach(visit)
  return found
}

function readUsers(graph: Graph) {
  const users = new Map<string, Users>()
  const usersOf = (id: string) => {
    const known = users.get(id) ?? nobody()
    users.set(id, known)
    return known
  }
  const loadedBy = (id: string) => graph.getModuleInfo(id)?.dynamicallyImportedIds ?? []
  const first = new Set<string>()
  function begin(name: Begin, ids: readonly string[]) {
    for (const id of ids) {
      if (!graph.getModuleInfo(id)) throw new Error(`A page that people start with has no module ${id}`)
      first.add(id)
    }
    for (const id of partsOf(ids, graph)) usersOf(id).begins.add(name)
  }
  begin('start', [client])
  for (const { name, code, later = [] } of startPages) {
    // A sub-site's home draws blocks of many kinds.
    const blocks = name === 'site' ? loadedBy(resolve('src/engine/index.ts')) : []
    begin(name, [...code.map(inSource), ...blocks])
    begin('rest', later.map(inSource))
  }

  const all = [...partsOf([client], graph, true)]
  for (const page of new Set(all.flatMap(loadedBy))) {
    if (first.has(page)) continue
    const parts = [...partsOf([page], graph)]
    const [kind] = Object.entries(kinds).find(([, files]) => parts.some(id => files.test(id)))!
    for (const id of parts) usersOf(id)[kind as Kind]++
  }
  return users
}

let known: ReturnType<typeof readUsers> | undefined

/** Which pages need a module. */
export const usersOf = (id: string, graph: Graph): Users => (known ??= readUsers(graph)).get(id) ?? nobody()

/** Characters of a module's source and of all that it brings along, but for what the client starts with. */
export const weightOf = (id: string, graph: Graph) =>
  [...partsOf([id], graph)]
    .filter(part => !usersOf(part, graph).begins.has('start'))
    .reduce((sum, part) => sum + (graph.getModuleInfo(part)?.code?.length ?? 0), 0)
