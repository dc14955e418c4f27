import type { Platform } from '../../types'
import { homePages } from './pages'
import { reminders } from './reminders'

/** The home and what opens over it. */
export function home(platform: Platform) {
  homePages(platform)
  reminders(platform)
}
