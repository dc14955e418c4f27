import type { Platform } from '../..'
import { pageActions } from './actions'
import { bookCorner } from './books'
import { ownComponents } from './components'
import { dataObjects } from './dataObjects'
import { pageDesigner } from './designer'
import { companyDirectory } from './directory'
import { fieldDesk } from './fieldDesk'
import { readingCircles } from './circles'
import { companyIcons } from './icons'
import { automaticNumbers } from './numbers'
import { configuredPages } from './pages'
import { hazardReports } from './reports'
import { runtimeFiles } from './runtimeFiles'

/** Pages that the company configured, and what they call. */
export function lowcode(platform: Platform) {
  configuredPages(platform)
  pageDesigner(platform)
  ownComponents(platform)
  companyIcons(platform)
  dataObjects(platform)
  fieldDesk(platform)
  bookCorner(platform)
  readingCircles(platform)
  automaticNumbers(platform)
  runtimeFiles(platform)
  companyDirectory(platform)
  hazardReports(platform)
  pageActions(platform)
}
