import type { NavigationGuardReturn, RouteLocationNormalized } from 'vue-router'
import { mayReceiveToken, serviceAddress } from '../addresses/addresses'
import { fromJson } from '../device/fromJson'
import { keepInTab, readInTab } from '../device/keepCopy'
import { http, type Interceptor } from '../http/client'
import { rootVm } from '../rootView'

/** The id of a page that an administrator previews before it is published, and the token to read it with. */
interface Preview {
  path: string
  id: string
  token: string
}

/** In session storage: each tab has its own preview, also after a reload. */
const storageKey = 'previewSignIn'
const kept = () => fromJson<Preview | undefined>(readInTab(storageKey), undefined)

/** Whether this tab previews the page with this id. */
export const isPreviewed = (id: string) => kept()?.id === id

/** The preview whose page is open. Its data is read with another token, so it must not be cached. */
export function shownPreview(): Preview | undefined {
  const preview = kept()
  const { path, query } = rootVm.$router.currentRoute.value
  return preview?.path === path && preview.id === query.id ? preview : undefined
}

/** Uses the preview's token, but only for what its own page reads. */
const signPreview: Interceptor = (request, next) => {
  const preview = shownPreview()
  if (!preview || request.method !== 'get' || !mayReceiveToken(serviceAddress(request.url)))
    return next(request)
  return next({ ...request, headers: { ...request.headers, Authorization: `Bearer__${preview.token}` } })
}

/** Removes the token from the address, as addresses are shared and stay in the browser's history. */
export function takePreview({ path, query }: RouteLocationNormalized): NavigationGuardReturn {
  const { token, ...rest } = query
  if (token) {
    const preview: Preview = { path, id: String(query.id), token: String(token) }
    keepInTab(storageKey, JSON.stringify(preview))
    return { path, query: rest, replace: true }
  }
  if (kept() && !http.interceptors.includes(signPreview)) http.interceptors.push(signPreview)
  return true
}
