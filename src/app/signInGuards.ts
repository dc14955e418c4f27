import { loginAPI } from '@/api/login'
import { mayReceiveToken, serviceAddress } from '@/commons/addresses/addresses'
import { http, type HttpRequest } from '@/commons/http/client'
import { isRead } from '@/commons/http/deduplicate'
import type { HttpResponse } from '@/commons/http/response'
import { beginAnew, forSameMember, inOwnName } from '@/commons/member/sameMember'
import { rootVm } from '@/commons/rootView'
import { store } from '@/store'

/** The sign-out alone waits for nothing, whoever is signed in by now. */
const isSignOut = ({ url }: HttpRequest) => url.startsWith(loginAPI.logoutUrl)

export function sendForMember() {
  http.interceptors.push((request, next) => {
    const send = () => next(request)
    if (isRead(request)) return forSameMember(send)
    return isSignOut(request) ? send() : inOwnName(send)
  })
}

/** A tab that waits for a sign-in has it once another one has. */
export function awaitSignIn() {
  addEventListener('storage', ({ key, newValue }) => {
    const { name, query } = rootVm.$router.currentRoute.value
    if (key !== 'save_cookie' || !newValue || rootVm.isLogin || name !== 'login') return
    const current = String(query.redirect ?? '/home')
    history.replaceState({ ...history.state, current }, '', `#${current}`)
    void beginAnew()
  })
}

/** A service that no longer takes the member's token ends the sign-in, whichever request finds out first. */
export function watchExpiredSignIn() {
  http.interceptors.push(async (request, next) => {
    const { authorization } = store.state.login
    try {
      return await next(request)
    } catch (failure) {
      const isRefused =
        (failure as HttpResponse).status === 401 &&
        mayReceiveToken(serviceAddress(request.url)) &&
        // It judges its own reply.
        !isSignOut(request)
      const isCurrent = authorization && authorization === store.state.login.authorization
      // Nobody waits for it: the first page opens only after its own requests have failed.
      if (isRefused && isCurrent) void store.dispatch('signInExpired')
      throw failure
    }
  })
}
