import type { RuleRecord } from '@/api/system'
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
import { watermarkFor } from './watermark'

const longestWait = 1000

/** The organisation whose rules are read. */
interface Company {
  id?: string
}

const company = (): Company => ({ id: rootVm.global.currentUser?.rootOrganization.id })

/** Rule actions that a page may run again before it opens. */
export type CompanyRuleAction = 'preventConfig' | 'courseCompleteRule' | 'getOldCourseRule'

/** Runs a step with a rule's record. A rule that cannot be read leaves everything as it was. */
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
  getSettingConfig({ commit, dispatch }, { id: organizationId }: Company): void {
    const rule = (key: string, use: (record: RuleRecord) => unknown, useStorage = true) =>
      withRule(dispatch, { key, organizationId, useStorage }, use)
    /** Pages read these rules from the device, as the server sent them. */
    const keepText = (key: string, { value }: RuleRecord) => localStorage.setItem(key, value ?? '')

    rule('REWARD_RULE_CONFIG', record => commit('SET_REWARD', ruleValue(record, {})))
    rule('APP_HEADER_CONFIG', ({ value }) => tellHost('statusBarTextColor', value === '0'))
    rule('PAGE_CHANGE_GREYED', record => commit('SET_PAGE_GREYED', Number(ruleValue(record, 0)) === 1))
    whenFree(() => {
      rule('SHARE_CONFIG', record => commit('SHARE_CONFIG', ruleValue(record, {})), false)
      dispatch('courseCompleteRule', { id: organizationId }).catch(error =>
        console.log('course rule:', error),
      )
      dispatch('preventConfig', { id: organizationId })
      dispatch('readPayConfig', { id: organizationId })
      dispatch('readCurrency', { id: organizationId }).catch(error => console.log('coin rule:', error))
      dispatch('getRuleForSocket', { keys: 'RESOURCE_STUDY_CONFIG', organizationId })
        .then(
          ({ RESOURCE_STUDY_CONFIG: record }) =>
            record && commit('SET_RESOURCE_STUDY_CONFIG', ruleValue(record, {})),
        )
        .catch(error => console.log('rule RESOURCE_STUDY_CONFIG:', error))
      rule('CERTIFICATE_POPUP', record => keepText('CERTIFICATE_POPUP', record))
    })
  },

  /** Whether content may cost something. */
  async readPayConfig({ commit, dispatch }, { id: organizationId }: Company = company()): Promise<void> {
    const key = 'KNOWLEDGE_OPERATION_PAY_CONFIG'
    await withRule(dispatch, { key, organizationId, useStorage: false }, record => {
      localStorage.setItem(key, record.value ?? '')
      commit('SET_PAY_CONFIG', ruleValue(record, {}))
    })
  },
  /** Lists with prices wait for it, whichever page is opened first, but not for long. */
  async payConfigKnown({ dispatch, rootState }: Context): Promise<void> {
    if (!rootState.sys.payConfig) await within(dispatch('readPayConfig'), longestWait)
  },

  /** What the company's coins are called, and how many an amount of money buys. */
  async readCurrency({ commit, dispatch }, { id: organizationId }: Company = company()): Promise<void> {
    const key = 'CURRENCY_RULE_CONFIG'
    const record = await dispatch('getRuleConfig', { key, organizationId, useStorage: false })
    localStorage.setItem(key, record.value ?? '')
    commit('SET_CURRENCY', ruleValue(record, { currencyName: '' }))
  },

  /** How the company's courses end. The names differ by caller; the rule is one. */
  async courseCompleteRule({ commit }, { id }: Company): Promise<void> {
    commit('persistence/SET_COURSE_RULE', await readCourseRule(id))
  },
  getCourseRule: ({ dispatch }): Promise<void> => dispatch('courseCompleteRule', company()),
  getOldCourseRule: ({ dispatch }): Promise<void> => dispatch('courseCompleteRule', company()),

  /** Builds the watermark record that players, papers and viewers read. */
  async preventConfig(
    { dispatch, rootState, rootGetters }: Context,
    { id: organizationId }: Company,
  ): Promise<void> {
    await withRule(dispatch, { key: 'PREVENT_SCREENSHOT_CONFIG', organizationId }, async record => {
      const user = rootState.sys.settingData.currentUser
      if (!user) return
      // It brings the default covers of all kinds, which a sign-in does without.
      const { getModuleCoverUrl } = await import('@/commons/addresses/files')
      const pictureAddress = (file: string) =>
        rootGetters.cloudFileOpenFlag ? getModuleCoverUrl(file) : file
      const config = watermarkFor(ruleValue(record, {}), user, pictureAddress)
      localStorage.setItem('COURSE_WATERMAKING', JSON.stringify(config))
      const { appscreen = false } = config
      localStorage.setItem('enablePrevent', String(appscreen))
      followCapture()
      startPlugin('enablePrevent', { androidParams: [appscreen] })
      tellHost('setWaterMask', {
        waterbean: config,
        backendurl: rootGetters.viewUrl || getLocalBackendUrl(),
      })
    })
  },

  /** Runs rule actions again side by side; their failures do not matter to the page that asks. */
  async promptlyConfig({ dispatch }, names: CompanyRuleAction[]): Promise<void> {
    const run: Record<CompanyRuleAction, () => Promise<void>> = {
      preventConfig: () => dispatch('preventConfig', company()),
      courseCompleteRule: () => dispatch('courseCompleteRule', company()),
      getOldCourseRule: () => dispatch('getOldCourseRule'),
    }
    await Promise.allSettled(names.map(name => run[name]()))
  },
} satisfies ActionsOf<object>
