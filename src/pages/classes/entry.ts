import type { RouteLocationNormalized } from 'vue-router'
import { trainingAPI } from '@/api/training'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { request } from '@/commons/http/client'
import { isRefusal } from '@/commons/keeping/sendOnce'

const gone = 900005

/** Asks whether the member may enter a class. Who came by its address is led somewhere else when the answer is no. */
export async function checkEntry(
  { params, query }: RouteLocationNormalized,
  { matched }: RouteLocationNormalized,
) {
  try {
    await request(trainingAPI.entryCheck, { params: { id: params.id, homeConfigId: query.branchId } })
    return true
  } catch (failure) {
    // Without an answer the page itself says how things stand, and offers another try.
    if (!isRefusal(failure)) return true
    const isFirstPage = !matched.length
    if (isFirstPage && errorCodeOf(failure) === gone) return { name: 'class-missing', replace: true }
    showFailure(failure, '')
    return isFirstPage ? '/home' : false
  }
}
