import type { Platform } from '../..'
import { typedSearch } from './typed'

/** What the full search finds. */
export function search(platform: Platform) {
  typedSearch(platform)
}
