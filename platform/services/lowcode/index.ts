/*
 * Registers the interfaces behind configured pages by handing the platform to one module after
 * another. Some modules get a wrapped platform, which registers their member paths a second time
 * under the gwapi prefix with the same answer.
 */
import type { Platform } from '../../types'
import { pageActions } from './actions'
import { bindings } from './bindings'
import { bookCorner } from './books'
import { ownComponents } from './components'
import { dataObjects } from './dataObjects'
import { pageDesigner } from './designer'
import { dictionary } from './dictionary'
import { companyDirectory } from './directory'
import { fieldDesk } from './fieldDesk'
import { bookLedger } from './ledger'
import { bookOrders } from './orders'
import { readingCircles } from './circles'
import { companyIcons } from './icons'
import { automaticNumbers } from './numbers'
import { configuredPages } from './pages'
import { hazardReports } from './reports'
import { runtimeFiles } from './runtimeFiles'

const ofMembers = 'api/v1/saas/'

/** Interfaces answer members, and in the designer those who try them out. */
function onBothSides(platform: Platform): Platform {
  // A path such as api/v1/saas/book/list is also registered as gwapi/v1/saas/book/list. Paths
  // outside that prefix, like files/books/:id, are registered once.
  const twice =
    (register: (path: string, answer: () => unknown) => void): any =>
    (path: string, answer: () => unknown) => {
      register(path, answer)
      if (path.startsWith(ofMembers)) register(`gwapi/v1/saas/${path.slice(ofMembers.length)}`, answer)
    }
  // The wrapped platform is a copy, so modules given the plain one are not doubled. It replaces
  // get and post; other methods pass through unchanged.
  return { ...platform, get: twice(platform.get), post: twice(platform.post) }
}

/** Pages that the company configured, and what they call. */
export function lowcode(platform: Platform) {
  configuredPages(platform)
  pageDesigner(platform)
  dictionary(platform)
  ownComponents(platform)
  companyIcons(platform)
  dataObjects(platform)
  fieldDesk(platform)
  automaticNumbers(platform)
  runtimeFiles(platform)
  companyDirectory(platform)
  hazardReports(onBothSides(platform))
  bindings(platform)
  bookCorner(onBothSides(platform))
  readingCircles(onBothSides(platform))
  bookLedger(onBothSides(platform))
  bookOrders(onBothSides(platform))
  pageActions(platform)
}
