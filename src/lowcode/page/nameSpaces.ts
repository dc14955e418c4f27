import type { Module } from 'vuex'
import { rootVm } from '@/commons/rootView'
import { untypedStore } from '@/store/runtimeModules'
import { lkhPaaS } from '../window'
import { listTableStore, pageDataStore } from './dataModules'
import { pageModule } from './pageModule'

/** How many visible pages use each store module. */
const users = new Map<string, number>()
const store = () => untypedStore(rootVm.$store)

/** A pool of names for nested pages. */
const nestedNames = () =>
  (lkhPaaS().vuexNameSpaceLists ??= Array.from({ length: 10 }, (_, index) => `dynamicPage${index}`))
export const takeNestedName = () => nestedNames().shift()

interface Wish {
  /** Set by the code that embeds the page. */
  staticNameSpace?: string
  useType?: string
  /** The page is open in the designer or its preview. */
  isDesign?: boolean
}

function nameFor({ staticNameSpace, useType, isDesign }: Wish): string {
  const { registerVuex } = rootVm.$store.state
  if (useType === 'personal' && isDesign) return 'webSite'
  if (staticNameSpace) return staticNameSpace
  if (useType === 'personal') return 'personal'
  if (!registerVuex || !store().hasModule('webSite')) return 'webSite'
  let name
  do {
    name = `webSite${rootVm.$store.state.renderInsTotal}`
    rootVm.$store.commit('COUNT_RENDER_INSTANCE')
  } while (store().hasModule(name))
  return name
}

/** Store modules that all pages share. */
const sharedModules = { pageDataStore, listTableStore } as Record<string, Module<unknown, unknown>>

/** Returns the store module for a new page. A module in use is shared, an unused one is reset. */
export function takeNameSpace(wish: Wish): string {
  for (const [shared, module] of Object.entries(sharedModules))
    if (!store().hasModule(shared)) store().registerModule(shared, module)
  const name = nameFor(wish)
  if (!store().hasModule(name)) store().registerModule(name, pageModule())
  else if (!users.get(name)) store().commit(`${name}/RESET`)
  users.set(name, (users.get(name) ?? 0) + 1)
  return name
}

const lastingNames = ['webSite', 'personal']

export function leaveNameSpace(name: string) {
  const left = (users.get(name) ?? 1) - 1
  users.set(name, left)
  if (left) return
  users.delete(name)
  delete rootVm.pageInstances[name]
  if (name.startsWith('dynamicPage')) nestedNames().push(name)
  else if (!lastingNames.includes(name) && store().hasModule(name)) store().unregisterModule(name)
}

/** The next member must not see this one's data. */
rootVm?.$on('signedOut', () => {
  for (const name of [...lastingNames, ...nestedNames(), ...users.keys()])
    if (store().hasModule(name)) store().commit(`${name}/RESET`)
  for (const name of Object.keys(sharedModules)) if (store().hasModule(name)) store().unregisterModule(name)
})
