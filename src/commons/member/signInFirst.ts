import { rootVm } from '../rootView'

/** Leads a visitor to the sign-in, and from there to what they wanted: without a path back to this page. */
export function signInFirst(redirect = rootVm.$router.currentRoute.value.fullPath) {
  return rootVm.$router.push({ name: 'login', query: { redirect } })
}
