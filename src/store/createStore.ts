import { createStore } from 'vuex'
import { memberRecordMutations, setMemberRecord } from './memberRecord'
import type { AppStore, RootState, StoreModule } from './types'

export type FixedModules = Record<string, StoreModule>

/** All modules share one set of names. If two had the same one, both would answer, so the start fails instead. */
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

/** Not reset after a sign-out: `login` does that itself, and the downloads belong to the device. */
const lastingModules = ['login', 'download']

/** Resets all other fixed modules. */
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
      // The member stays known until the sign-out has succeeded.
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
