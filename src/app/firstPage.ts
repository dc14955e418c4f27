import type { RouteLocation, Router } from 'vue-router'
import { homeAPI } from '@/api/home'
import { systemAPI } from '@/api/system'
import { serviceAddress } from '@/commons/addresses/addresses'
import { recordFrom } from '@/commons/device/fromJson'
import { dropCopy, keepCopy, readCopy } from '@/commons/device/keepCopy'
import { askAhead, noteReads } from '@/commons/http/ahead'
import { occupyLine } from '@/commons/http/whenFree'
import { likelyMember } from '@/store/login/memberSettings'
import { startPages, type StartPage } from './startPages'

/** The page that will probably open first, by the address and the saved sign-in. */
export function likelyFirstPage(router: Router) {
  const address = location.hash.slice(1)
  const wanted = router.resolve(address.length > 1 ? address : '/home')
  return likelyMember().isSignedIn || wanted.meta.auth === false ? wanted : router.resolve('/login')
}

/** For each start page, the requests that index.html sends at the next start. */
const readsKey = 'first_reads'
export const forgetFirstReads = () => dropCopy(readsKey)
/** More requests would delay the client's own code: browsers limit the number of connections. */
const mostReads = 12

function keepFirstReads({ name, address, waitsLast }: StartPage, fullPath: string) {
  if (!waitsLast) return
  const [, id] = new RegExp(address).exec(fullPath)!
  const [first, last] = [new Set<string>(), new Set<string>()]
  noteReads(read => {
    const turn = waitsLast.some(path => read.includes(path)) ? last : first
    // The page may show another record the next time.
    turn.add(read.replace(/[^/?&=]+/g, part => (part === id ? ':id' : part)))
    const kept = recordFrom<Record<string, string[]>>(readCopy(readsKey), {})
    const reads = [...first, ...last].slice(0, mostReads)
    keepCopy(readsKey, JSON.stringify({ ...kept, [name]: reads }))
  })
}

/** Prefetches the data of the first page while the client is still starting. */
export function askForFirstPage(page: RouteLocation, router: Router) {
  void occupyLine(router.isReady())
  // The sign-in has changed since these requests were sent, perhaps in another tab.
  if (window.lkhAskedBy !== document.cookie) delete window.lkhAsked
  const services = serviceAddress('')
  for (const address of Object.keys(window.lkhAsked ?? {}))
    if (address.startsWith(services)) askAhead(address.slice(services.length))
  const { isSignedIn, company } = likelyMember()
  askAhead(homeAPI.homeFirst_URL)
  askAhead(systemAPI.cloudFileConfig, { companyId: company })
  if (isSignedIn) askAhead(homeAPI.resourceConfigUrl)
  const first = startPages.find(({ address }) => new RegExp(address).test(page.fullPath))!
  for (const read of first.reads ?? []) askAhead(read.replace(':company', company))
  page.meta.asksAhead?.(page)
  if (isSignedIn) keepFirstReads(first, page.fullPath)
  // Later requests need current data.
  delete window.lkhAsked
}
