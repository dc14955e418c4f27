import type { RouteLocationNormalized } from 'vue-router'
import { unwanted } from '../http/response'
import { rootVm } from '../rootView'
import { keptSignIn } from './signInCookie'
import { signInParts } from './signInText'

/** The id of the signed-in member; empty for a visitor. */
export const memberId = (): string => rootVm.global.currentUser?.id ?? ''

/** The member's type of token, "__" and the token; nothing for a visitor. */
export const ownSignIn = () => (rootVm ? rootVm.$store.state.login.authorization : keptSignIn())

/** The member's token alone, as addresses and sockets carry it; empty for a visitor. */
export const accessToken = (): string => signInParts(rootVm.$store.state.login.authorization)[1]

/** Whose the sign-ins were that have taken one another's place. */
const holders = new Map<string | undefined, string>()

/** The same member has signed in anew, in another tab. */
export function renewSignIn() {
  holders.set(ownSignIn(), memberId())
  rootVm.getLoginRecord()
  holders.set(ownSignIn(), memberId())
}
const isStillIn = (asker?: string) =>
  asker === ownSignIn() || (holders.has(asker) && holders.get(asker) === holders.get(ownSignIn()))

/**
 * An answer belongs to the member who asked, and a visitor's to the visitor: nothing of it reaches whoever uses the client
 * by then.
 */
export async function forSameMember<T>(ask: () => Promise<T>): Promise<T> {
  const asker = ownSignIn()
  const [answer] = await Promise.allSettled([ask()])
  if (!isStillIn(asker)) throw unwanted
  if (answer.status === 'rejected') throw answer.reason
  return answer.value
}

/** Whether the sign-in or maintenance takes the member from a page. Nothing holds them back: they find it as it was. */
export const isLedAway = ({ name }: RouteLocationNormalized) =>
  name === 'login' || name === 'servicing' || !rootVm.$store.state.login.isLogin
