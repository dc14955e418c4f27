import { loginAPI } from '@/api/login'
import { mayReceiveToken, serviceAddress } from '@/commons/addresses/addresses'
import { http, type HttpRequest } from '@/commons/http/client'
import { isRead } from '@/commons/http/deduplicate'
import type { HttpResponse } from '@/commons/http/response'
import { beginAnew, forSameMember, inOwnName } from '@/commons/member/sameMember'
import { rootVm } from '@/commons/rootView'
import { store } from '@/store'

/** A sign-out is sent at once, whoever is signed in. */
const isSignOut = ({ url }: HttpRequest) => url.startsWith(loginAPI.logoutUrl)

export function sendForMember() {
  http.interceptors.push((request, next) => {
    const send = () => next(request)
    if (isRead(request)) return forSameMember(send)
    return isSignOut(request) ? send() : inOwnName(send)
  })
}

/** Signs this tab in when another tab has signed in. */
export function awaitSignIn() {
  addEventListener('storage', ({ key, newValue }) => {
    const { name, query } = rootVm.$router.currentRoute.value
    if (key !== 'save_cookie' || !newValue || rootVm.isLogin || name !== 'login') return
    const current = String(query.redirect ?? '/home')
    history.replaceState({ ...history.state, current }, '', `#${current}`)
    void beginAnew()
  })
}

/** A 401 from any service ends the sign-in. */
export function watchExpiredSignIn() {
  http.interceptors.push(async (request, next) => {
    const { authorization } = store.state.login
    try {
      return await next(request)
    } catch (failure) {
      const isRefused =
        (failure as HttpResponse).status === 401 &&
        mayReceiveToken(serviceAddress(request.url)) &&
        // The sign-out handles its own response.
        !isSignOut(request)
      const isCurrent = authorization && authorization === store.state.login.authorization
      // Not awaited: the first page only opens after its requests have failed.
      if (isRefused && isCurrent) void store.dispatch('signInExpired')
      throw failure
    }
  })
}
