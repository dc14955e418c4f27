import { homeAPI, type HomeChoice } from '@/api/home'
import { systemAPI } from '@/api/system'
import { askAhead } from '@/commons/http/ahead'
import { request } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { keptMemberRecord, likelyMember } from '@/store/login/memberSettings'

const defaultHomeRule = 'DEFAULT_HOME_PAGE_CONFIGURATION'

/** What the choice of the home page is sure to read. */
export function askForHomeChoice() {
  const { isSignedIn, company } = likelyMember()
  askAhead(systemAPI.ruleConfig, { key: defaultHomeRule, organizationId: company })
  askAhead(homeAPI.homeConfig, isSignedIn ? { companyId: company } : {})
  if (!isSignedIn) return
  askAhead(systemAPI.ruleConfigAll)
  // Few companies need it.
  askAhead(homeAPI.homeNavList)
}

/** The organisation of the member's last home entry. */
async function lastOrganization(): Promise<string | undefined> {
  const { body } = await request(homeAPI.homeNavList)
  return body.homeConfig?.at(-1)?.organizationId
}

/** Which home page the member sees: a sub-site's, or the one that the company's rule names. */
export async function resolveHomeConfig(branchId?: string): Promise<HomeChoice> {
  if (branchId) return (await request(homeAPI.branch, { params: { id: branchId } })).body
  const { organization, currentUser } = keptMemberRecord()
  const query = { key: defaultHomeRule, organizationId: organization?.id, useStorage: false }
  const rule = await rootVm.$store.dispatch('getRuleConfig', query).catch(() => undefined)
  const found = rule?.value === '1' && rootVm.isLogin ? await lastOrganization() : undefined
  const params = { companyId: currentUser?.rootOrganization.id, ...(found && { orgId: found }) }
  return (await request(homeAPI.homeConfig, { params })).body
}
