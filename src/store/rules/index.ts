import { loginAPI } from '@/api/login'
import { systemAPI, type RuleRecord } from '@/api/system'
import { recordFrom } from '@/commons/device/fromJson'
import { request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import { defineModule, type Callable } from '../types'

interface RuleQuery {
  key: string
  organizationId?: string
}

/** The value of a setting, or `otherwise` if it is missing or invalid. */
export const ruleValue = <T>(record: Partial<RuleRecord> | undefined, otherwise: T): T =>
  recordFrom(record?.value, otherwise)

const secondsUntilNetworkToast = 10
let networkToast: ReturnType<typeof setTimeout> | undefined

/** On a bad network several settings fail at once. That shows only one message. */
function announceSlowNetwork() {
  if (!rootVm.isWifiNetwork) return
  clearTimeout(networkToast)
  networkToast = setTimeout(
    () => toast({ message: t('lkh.1074743'), duration: 3000 }),
    secondsUntilNetworkToast * 1000,
  )
}

/** The company's settings, each a record with a key. */
const rules = defineModule({
  state: () => ({}),
  actions: {
    /** Loads one setting. For a signed-in member it comes from those that the home page has loaded. */
    async getRuleConfig(
      { rootState },
      { useStorage = true, ...query }: RuleQuery & { useStorage?: boolean },
    ): Promise<RuleRecord> {
      const loaded = rootState.sys.ruleConfigAll[query.key]
      // Administrators change the branding often, so it is never taken from these.
      const mayUseLoaded = useStorage && rootState.login.isLogin && query.key !== 'APP_CONFIG_MSG'
      if (mayUseLoaded && loaded) return loaded
      try {
        return (await request(systemAPI.ruleConfig, { params: query })).body
      } catch (failure) {
        const message = (failure as HttpResponse).body?.message
        console.log('请求失败！原因如下:', message)
        return Promise.reject(message)
      }
    },

    async getRule(_, query: RuleQuery): Promise<RuleRecord> {
      return (await request(systemAPI.getRule, { params: query })).body
    },

    personalCenterConfig: (_, params: { key: string }): Promise<HttpResponse<RuleRecord>> =>
      request(systemAPI.ruleConfig, { params }),

    /** Loads several settings, by their keys joined with commas. Missing ones are not in the response. */
    async getRuleForSocket(
      _,
      query: { keys: string; organizationId?: string },
    ): Promise<Record<string, RuleRecord>> {
      return (await request(systemAPI.getRuleForSocket, { params: query })).body
    },

    getAllRule: (_): Promise<HttpResponse<RuleRecord[]>> => request(systemAPI.ruleConfigAll),

    /** Loads a setting for visitors. The parameter is the key, "&organizationId=" and the organisation's id. */
    async getWebConfByKeyAction(
      _,
      asked: string | { oid: string; companyName?: string },
    ): Promise<HttpResponse<RuleRecord>> {
      const { oid, companyName } = typeof asked === 'string' ? { oid: asked } : asked
      try {
        return await request(loginAPI.websiteHost + oid, { timeout: 10_000, companyName })
      } catch (failure) {
        announceSlowNetwork()
        throw failure
      }
    },
  },
})
export default rules

declare module '../types' {
  interface Actions extends Callable<typeof rules.actions> {}
}
