import type { Platform } from '../..'
import { pageActions } from './actions'
import { bookCorner } from './books'
import { ownComponents } from './components'
import { pageDesigner } from './designer'
import { readingCircles } from './circles'
import { companyIcons } from './icons'
import { configuredPages } from './pages'

/** Pages that the company configured, and what they call. */
export function lowcode(platform: Platform) {
  configuredPages(platform)
  pageDesigner(platform)
  ownComponents(platform)
  companyIcons(platform)
  bookCorner(platform)
  readingCircles(platform)
  pageActions(platform)
}
