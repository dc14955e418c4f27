import type { Platform } from '../../types'
import { typedSearch } from './typed'
import { voiceSearch } from './voice'

/** What the full search finds. */
export function search(platform: Platform) {
  typedSearch(platform)
  voiceSearch(platform)
}
