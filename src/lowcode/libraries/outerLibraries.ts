import type { App, Plugin } from 'vue'
import { lowcodeAPI, type ServiceReply } from '@/api/lowcode'
import { fileAddress } from '@/commons/addresses/files'
import { fromJson } from '@/commons/device/fromJson'
import { dropCopy, keepCopy, readCopy } from '@/commons/device/keepCopy'
import { request } from '@/commons/http/client'
import { uniqueArray } from '@/commons/utils/lists'
import { lazyView } from '@/components/lazyView'
import type { PageInterface } from '../page/pageInterface'
import type { SaasValidator, VarChange } from '../page/pageModule'
import type { ComponentNode } from '../records/nodes'
import type { PageValue } from '../records/references'
import { getScopeFileUrl } from '../service/fileUrl'
import { isInConsole, isInDesigner } from '../service/pageAddress'
import { getAxios } from '../service/requestClient'
import { getPageComps } from '../service/serviceCalls'
import { collectComponents, collectContainers } from '../values/nodes'
import { addScript, isOnPage } from './scripts'

export interface OuterComponentLibrary {
  id: string
  name: string
  /** The address of the script. */
  origin: string
  compName?: string
}
interface LoadedLibrary {
  default?: Plugin
  scriptSrc: string
}

declare global {
  interface Window {
    OUTER_COMPONENT_LIBRARYS_STORE?: LoadedLibrary[]
  }
}

const stampKey = 'outCompTimeStamp'
const hour = 3_600_000

/** Part of the script's address. It changes every hour, so that no browser caches a library for longer. */
function timeStamp(): string {
  const kept = readCopy(stampKey)
  if (kept && Date.now() - Number(kept) <= hour) return kept
  const now = String(Date.now())
  keepCopy(stampKey, now)
  return now
}
/** For developers of a library: any key press ends the cache, so a reload by keyboard gets the latest version. */
const clearOutCompTimeStamp = () => dropCopy(stampKey)
document.addEventListener('keyup', clearOutCompTimeStamp)

const scriptAddress = (origin: string) => {
  const folder = origin.includes('scopeType') ? getScopeFileUrl(origin) : origin
  return fileAddress(`${folder.replace(/\/$/, '')}/dist/outer-component-library.umd.min.js`, true)
}

const store = () => (window.OUTER_COMPONENT_LIBRARYS_STORE ??= [])

/** Libraries that are being loaded, shared by all pages that need them. */
const underWay = new Map<string, Promise<void>>()

function load(library: OuterComponentLibrary) {
  const loading = underWay.get(library.origin) ?? addLibrary(library)
  underWay.set(library.origin, loading)
  return loading.finally(() => underWay.delete(library.origin))
}

async function addLibrary({ name, origin }: OuterComponentLibrary) {
  const script = await addScript(`${origin}?${timeStamp()}`, name)
  // Each library adds one global variable. The new one is not in the store yet.
  const libraries = Object.keys(window)
    .filter(key => key.includes('outer-component-library'))
    .map(key => window[key as never] as unknown as LoadedLibrary)
  const library = libraries.find(one => !store().includes(one))
  if (library) store().push(Object.assign(library, { scriptSrc: script.src }))
}

interface PublishedComponent {
  id: string
  compName: string
  origin?: string
  published?: number
  compAttr?: string
}

/** The libraries that the company has published. */
export async function listOuterComponentLibraries(): Promise<OuterComponentLibrary[]> {
  const reply: ServiceReply =
    isInDesigner() || isInConsole()
      ? await getPageComps('', 0)
      : (await request(lowcodeAPI.publishedComponents, { params: { isDesignMode: false, label: '' } })).body
  const records: PublishedComponent[] = reply.data?.records ?? reply.data ?? []
  return records.flatMap(({ id, compName, published, compAttr, origin }) => {
    const attributes = fromJson<{ hasEngine?: unknown; origin?: string }>(compAttr, {})
    const from = origin || attributes.origin
    if (published === 0 || attributes.hasEngine || !from) return []
    const address = scriptAddress(from)
    return [{ id, compName, name: address, origin: address }]
  })
}

/** Loads the given libraries, or all of them. If one fails, the others are loaded all the same. */
export async function loadOuterComponentLibraries(wanted: readonly OuterComponentLibrary[] = []) {
  const published = await listOuterComponentLibraries().catch(() => [])
  const current = ({ compName, origin }: OuterComponentLibrary) =>
    published.find(library => library.compName === compName)?.origin ?? origin
  const libraries = wanted.length
    ? wanted.map(library => ({ ...library, origin: current(library) }))
    : published
  const missing = uniqueArray(libraries, 'origin').filter(
    ({ origin }) => underWay.has(origin) || !isOnPage(origin),
  )
  for (const result of await Promise.allSettled(missing.map(load)))
    if (result.status === 'rejected') console.log('library:', result.reason)
}

/** Panels of outside libraries use these inputs. They are loaded on demand, as phones never show a panel. */
const sharedInputs = {
  InputWithI18n: lazyView(() => import('../panel/texts/InputWithI18n.vue')),
  TextAreaWithI18n: lazyView(() => import('../panel/texts/TextAreaWithI18n.vue')),
}

/** The page that loaded libraries last. */
let shown: PageInterface | undefined

/** For libraries that don't get a page object: the data of the current page. The names are a public API. */
const paasStore = {
  getSaasData: () => shown?.saasData,
  setSaasData: (data: Record<string, unknown>) => shown?.setSaasData(data),
  getVarMap: () => shown?.varMap,
  setVarMap: (change: VarChange) => shown?.setVarMap(change),
  getSystemList: () => shown?.systemList,
  setSystemList: (list: PageValue[]) => shown?.setSystemList(list),
  getPageInfor: () => shown?.pageInfor,
  getAddSaasValidator: (validator: SaasValidator) => shown?.addSaasValidators(validator),
  getRemoveSaasValidator: (validator: SaasValidator) => shown?.removeSaasValidators(validator),
}

const installed = new WeakSet<LoadedLibrary>()

/** Installs the platform's own libraries first, as others may depend on them. */
export function installOuterComponentLibraries(app: App) {
  for (const [name, input] of Object.entries(sharedInputs))
    if (!app.component(name)) app.component(name, input)
  const isStandard = ({ scriptSrc }: LoadedLibrary) => scriptSrc.includes('standard')
  const ordered = [...store().filter(isStandard), ...store().filter(library => !isStandard(library))]
  for (const library of ordered) {
    if (installed.has(library) || !library.default) continue
    installed.add(library)
    try {
      app.use(library.default, { paasAxios: getAxios(), getAxios: () => getAxios(), paasStore })
    } catch (error) {
      // Only the components of this library are missing.
      console.error(`library ${library.scriptSrc}:`, error)
    }
  }
}

/** Loads and registers the outside components of a page. */
export async function initOuterComponentLibrarys(
  app: App,
  nodes: readonly ComponentNode[],
  page?: PageInterface,
) {
  shown = page ?? shown
  const wanted = [...collectContainers(nodes), ...collectComponents(nodes)].flatMap(
    ({ compName, compAttr: { origin } }) =>
      origin ? [{ compName, id: origin, name: origin, origin: scriptAddress(origin) }] : [],
  )
  if (!wanted.length) return
  await loadOuterComponentLibraries(wanted)
  installOuterComponentLibraries(app)
}
