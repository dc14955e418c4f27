import type { RuleRecord } from '@/api/system'
import { keepCopy } from '@/commons/device/keepCopy'
import { getLocalBackendUrl } from '@/commons/addresses/addresses'
import { tellHost } from '@/commons/bridge'
import { whenFree } from '@/commons/http/whenFree'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { followCapture } from '@/commons/shell/captureShield'
import { within } from '@/commons/utils/calls'
import { readCourseRule } from '../persistence'
import { ruleValue } from '../rules'
import type { ActionsOf, Context, Dispatch } from '../types'
import type { CompanySettingsState } from '.'
import { pageRules, type PageRule } from './pageRules'
import { watermarkFor } from './watermark'

/** The organisation whose settings are loaded. */
interface Company {
  id?: string
}

/** Visitors use the site's company. */
const company = (): Company => {
  const { currentUser, organization } = rootVm.global
  return { id: currentUser?.rootOrganization.id ?? organization?.id }
}

/** Settings that a page may load again before it opens. */
export type CompanyRuleAction = 'preventConfig' | 'courseCompleteRule' | 'getOldCourseRule'

/** Passes a setting to `use`. If it cannot be loaded, nothing changes. */
async function withRule(
  dispatch: Dispatch,
  query: { key: string; organizationId?: string; useStorage?: boolean },
  use: (record: RuleRecord) => unknown,
) {
  try {
    await use(await dispatch('getRuleConfig', query))
  } catch (error) {
    console.log(`rule ${query.key}:`, error)
  }
}

export const actions = {
  getSettingConfig({ commit, dispatch }, { id: organizationId }: Company = company()): void {
    const rule = (key: string, use: (record: RuleRecord) => unknown, useStorage = true) =>
      withRule(dispatch, { key, organizationId, useStorage }, use)
    /** Pages read these settings from the device, in the server's format. */
    const keepText = (key: string, { value }: RuleRecord) => keepCopy(key, value ?? '')

    rule('REWARD_RULE_CONFIG', record => commit('SET_REWARD', ruleValue(record, {})))
    rule('APP_HEADER_CONFIG', ({ value }) => tellHost('statusBarTextColor', value === '0'))
    rule('PAGE_CHANGE_GREYED', record => commit('SET_PAGE_GREYED', Number(ruleValue(record, 0)) === 1))
    whenFree(() => {
      rule('SHARE_CONFIG', record => commit('SHARE_CONFIG', ruleValue(record, {})), false)
      dispatch('courseCompleteRule', { id: organizationId }).catch(error =>
        console.log('course rule:', error),
      )
      dispatch('preventConfig', { id: organizationId })
      dispatch('readCurrency', { id: organizationId }).catch(error => console.log('coin rule:', error))
      dispatch('rulesKnown', ['payment', 'study'])
      rule('CERTIFICATE_POPUP', record => keepText('CERTIFICATE_POPUP', record))
    })
  },

  readPageRule: (context, { rule, id }: Company & { rule: PageRule }): Promise<void> =>
    pageRules[rule](context, id),

  /** Resolves when the settings are loaded, or after a timeout: late ones are used from then on. */
  async rulesKnown({ state, dispatch }, rules: PageRule[]): Promise<void> {
    const { id } = company()
    const known = (rule: PageRule) => {
      const asked = `${rule} ${id}`
      const read = async () => {
        try {
          await dispatch('readPageRule', { rule, id })
        } catch (error) {
          delete state.known[asked]
          console.log(`${rule} rules:`, error)
        }
      }
      return (state.known[asked] ??= within(read()))
    }
    await Promise.all(rules.map(known))
  },

  /** The name of the company's coins, and their exchange rate. */
  async readCurrency({ commit, dispatch }, { id: organizationId }: Company = company()): Promise<void> {
    const key = 'CURRENCY_RULE_CONFIG'
    const record = await dispatch('getRuleConfig', { key, organizationId, useStorage: false })
    keepCopy(key, record.value ?? '')
    commit('SET_CURRENCY', ruleValue(record, { currencyName: '' }))
  },

  /** When the company's courses count as finished. Callers use different names for this one setting. */
  async courseCompleteRule({ commit }, { id }: Company): Promise<void> {
    commit('persistence/SET_COURSE_RULE', await readCourseRule(id))
  },
  getCourseRule: ({ dispatch }): Promise<void> => dispatch('courseCompleteRule', company()),
  /**
   * Waits for the settings that decide how a section's study is counted, as it is decided once when the section is
   * opened.
   */
  async courseRuleKnown({ rootState, dispatch }: Context): Promise<void> {
    if (!rootState.persistence.courseRule.processRule) await dispatch('getCourseRule')
  },
  getOldCourseRule: ({ dispatch }): Promise<void> => dispatch('courseCompleteRule', company()),

  /** Creates the watermark that players, papers and viewers show. */
  async preventConfig(
    { commit, dispatch, rootState, rootGetters }: Context<CompanySettingsState>,
    { id: organizationId }: Company,
  ): Promise<void> {
    await withRule(dispatch, { key: 'PREVENT_SCREENSHOT_CONFIG', organizationId }, async record => {
      const user = rootState.sys.settingData.currentUser
      if (!user) return
      // This module contains all default covers, which the sign-in does not need.
      const { getModuleCoverUrl } = await import('@/commons/addresses/files')
      const pictureAddress = (file: string) =>
        rootGetters.cloudFileOpenFlag ? getModuleCoverUrl(file) : file
      const config = watermarkFor(ruleValue(record, {}), user, pictureAddress)
      const own = { ...config, memberId: user.id }
      commit('SET_WATERMARK', own)
      keepCopy('COURSE_WATERMAKING', JSON.stringify(own))
      const { appscreen = false } = config
      keepCopy('enablePrevent', String(appscreen))
      followCapture()
      startPlugin('enablePrevent', { androidParams: [appscreen] })
      tellHost('setWaterMask', {
        waterbean: config,
        backendurl: rootGetters.viewUrl || getLocalBackendUrl(),
      })
    })
  },

  /** Loads some settings again, in parallel. Errors are ignored. */
  async promptlyConfig({ dispatch }, names: CompanyRuleAction[]): Promise<void> {
    const run: Record<CompanyRuleAction, () => Promise<void>> = {
      preventConfig: () => dispatch('preventConfig', company()),
      courseCompleteRule: () => dispatch('courseCompleteRule', company()),
      getOldCourseRule: () => dispatch('getOldCourseRule'),
    }
    await Promise.allSettled(names.map(name => run[name]()))
  },
} satisfies ActionsOf<CompanySettingsState>
