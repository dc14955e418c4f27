import type { RouteLocationNormalized } from 'vue-router'
import { rootVm } from '../rootView'
import { keptSignIn } from './signInCookie'
import { signInParts } from './signInText'

/** The id of the signed-in member; empty for a visitor. */
export const memberId = (): string => rootVm.global.currentUser?.id ?? ''

/** "type__token" of the current member, if there is one. */
export const ownSignIn = () => (rootVm ? rootVm.$store.state.login.authorization : keptSignIn())

/** The current member's token alone, for addresses and sockets; empty for a visitor. */
export const accessToken = (): string => signInParts(rootVm.$store.state.login.authorization)[1]

/**
 * Whether a navigation goes to the sign-in or the maintenance page. Leave guards must let it through: the member returns
 * to the page.
 */
export const isLedAway = ({ name }: RouteLocationNormalized) =>
  name === 'login' || name === 'servicing' || !rootVm.$store.state.login.isLogin
