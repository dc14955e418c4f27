import type { RouteLocationNormalized, Router } from 'vue-router'
import { whileOpening } from '@/commons/feedback/opening'
import { getPaasTrainSwitch, getpageVariable } from '@/commons/items/judgePaasPage'
import { fetchPage } from './pageCode'

/** The page was opened before, so going back to it works without a check, also on a bad network. */
const isWayBack = ({ fullPath }: RouteLocationNormalized, { matched }: RouteLocationNormalized) =>
  matched.length > 0 && history.state?.current === fullPath

/**
 * Replaces class pages by configured ones if the company wants that; otherwise checks whether the member may open them. A
 * guard of the whole router, as `beforeEnter` is not called when only the id changes.
 */
export function guardClassPages(router: Router) {
  router.beforeEach(async (to, from) => {
    const { paasPageId, mayEnter } = to.meta
    if (!paasPageId || isWayBack(to, from)) return true
    // Loads the page's code meanwhile.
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
