import { createStore } from 'vuex'
import { memberRecordMutations, setMemberRecord } from './memberRecord'
import type { AppStore, RootState, StoreModule } from './types'

export type FixedModules = Record<string, StoreModule>

/** Modules share one table of names: the second owner of a name would silently answer too, so it stops the start. */
export function refuseDoubleNames(modules: FixedModules) {
  const owners = new Map<string, string>()
  for (const [moduleName, module] of Object.entries(modules)) {
    for (const kind of ['mutations', 'actions', 'getters'] as const) {
      for (const name of Object.keys(module[kind])) {
        const owner = owners.get(`${kind} ${name}`)
        if (owner) throw new Error(`The store modules "${owner}" and "${moduleName}" both define "${name}"`)
        owners.set(`${kind} ${name}`, moduleName)
      }
    }
  }
}

/** The sign-out flow ends the sign-in itself, and the downloads belong to the device. */
const lastingModules = ['login', 'download']

/** Puts every other fixed module back to its start. */
function resetModules(state: Record<string, unknown>, modules: FixedModules) {
  for (const [name, module] of Object.entries(modules)) {
    if (!lastingModules.includes(name)) state[name] = module.state()
  }
}

export function createAppStore({ root, ...modules }: FixedModules & { root: StoreModule }): AppStore {
  const mutations = {
    ...root.mutations,
    ...memberRecordMutations,
    REPLACE_STATE(state: RootState) {
      const { settingData } = state.sys
      Object.assign(state, root.state())
      resetModules(state as unknown as Record<string, unknown>, modules)
      // The member is known until the sign-out has succeeded.
      setMemberRecord(state, settingData)
    },
  }
  refuseDoubleNames({ root: { ...root, mutations }, ...modules })
  return createStore({
    state: root.state as () => RootState,
    getters: root.getters,
    actions: root.actions as never,
    mutations,
    modules: modules as never,
  }) as unknown as AppStore
}
