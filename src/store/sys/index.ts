/*
 * Holds settings and page state that the whole client shares. Nothing here requests data: other
 * code commits what it has loaded, and most mutations replace a whole field with their payload.
 * Only the list of kept pages is changed name by name. The declaration at the end adds the state
 * and mutations to the store's types.
 */
import type { RuleRecord } from '@/api/system'
import type { Organization, SettingData } from '@/api/records'
import { defineModule, type Callable } from '../types'

/**
 * `Partial` makes the organisation's fields optional, and `id` is then required again, so a choice
 * can be identified even if nothing else is known.
 */
export interface ChosenOrganization extends Partial<Organization> {
  id: string
  type?: number
}

export interface SysState {
  settingData: SettingData
  ruleConfigAll: Record<string, RuleRecord>
  /** Component names of the pages in `KeepAlive`. */
  keepAliveList: string[]
  shareConfig: Record<string, any>
  reward: Record<string, any>
  /** The setting for paid content; `undefined` until it is loaded. */
  payConfig?: { paySwitch?: number | string }
  /**
   * `exchangeRate` is absent in the initial state, so readers must allow for that.
   */
  currency: { currencyName: string; exchangeRate?: number }
  branchMark: boolean
  coursePdfUrl: string
  organizationSelect: ChosenOrganization | null
  /** Whether the pages are grey, as companies want on days of mourning. */
  isPageGreyed: boolean
}

const sys = defineModule({
  state: (): SysState => ({
    settingData: {},
    ruleConfigAll: {},
    keepAliveList: [],
    shareConfig: {},
    reward: {},
    payConfig: undefined,
    currency: { currencyName: '' },
    branchMark: false,
    coursePdfUrl: '',
    organizationSelect: null,
    isPageGreyed: false,
  }),
  mutations: {
    // `null` clears the choice. `void` drops the value of the assignment, so the mutation returns
    // nothing.
    SYSTEM_SET_ORGANIZATION_ID_SELECT: (state, chosen: ChosenOrganization | null) =>
      void (state.organizationSelect = chosen),
    SET_RULE_CONFIG_ALL: (state, rules: Record<string, RuleRecord>) => void (state.ruleConfigAll = rules),
    SET_REWARD: (state, reward: Record<string, any>) => void (state.reward = reward),
    SHARE_CONFIG: (state, config: Record<string, any>) => void (state.shareConfig = config),
    SET_PAY_CONFIG: (state, config: SysState['payConfig']) => void (state.payConfig = config),
    SET_CURRENCY: (state, currency: SysState['currency']) => void (state.currency = currency),
    SET_PAGE_GREYED: (state, flag: boolean) => void (state.isPageGreyed = flag),
    SET_BRANCH_MARK: (state, flag: boolean) => void (state.branchMark = flag),
    /** Called by the router for pages that should be kept. */
    ADD_KEEP_ROUTE(state, name: string) {
      // A page can be opened repeatedly, so the check keeps one entry for each name.
      if (!state.keepAliveList.includes(name)) state.keepAliveList.push(name)
    },
    // Builds a new array, so a reference to the former list does not see the removal.
    DEL_KEEP_ROUTE: (state, name: string) =>
      void (state.keepAliveList = state.keepAliveList.filter(kept => kept !== name)),
    CLEAR_KEEP_ROUTE: state => void (state.keepAliveList = []),
  },
})
export default sys

declare module '../types' {
  interface RootState {
    sys: SysState
  }
  interface Mutations extends Callable<typeof sys.mutations> {}
}
