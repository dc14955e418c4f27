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

/** The page that opens first, as far as the address and the device can tell. */
export function likelyFirstPage(router: Router) {
  const address = location.hash.slice(1)
  const wanted = router.resolve(address.length > 1 ? address : '/home')
  return likelyMember().isSignedIn || wanted.meta.auth === false ? wanted : router.resolve('/login')
}

/** What the document asks for next time, by the name of the page. */
const readsKey = 'first_reads'
export const forgetFirstReads = () => dropCopy(readsKey)
/** While the client itself is on its way, a browser gets no more answers than these. */
const mostReads = 12

function keepFirstReads({ name, address, waitsLast }: StartPage, fullPath: string) {
  if (!waitsLast) return
  const [, id] = new RegExp(address).exec(fullPath)!
  const [first, last] = [new Set<string>(), new Set<string>()]
  noteReads(read => {
    const turn = waitsLast.some(path => read.includes(path)) ? last : first
    // The same page may show another record next time.
    turn.add(read.replace(/[^/?&=]+/g, part => (part === id ? ':id' : part)))
    const kept = recordFrom<Record<string, string[]>>(readCopy(readsKey), {})
    const reads = [...first, ...last].slice(0, mostReads)
    keepCopy(readsKey, JSON.stringify({ ...kept, [name]: reads }))
  })
}

/** What the first page needs is under way while the client itself still starts. */
export function askForFirstPage(page: RouteLocation, router: Router) {
  void occupyLine(router.isReady())
  // Another tab may have signed somebody else in.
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
  // Who asks later wants to know how it is then.
  delete window.lkhAsked
}
