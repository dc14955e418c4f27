/*
 * Registers the handlers of the account services on one platform object. They share its data, so a
 * second-factor mark or an SMS code stored by one service can be used by another.
 */
import type { Platform } from '../../types'
import { accountSettings } from './accountSettings'
import { identity } from './identity'
import { passwords } from './passwords'
import { personalData } from './personalData'
import { proofs } from './proofs'
import { registration } from './registration'
import { signIn } from './signIn'
import { siteLookup } from './site'

/** Signing in, and what members keep about themselves. */
export function account(platform: Platform) {
  accountSettings(platform)
  identity(platform)
  passwords(platform)
  personalData(platform)
  proofs(platform)
  registration(platform)
  signIn(platform)
  siteLookup(platform)
}
