import type { App, Plugin } from 'vue'
import { lowcodeAPI, type ServiceReply } from '@/api/lowcode'
import { fileAddress } from '@/commons/addresses/files'
import { fromJson } from '@/commons/device/fromJson'
import { request } from '@/commons/http/client'
import { uniqueArray } from '@/commons/utils/lists'
import type { ComponentNode } from '../records/nodes'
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

/** Libraries are asked for anew once an hour. */
function timeStamp(): string {
  const kept = localStorage.getItem(stampKey)
  if (kept && Date.now() - Number(kept) <= hour) return kept
  const now = String(Date.now())
  localStorage.setItem(stampKey, now)
  return now
}
export const clearOutCompTimeStamp = () => localStorage.removeItem(stampKey)

const scriptAddress = (origin: string) => {
  const folder = origin.includes('scopeType') ? getScopeFileUrl(origin) : origin
  return fileAddress(`${folder.replace(/\/$/, '')}/dist/outer-component-library.umd.min.js`, true)
}

const store = () => (window.OUTER_COMPONENT_LIBRARYS_STORE ??= [])

async function load({ name, origin }: OuterComponentLibrary) {
  const script = await addScript(`${origin}?${timeStamp()}`, name)
  // Each library leaves one global; the others are in the store already.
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

/** Loads the wanted libraries, or all; one that fails does not hold up the others. */
export async function loadOuterComponentLibraries(wanted: readonly OuterComponentLibrary[] = []) {
  const published = await listOuterComponentLibraries().catch(() => [])
  const current = ({ compName, origin }: OuterComponentLibrary) =>
    published.find(library => library.compName === compName)?.origin ?? origin
  const libraries = wanted.length
    ? wanted.map(library => ({ ...library, origin: current(library) }))
    : published
  const missing = uniqueArray(libraries, 'origin').filter(({ origin }) => !isOnPage(origin))
  for (const result of await Promise.allSettled(missing.map(load)))
    if (result.status === 'rejected') console.log('library:', result.reason)
}

const installed = new WeakSet<LoadedLibrary>()

/** The platform's own libraries come first, as others may build on them. */
export function installOuterComponentLibraries(app: App) {
  const isStandard = ({ scriptSrc }: LoadedLibrary) => scriptSrc.includes('standard')
  const ordered = [...store().filter(isStandard), ...store().filter(library => !isStandard(library))]
  for (const library of ordered) {
    if (installed.has(library) || !library.default) continue
    app.use(library.default, { paasAxios: getAxios(), getAxios })
    installed.add(library)
  }
}

/** Makes the components known that a page takes from outside libraries. */
export async function initOuterComponentLibrarys(app: App, nodes: readonly ComponentNode[]) {
  const wanted = [...collectContainers(nodes), ...collectComponents(nodes)].flatMap(
    ({ compName, compAttr: { origin } }) =>
      origin ? [{ compName, id: origin, name: origin, origin: scriptAddress(origin) }] : [],
  )
  if (!wanted.length) return
  await loadOuterComponentLibraries(wanted)
  installOuterComponentLibraries(app)
}
