import { homeAPI, type HomeConfig, type HomeEntries } from '@/api/home'
import type { SettingData } from '@/api/records'
import { fromJson } from '@/commons/device/fromJson'
import { request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'

const defaultHomeRule = 'DEFAULT_HOME_PAGE_CONFIGURATION'

const cachedSettings = () => fromJson<SettingData>(localStorage.getItem('localStorage_cache_user_data'), {})

/** The organisation of the member's last home entry. */
async function lastOrganization(): Promise<string | undefined> {
  const { body } = await request<HomeEntries>(homeAPI.homeNavList)
  return (body.homeConfig?.at(-1) as { organizationId?: string } | undefined)?.organizationId
}

/** Which home page the member sees: a sub-site's, or the one that the company's rule names. */
export async function resolveHomeConfig(branchId?: string): Promise<HomeConfig> {
  if (branchId) return (await request<HomeConfig>(homeAPI.branch, { params: { id: branchId } })).body
  const { organization, currentUser } = cachedSettings()
  const query = { key: defaultHomeRule, organizationId: organization?.id, useStorage: false }
  const [found, rule] = await Promise.all([
    rootVm.isLogin ? lastOrganization() : undefined,
    rootVm.$store.dispatch('getRuleConfig', query).catch(() => undefined),
  ])
  const params = {
    companyId: currentUser?.rootOrganization.id,
    ...(rule?.value === '1' && found && { orgId: found }),
  }
  return (await request<HomeConfig>(homeAPI.homeConfig, { params })).body
}
