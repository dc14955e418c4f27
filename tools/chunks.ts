import { resolve } from 'node:path'
import type { Rolldown } from 'vite'

/** The pages that are opened most, and the actions that they begin with. */
const firstPages = {
  home: ['pages/home/HomeShell.vue', 'pages/home/HomeIndex.vue', 'store/home/actions.ts'],
  course: ['pages/study/course/detail/index.vue', 'store/study/actions.ts'],
}
/** Stands ready as soon as the home has come to rest. */
const search = resolve('src/pages/search/FullSearch.vue')
const filesOf = (page: keyof typeof firstPages) => firstPages[page].map(file => resolve('src', file))

let parts: Set<string> | undefined

/** Everything that the first pages are built from. */
function partsOfFirstPages(graph: Rolldown.ChunkingContext) {
  const found = new Set<string>()
  const visit = (id: string) => {
    if (found.has(id)) return
    found.add(id)
    graph.getModuleInfo(id)?.importedIds.forEach(visit)
  }
  ;[...filesOf('home'), ...filesOf('course'), search].forEach(visit)
  return found
}

const page = (name: keyof typeof firstPages) => {
  const files = filesOf(name)
  return { name, test: (id: string) => files.includes(id), priority: 1 }
}

/**
 * How the built client's code comes in files. Without HTTP/2 a browser has six connections to a server, so that many
 * small files make people wait: the pages that are opened most come in two.
 */
export const chunks = [
  { name: 'client', tags: ['$initial' as const], priority: 3 },
  // What pages of all areas are built from; apart from it, the blocks that the first pages do without. Whatever only
  // some areas share stays with their pages.
  {
    name: (id: string, graph: Rolldown.ChunkingContext) =>
      /src\/(api|commons)\//.test(id) || (parts ??= partsOfFirstPages(graph)).has(id)
        ? 'blocks'
        : 'more-blocks',
    test: /src\/(api|commons)\/(?!http\/openSocket)|src\/components\/(\w+\.\w+|form\/|list\/)|\/(vant|lucide-vue-next)\//,
    minShareCount: 2,
    priority: 2,
  },
  page('home'),
  page('course'),
  // A shared file without any module of the client's would put the build tool's helpers into one more file, for all.
  { name: 'charts', test: /\/(echarts|zrender|components\/chart)\//, minShareCount: 2, priority: 0.5 },
]
