import type { RouteLocationNormalized, Router } from 'vue-router'
import { whileOpening } from '@/commons/feedback/opening'
import { getPaasTrainSwitch, getpageVariable } from '@/commons/items/judgePaasPage'
import { fetchPage } from './pageCode'

/** A page that was entered before, and opens again however the line is. */
const isWayBack = ({ fullPath }: RouteLocationNormalized, { matched }: RouteLocationNormalized) =>
  matched.length > 0 && history.state?.current === fullPath

/**
 * Hands class pages over to configured ones where the company says so, else asks whether the member may enter. It runs
 * for each new address; `beforeEnter` would not when only the id changes.
 */
export function guardClassPages(router: Router) {
  router.beforeEach(async (to, from) => {
    const { paasPageId, mayEnter } = to.meta
    if (!paasPageId || isWayBack(to, from)) return true
    // It can come while the answers are on their way.
    fetchPage(to)
    const configured = router.resolve({
      path: `/paasrend/${paasPageId}`,
      query: getpageVariable(to),
    }).fullPath
    return whileOpening(async () => {
      const isReplaced = await getPaasTrainSwitch(isReplacedNow => {
        const [right, wrong] = isReplacedNow ? [configured, to.fullPath] : [to.fullPath, configured]
        if (router.currentRoute.value.fullPath === wrong) void router.replace(right)
      })
      return isReplaced ? configured : (mayEnter?.(to, from) ?? true)
    })
  })
}
