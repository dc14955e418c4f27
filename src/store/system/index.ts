/*
 * Keeps the member's roles, paths of organisations and several flags of the client. `getOrgPath`
 * answers from `orgCach` or asks the platform, and `getDepartment` builds on it through
 * `dispatch`; `getIdentity` stores its result through a mutation. Names are short in the
 * definition, but `defineNamespacedModule` puts "system/" before them, so callers and the actions
 * here use the full names.
 */
import { systemAPI, type OrganizationPath } from '@/api/system'
import type { CurrentUser } from '@/api/records'
import { request } from '@/commons/http/client'
import { deployment } from '@/commons/settings/deployment'
import { storedLanguage, t } from '@/commons/texts/i18n'
import { defineNamespacedModule, type Callable, type Readable } from '../types'

export interface SystemState {
  /**
   * Paths by organisation id. Nothing in this module removes an entry, so a path stays as it was
   * first loaded.
   */
  orgCach: Record<string, OrganizationPath[]>
  /**
   * Empty until the roles are loaded; `useIdentity` takes an object without keys as a reason to
   * ask for them.
   */
  identity: Partial<Record<'supervisor' | 'lecturer' | 'classTeacher' | 'expert', boolean>>
  iosStore: boolean
  pushCacheMsg: any
  wechatReady: boolean
  newVersionAvailable: boolean
  homeSticky: boolean
  lang: string
  branchRight: boolean
}

/**
 * Text keys by role. The keys must match those of `identity`, as `identityName` leaves out a role
 * without a label.
 */
const roleLabels: Record<string, string> = {
  supervisor: 'lkh.common.110622',
  lecturer: 'lkh.live.lecturer',
  classTeacher: 'lkh.train.teacher',
  expert: 'lkh.label.expert',
}

const system = defineNamespacedModule('system', {
  state: (): SystemState => ({
    orgCach: {},
    identity: {},
    iosStore: deployment.iosStore,
    pushCacheMsg: '',
    wechatReady: false,
    newVersionAvailable: false,
    homeSticky: false,
    lang: storedLanguage(),
    branchRight: false,
  }),
  mutations: {
    SET_IDENTITY: (state, identity: SystemState['identity']) => void (state.identity = identity),
    PUSH_CACAHE_MSG: (state, message: any) => void (state.pushCacheMsg = message),
    SET_NEW_VERSION_AVAILABLE: (state, flag: boolean) => void (state.newVersionAvailable = flag),
    SET_HOME_STICKY: (state, flag: boolean) => void (state.homeSticky = flag),
    SET_LANG: (state, lang: string) => void (state.lang = lang),
    SET_BRANCH_RIGHT: (state, flag: boolean) => void (state.branchRight = flag),

    // The following mutations are only used by code outside the client.
    SET_IOS_STORE: (state, flag: boolean) => void (state.iosStore = flag),
    SET_WECHAT_READY: (state, flag: boolean) => void (state.wechatReady = flag),
  },
  actions: {
    /** The full path of an organisation, joined by ">". */
    async getOrgPath({ state }, organizationId: string): Promise<OrganizationPath[]> {
      const known = state.orgCach[organizationId]
      // An empty path is an array and so truthy, which means it is not requested again.
      if (known) return known
      const { body } = await request(systemAPI.orgPath, { params: { organizationId } })
      // A failed request throws before this step, so errors are not cached and the next call asks
      // again.
      state.orgCach[organizationId] = body
      return body
    },
    /** An organisation's names, if the platform returns them. */
    async getDepartment({ dispatch }, organizationId?: string): Promise<OrganizationPath | undefined> {
      if (!organizationId) return undefined
      // A failed request becomes an empty path, so callers get `undefined` instead of an error.
      const path = await dispatch('system/getOrgPath', organizationId).catch(() => [])
      return path[0]
    },
    /** Sets `identity`, which is reactive, so callers need not wait. */
    getIdentity({ commit }, memberId: string): Promise<void> {
      // Errors are only logged, so the promise still resolves and `identity` keeps its former
      // value.
      return request(systemAPI.identity, { params: { id: memberId } })
        .then(({ body }) => commit('system/SET_IDENTITY', body))
        .catch(error => console.log('identity:', error))
    },
  },
  getters: {
    // The user belongs to the state of `sys`, so this getter follows changes there and needs no
    // copy.
    currentUser: (_state, _getters, { sys }): CurrentUser | undefined => sys.settingData.currentUser,

    // The following getters are only used by code outside the client.
    identityName: ({ identity }) =>
      Object.entries(identity)
        .filter(([role, held]) => held && roleLabels[role])
        .map(([role]) => t(roleLabels[role]!))
        .join(' 丨 '),
  },
})
export default system

declare module '../types' {
  interface RootState {
    system: SystemState
  }
  // The keys of `system.mutations` already carry the prefix, so the types accept only the full
  // names.
  interface Mutations extends Callable<typeof system.mutations> {}
  interface Actions extends Callable<typeof system.actions> {}
  interface Getters extends Readable<typeof system.getters> {}
}
