import { servicingCode } from '@/api/service'
import { errorCodeOf } from '@/commons/feedback/failure'
import { http } from '@/commons/http/client'
import { router } from './router'

/** While the platform is looked after, a page of its own stands in for the client, which then goes on where it was. */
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
  await router.isReady()
  const { name, fullPath } = router.currentRoute.value
  if (name !== 'servicing') await router.replace({ name: 'servicing', query: { redirect: fullPath } })
}
