import { homeAPI } from '@/api/home'
import { loginAPI } from '@/api/login'
import type { SettingData } from '@/api/records'
import { mayReceiveToken, serviceAddress } from '@/commons/addresses/addresses'
import { http, request } from '@/commons/http/client'
import { isRead } from '@/commons/http/deduplicate'
import { dropPageStorage } from '@/commons/device/pageStorage'
import type { HttpResponse } from '@/commons/http/response'
import { forSameMember, memberId, renewSignIn } from '@/commons/member/signedIn'
import { keptSignIn } from '@/commons/member/signInCookie'
import { rootVm } from '@/commons/rootView'
import { store } from '@/store'

/** Under way while the browser's cookie may be another member's: nothing is sent in their name. */
let doubt: Promise<unknown> | undefined

/** What was written stands, whoever hears of it. */
export function guardAnswers() {
  http.interceptors.push(async (request, next) => {
    // The question whose it is brings the sign-in along.
    if (doubt && !request.headers?.Authorization) await doubt
    return isRead(request) ? forSameMember(() => next(request)) : next(request)
  })
}

/** Whether a sign-in is the member's own, whichever cookie goes along with the question. */
async function isOwn(signIn: string) {
  const headers = { Authorization: signIn }
  const asked = request<SettingData>(homeAPI.homeFirst_URL, { headers, timeout: 2000 })
  const holder = await asked.then(
    ({ body }) => body.currentUser?.id,
    () => undefined,
  )
  return holder === memberId() && signIn === keptSignIn()
}

/**
 * The cookie is the browser's: once another tab has signed the member out, and perhaps somebody else in, this one would go
 * on in their name. A tab that waits for a sign-in has it then; where the same member has signed in anew, all stays.
 */
export function watchOtherTabs() {
  addEventListener('storage', async ({ key, newValue }) => {
    const { authorization } = store.state.login
    const signIn = newValue?.replace(/^authorization=/, '') ?? ''
    // The cookie itself may be seen here a moment later.
    if (key !== 'save_cookie' || signIn === authorization) return
    if (authorization && signIn) {
      let goOn = () => {}
      doubt = new Promise<void>(resolve => (goOn = resolve))
      if (await isOwn(signIn)) {
        renewSignIn()
        doubt = undefined
        return goOn()
      }
    }
    if (!authorization) {
      const { name, query } = rootVm.$router.currentRoute.value
      if (name !== 'login') return
      const current = String(query.redirect ?? '/home')
      history.replaceState({ ...history.state, current }, '', `#${current}`)
    }
    rootVm.$emit('signedOut')
    dropPageStorage()
    location.reload()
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
        // The sign-out judges its own reply.
        !request.url.startsWith(loginAPI.logoutUrl)
      const isCurrent = authorization && authorization === store.state.login.authorization
      // Nobody waits for it: the first page opens only after its own requests have failed.
      if (isRefused && isCurrent) void store.dispatch('signInExpired')
      throw failure
    }
  })
}
