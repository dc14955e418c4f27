import type { Platform } from '../../types'
import { faces } from './faces'
import { pcSite } from './pcSite'
import { portal } from './portal'
import { signInPages } from './signInPages'

/** The ways in beside the sign-in form. */
export function entries(platform: Platform) {
  faces(platform)
  pcSite(platform)
  portal(platform)
  signInPages(platform)
}
