import type { NavigationGuardReturn, RouteLocationNormalized } from 'vue-router'
import { mayReceiveToken, serviceAddress } from '../addresses/addresses'
import { fromJson } from '../device/fromJson'
import { keepInTab, readInTab } from '../device/keepCopy'
import { http, type Interceptor } from '../http/client'
import { rootVm } from '../rootView'

/** A page that an administrator looks at before it is published, and with whose rights. */
interface Preview {
  path: string
  id: string
  token: string
}

/** Each tab of the browser has its own; it survives a reload. */
const place = 'previewSignIn'
const kept = () => fromJson<Preview | undefined>(readInTab(place), undefined)

/** Whether this tab previews the page of that id. */
export const isPreviewed = (id: string) => kept()?.id === id

/** The preview whose page is shown: what it reads is answered for somebody else, and nothing to keep. */
export function shownPreview(): Preview | undefined {
  const preview = kept()
  const { path, query } = rootVm.$router.currentRoute.value
  return preview?.path === path && preview.id === query.id ? preview : undefined
}

/** The preview's rights go for what its own page reads. The member stays who they are everywhere else. */
const signPreview: Interceptor = (request, next) => {
  const preview = shownPreview()
  if (!preview || request.method !== 'get' || !mayReceiveToken(serviceAddress(request.url)))
    return next(request)
  return next({ ...request, headers: { ...request.headers, Authorization: `Bearer__${preview.token}` } })
}

/** Takes the token out of the address, which people share and browsers remember. */
export function takePreview({ path, query }: RouteLocationNormalized): NavigationGuardReturn {
  const { token, ...rest } = query
  if (token) {
    const preview: Preview = { path, id: String(query.id), token: String(token) }
    keepInTab(place, JSON.stringify(preview))
    return { path, query: rest, replace: true }
  }
  if (kept() && !http.interceptors.includes(signPreview)) http.interceptors.push(signPreview)
  return true
}
