import type { Platform } from '../..'
import { homePages } from './pages'
import { reminders } from './reminders'

/** The home and what opens over it. */
export function home(platform: Platform) {
  homePages(platform)
  reminders(platform)
}
