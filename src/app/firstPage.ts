import type { RouteLocation, Router } from 'vue-router'
import { homeAPI } from '@/api/home'
import { systemAPI } from '@/api/system'
import { askAhead } from '@/commons/http/ahead'
import { occupyLine } from '@/commons/http/whenFree'
import { likelyMember } from '@/store/login/memberSettings'
import { startPages } from './startPages'

/** The page that opens first, as far as the address and the device can tell. */
export function likelyFirstPage(router: Router) {
  const address = location.hash.slice(1)
  const wanted = router.resolve(address.length > 1 ? address : '/home')
  return likelyMember().isSignedIn || wanted.meta.auth === false ? wanted : router.resolve('/login')
}

/** What the first page needs is under way while the client itself still starts. */
export function askForFirstPage(page: RouteLocation, router: Router) {
  void occupyLine(router.isReady())
  const { isSignedIn, company } = likelyMember()
  askAhead(homeAPI.homeFirst_URL)
  askAhead(systemAPI.cloudFileConfig, { companyId: company })
  if (isSignedIn) askAhead(homeAPI.resourceConfigUrl)
  const { reads = [] } = startPages.find(({ address }) => new RegExp(address).test(page.fullPath))!
  for (const read of reads) askAhead(read.replace(':company', company))
  page.meta.asksAhead?.(page)
  // Who asks later wants to know how it is then.
  delete window.lkhAsked
}

/** The router would load a page's code and styles only once it may open. */
export function loadCode({ matched }: RouteLocation) {
  for (const { components } of matched) {
    const load = components?.default
    // The router tries again what fails.
    if (typeof load === 'function') (load as () => Promise<unknown>)().catch(() => undefined)
  }
}
