import type { RouteLocationNormalized } from 'vue-router'
import { rootVm } from '../rootView'
import { keptSignIn } from './signInCookie'
import { signInParts } from './signInText'

/** The id of the signed-in member; empty for a visitor. */
export const memberId = (): string => rootVm.global.currentUser?.id ?? ''

/** The member's type of token, "__" and the token; nothing for a visitor. */
export const ownSignIn = () => (rootVm ? rootVm.$store.state.login.authorization : keptSignIn())

/** The member's token alone, as addresses and sockets carry it; empty for a visitor. */
export const accessToken = (): string => signInParts(rootVm.$store.state.login.authorization)[1]

/** Whether the sign-in or maintenance takes the member from a page. Nothing holds them back: they find it as it was. */
export const isLedAway = ({ name }: RouteLocationNormalized) =>
  name === 'login' || name === 'servicing' || !rootVm.$store.state.login.isLogin
