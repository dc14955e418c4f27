import { servicingCode } from '@/api/service'
import { errorCodeOf } from '@/commons/feedback/failure'
import { http } from '@/commons/http/client'
import { leadAway } from '@/commons/member/leadAway'
import { router } from './router'

/** During maintenance, shows a separate page, and returns to the client afterwards. */
export function watchServicing() {
  http.interceptors.push(async (request, next) => {
    try {
      return await next(request)
    } catch (failure) {
      if (errorCodeOf(failure) === servicingCode) void showServicing()
      throw failure
    }
  })
}

async function showServicing() {
  if (router.currentRoute.value.name !== 'servicing') await leadAway('servicing')()
}
