import { rootVm } from '../rootView'
import { pathAfterSignIn } from './leadAway'

/** Sends a visitor to the sign-in, and after it to `redirect`. */
export function signInFirst(redirect = pathAfterSignIn(rootVm.$router.currentRoute.value)) {
  return rootVm.$router.push({ name: 'login', query: { redirect } })
}
