import { rootVm } from '../rootView'

/** Leads a visitor to the sign-in, and from there back to this page. */
export function signInFirst() {
  const { fullPath } = rootVm.$router.currentRoute.value
  return rootVm.$router.push({ name: 'login', query: { redirect: fullPath } })
}
