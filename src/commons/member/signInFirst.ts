import { rootVm } from '../rootView'
import { pathAfterSignIn } from './leadAway'

/** Leads a visitor to the sign-in, and from there to what they wanted: without a path back to this page. */
export function signInFirst(redirect = pathAfterSignIn(rootVm.$router.currentRoute.value)) {
  return rootVm.$router.push({ name: 'login', query: { redirect } })
}
