/*
 * Registers the to-do lists first, because the notices need the counter they return.
 */
import type { Platform } from '../../types'
import { homework } from './homework'
import { notices } from './notices'
import { todos } from './todos'

/** The message centre and homework. */
export function messages(platform: Platform) {
  notices(platform, todos(platform))
  homework(platform)
}
