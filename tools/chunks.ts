import { usersOf, weightOf, type Begin, type Graph } from './moduleUsers.ts'

/** Of the build tool: what lies apart from the client's first file would come in one more. */
const isPreloader = (id: string) => id.includes('vite/preload-helper')

/** What is left to the build tool comes in a file for each set of pages that share it. */
function fileOf(id: string, graph: Graph) {
  const { begins, ordinary, configured, designer } = usersOf(id, graph)
  const on = (...pages: Begin[]) => pages.every(page => begins.has(page))
  if (on('start') || on('login') || isPreloader(id)) return 'client'
  if (on('other')) return 'blocks'
  // Large libraries lie apart, or nearly every page would load them.
  const isSmall = () => weightOf(id, graph) < 250_000
  const isCommon = ordinary >= 10 && isSmall()
  const isShared = on('home', 'course') || on('course', 'site') || on('course', 'rest')
  if (isShared || (isCommon && (on('home') || on('site') || on('rest')))) return 'blocks'
  if (on('home')) return 'home'
  if (on('site')) return 'site'
  if (on('rest')) return 'rest'
  if (isCommon) return 'more-blocks'
  if (on('course')) return 'course'
  if (ordinary || !isSmall()) return null
  if (configured >= 10) return 'configured'
  return !configured && designer >= 10 ? 'designer' : null
}

/** The client's first file, those of the pages that are opened most, and of what many others share. */
export const pageFiles = [
  'index',
  'blocks',
  'home',
  'site',
  'rest',
  'more-blocks',
  'course',
  'configured',
  'designer',
]

/**
 * How the built client's code comes in files. Without HTTP/2 a browser has six connections to a server, so that many
 * small files make people wait: the sign-in form comes with the client itself, and the pages that are opened most in two
 * or three files, with little that they don't need.
 */
export const chunks = [
  { name: fileOf, priority: 1, includeDependenciesRecursively: false },
  // A shared file without any module of the client's would put the build tool's helpers into one more file, for all.
  { name: 'charts', test: /\/(echarts|zrender|components\/chart)\//, minShareCount: 2 },
]
