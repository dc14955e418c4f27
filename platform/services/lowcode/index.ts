import type { Platform } from '../..'
import { pageActions } from './actions'
import { bookCorner } from './books'
import { pageDesigner } from './designer'
import { readingCircles } from './circles'
import { configuredPages } from './pages'

/** Pages that the company configured, and what they call. */
export function lowcode(platform: Platform) {
  configuredPages(platform)
  pageDesigner(platform)
  bookCorner(platform)
  readingCircles(platform)
  pageActions(platform)
}
