import { usersOf, weightOf, type Begin, type Graph } from './moduleUsers.ts'

/** Of the build tool: what lies apart from the client's first file would come in one more. */
const isRuntime = (id: string) => /rolldown.runtime|vite.preload-helper/.test(id)

/** What is left to the build tool comes in a file for each set of pages that share it. */
function fileOf(id: string, graph: Graph) {
  const { begins, others } = usersOf(id, graph)
  const on = (...pages: Begin[]) => pages.every(page => begins.has(page))
  if (on('start') || isRuntime(id)) return 'client'
  if (on('login')) return begins.size > 1 ? 'client' : 'login'
  // Large libraries lie apart, or nearly every page would load them.
  const isCommon = others >= 10 && weightOf(id, graph) < 250_000
  const isShared = on('home', 'course') || on('course', 'site') || on('course', 'rest')
  if (isShared || (isCommon && (on('home') || on('site') || on('rest')))) return 'blocks'
  if (on('home')) return 'home'
  if (on('site')) return 'site'
  if (on('rest')) return 'rest'
  if (isCommon) return 'more-blocks'
  return on('course') ? 'course' : null
}

/** Files of the pages that are opened most, and of what many others share. */
export const pageFiles = ['login', 'blocks', 'home', 'site', 'rest', 'more-blocks', 'course']

/**
 * How the built client's code comes in files. Without HTTP/2 a browser has six connections to a server, so that many
 * small files make people wait: the pages that are opened most come in two or three, with little that they don't need.
 */
export const chunks = [
  { name: fileOf, priority: 1, includeDependenciesRecursively: false },
  // A shared file without any module of the client's would put the build tool's helpers into one more file, for all.
  { name: 'charts', test: /\/(echarts|zrender|components\/chart)\//, minShareCount: 2 },
]
