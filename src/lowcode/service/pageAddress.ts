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

/** A query parameter, before or after the "#". Undefined if there is none. */
export function addressParam(name: string): string | undefined {
  const pairs = decoded(location.href).split(/[?&#]/)
  return pairs.find(pair => pair.startsWith(`${name}=`))?.slice(name.length + 1)
}

/** A query parameter after the "#", not decoded. */
export function getHashQueryParam(name: string): string | undefined {
  const query = location.hash.split('?')[1]
  return query
    ?.split('&')
    .find(pair => pair.startsWith(`${name}=`))
    ?.split('=')[1]
}

/** In the administration console, pages are a read-only preview: no requests, no actions. */
export const isInConsole = () => addressParam('permitEnable') === '0'

const areaOfAddress = () => location.hash.split('?')[0]!
export const isInDesigner = () => /\/(comp-)?designer(\/|$)/.test(areaOfAddress())
const isInWorkflow = () => areaOfAddress().includes('/workflow/')

/** The page is open in the client, not in the designer or a workflow. */
export const isWebsite = () => !isInDesigner() && !isInWorkflow()

/** "saas": the company's services; "paas": those of the platform, where pages are designed. */
export function getRequestFrom(): 'saas' | 'paas' | undefined {
  if (isWebsite()) return isInConsole() ? 'paas' : 'saas'
  const isMembersPage =
    /\/workflow\/(extendFlow|businessportal|flowform)/.test(location.href) ||
    addressParam('useType') === 'personal'
  return isMembersPage ? 'saas' : undefined
}

export const basePath = () => (getRequestFrom() === 'saas' ? 'api/v1' : 'gwapi/v1')

/** The base address for requests of a page. */
export const baseOf = ({ base = basePath() }: { base?: string }) => serviceAddress(base)

const real = (id: string | null | undefined) => (id && id !== 'undefined' && id !== 'null' ? id : '')

/** The id of the menu entry that opened the page. */
export const getMenuId = () => real(addressParam('menuId')) || real(readInTab(pageStorage.menuId))

export const currentCompanyId = (): string =>
  rootVm.global.currentUser?.companyOrganization?.id ?? window.companyId

/** Decides between the desktop's and the phone's controls. */
export const isDesktopPage = () =>
  (addressParam('screen') ?? rootVm.$router.currentRoute.value.query?.screen) === 'desktop'

/** The host of the component libraries: from the page's address, otherwise the folder of this page. */
export const getCompHost = () => readCopy('comp-host') || location.href.split('#')[0]!.replace(/\/[^/]*$/, '')
