import type { Platform } from '../..'
import { pageActions } from './actions'
import { bookCorner } from './books'
import { configuredPages } from './pages'

/** Pages that the company configured, and what they call. */
export function lowcode(platform: Platform) {
  configuredPages(platform)
  bookCorner(platform)
  pageActions(platform)
}
