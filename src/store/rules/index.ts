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

/** The setting itself; `otherwise` when the rule is not set or cannot be read. */
export const ruleValue = <T>(record: Partial<RuleRecord> | undefined, otherwise: T): T =>
  recordFrom(record?.value, otherwise)

const secondsUntilNetworkToast = 10
let networkToast: ReturnType<typeof setTimeout> | undefined

/** Several rules are read at once: their failures on a slow line give one toast, some time later. */
function announceSlowNetwork() {
  if (!rootVm.isWifiNetwork) return
  clearTimeout(networkToast)
  networkToast = setTimeout(
    () => toast({ message: t('lkh.1074743'), duration: 3000 }),
    secondsUntilNetworkToast * 1000,
  )
}

/** The company's settings, each a record under its key. */
const rules = defineModule({
  state: () => ({}),
  actions: {
    /** One rule; while a member is signed in it comes from the rules that the home page has loaded. */
    async getRuleConfig(
      { rootState },
      { useStorage = true, ...query }: RuleQuery & { useStorage?: boolean },
    ): Promise<RuleRecord> {
      const loaded = rootState.sys.ruleConfigAll[query.key]
      // The branding is changed while members stay signed in, so it is always asked for.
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

    /** Several rules at once, by their keys joined with commas. A rule that is not set is missing from the answer. */
    async getRuleForSocket(
      _,
      query: { keys: string; organizationId?: string },
    ): Promise<Record<string, RuleRecord>> {
      return (await request(systemAPI.getRuleForSocket, { params: query })).body
    },

    getAllRule: (_): Promise<HttpResponse<RuleRecord[]>> => request(systemAPI.ruleConfigAll),

    /** A rule as visitors may read it. The asked text is the key, "&organizationId=" and the organisation's id. */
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
