import type { Platform } from '../..'
import { homePages } from './pages'
import { messages } from './messages'

/** The home and what opens over it. */
export function home(platform: Platform) {
  homePages(platform)
  messages(platform)
}
