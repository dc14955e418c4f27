import { resolve } from 'node:path'
import type { Rolldown } from 'vite'

export type Graph = Rolldown.ChunkingContext

/** What begins with the client, with the sign-in form, with any other page, and with those that are opened most. */
const begins = {
  start: ['index.html'],
  login: ['src/pages/login/LoginPage.vue'],
  areas: ['src/app/areas.ts'],
  home: ['src/pages/home/HomeShell.vue', 'src/pages/home/HomeIndex.vue', 'src/store/home/actions.ts'],
  course: ['src/pages/study/course/detail/index.vue', 'src/store/study/actions.ts'],
  site: ['src/pages/home/business/BusinessHome.vue'],
  /** Every home wants these once it has come to rest. */
  rest: [
    'src/commons/hostModules.ts',
    'src/commons/device/deviceStore.ts',
    'src/pages/search/FullSearch.vue',
    'src/store/login/actions.ts',
  ],
}
export type Begin = keyof typeof begins

interface Users {
  begins: Set<Begin>
  /** How many of all other pages and parts that load by themselves. */
  others: number
}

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
  const entryOf = (id: string) => {
    const entry = users.get(id) ?? { begins: new Set(), others: 0 }
    users.set(id, entry)
    return entry
  }
  const loadedBy = (id: string) => graph.getModuleInfo(id)?.dynamicallyImportedIds ?? []
  const first = new Set<string>()
  for (const [begin, files] of Object.entries(begins)) {
    const ids = files.map(file => resolve(file))
    // A sub-site's home draws blocks of many kinds.
    if (begin === 'site') ids.push(...loadedBy(resolve('src/engine/index.ts')))
    for (const id of ids) first.add(id)
    for (const id of partsOf(ids, graph)) entryOf(id).begins.add(begin as Begin)
  }
  const all = [...partsOf([resolve('index.html')], graph, true)]
  for (const page of new Set(all.flatMap(loadedBy)))
    if (!first.has(page)) for (const id of partsOf([page], graph)) entryOf(id).others++
  return users
}

let known: ReturnType<typeof readUsers> | undefined

/** Which pages need a module. */
export const usersOf = (id: string, graph: Graph): Users =>
  (known ??= readUsers(graph)).get(id) ?? { begins: new Set(), others: 0 }

/** Characters of a module's source and of all that it brings along, but for what the client starts with. */
export const weightOf = (id: string, graph: Graph) =>
  [...partsOf([id], graph)]
    .filter(part => !usersOf(part, graph).begins.has('start'))
    .reduce((sum, part) => sum + (graph.getModuleInfo(part)?.code?.length ?? 0), 0)
