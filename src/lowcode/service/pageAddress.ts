import { pageStorage } from '@/commons/device/pageStorage'
import { readCopy, readInTab } from '@/commons/device/keepCopy'
import { serviceAddress } from '@/commons/addresses/addresses'
import { rootVm } from '@/commons/rootView'

function decoded(address: string) {
  try {
    return decodeURIComponent(address)
  } catch {
    return address
  }
}

/**
 * A parameter of the page's address, wherever its query stands: before the "#" or behind it. Nothing when the address
 * does not have it.
 */
export function addressParam(name: string): string | undefined {
  const pairs = decoded(location.href).split(/[?&#]/)
  return pairs.find(pair => pair.startsWith(`${name}=`))?.slice(name.length + 1)
}

/** A parameter of the query behind the "#", as it stands there. */
export function getHashQueryParam(name: string): string | undefined {
  const query = location.hash.split('?')[1]
  return query
    ?.split('&')
    .find(pair => pair.startsWith(`${name}=`))
    ?.split('=')[1]
}

/** Inside the administration console pages are only looked at: nothing is asked for and nothing is done. */
export const isInConsole = () => addressParam('permitEnable') === '0'

const areaOfAddress = () => location.hash.split('?')[0]!
export const isInDesigner = () => /\/(comp-)?designer(\/|$)/.test(areaOfAddress())
const isInWorkflow = () => areaOfAddress().includes('/workflow/')

/** The page runs as its readers see it. */
export const isWebsite = () => !isInDesigner() && !isInWorkflow()

/** Which side of the platform answers: the company's own, or the one where pages are made. */
export function getRequestFrom(): 'saas' | 'paas' | undefined {
  if (isWebsite()) return isInConsole() ? 'paas' : 'saas'
  const isMembersPage =
    /\/workflow\/(extendFlow|businessportal|flowform)/.test(location.href) ||
    addressParam('useType') === 'personal'
  return isMembersPage ? 'saas' : undefined
}

export const basePath = () => (getRequestFrom() === 'saas' ? 'api/v1' : 'gwapi/v1')

/** The root of a page's own requests. */
export const baseOf = ({ base = basePath() }: { base?: string }) => serviceAddress(base)

const real = (id: string | null | undefined) => (id && id !== 'undefined' && id !== 'null' ? id : '')

/** The menu entry that led to the page. */
export const getMenuId = () => real(addressParam('menuId')) || real(readInTab(pageStorage.menuId))

export const currentCompanyId = (): string =>
  rootVm.global.currentUser?.companyOrganization?.id ?? window.companyId

/** Phones show pages with the phone's controls. */
export const isDesktopPage = () =>
  (addressParam('screen') ?? rootVm.$router.currentRoute.value.query?.screen) === 'desktop'

/** Where component libraries lie: the host that a page handed over, else beside the page itself. */
export const getCompHost = () => readCopy('comp-host') || location.href.split('#')[0]!.replace(/\/[^/]*$/, '')
