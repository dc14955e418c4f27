import { homeAPI, type HomeChoice } from '@/api/home'
import { systemAPI, type RuleRecord } from '@/api/system'
import { askAhead } from '@/commons/http/ahead'
import { read, request } from '@/commons/http/client'
import { lastKnown } from '@/commons/keeping/lastKnown'
import { rootVm } from '@/commons/rootView'
import { likelyMember } from '@/store/login/memberSettings'

const defaultHomeRule = 'DEFAULT_HOME_PAGE_CONFIGURATION'

/** What the choice of the home page is sure to read. */
export function askForHomeChoice() {
  const { isSignedIn, company } = likelyMember()
  askAhead(homeAPI.homeConfig, isSignedIn ? { companyId: company } : {})
  if (!isSignedIn) return
  askAhead(systemAPI.ruleConfig, { key: defaultHomeRule, organizationId: company })
  askAhead(systemAPI.ruleConfigAll)
  // Few companies need it.
  askAhead(homeAPI.homeNavList)
}

/** The organisation of the member's last home entry. */
async function lastOrganization(): Promise<string | undefined> {
  const { body } = await request(homeAPI.homeNavList)
  return body.homeConfig?.at(-1)?.organizationId
}

async function chooseHome(rule?: RuleRecord): Promise<HomeChoice> {
  const orgId = rule?.value === '1' && rootVm.isLogin ? await lastOrganization() : undefined
  return read(homeAPI.homeConfig, { companyId: rootVm.global.currentUser?.rootOrganization.id, orgId })
}

/** Shows the home that the member has by now, unless they have gone on. */
function correctHome() {
  const { name, query } = rootVm.$router.currentRoute.value
  if (query.toHome || (name === 'home-index' && !query.id))
    void rootVm.$router.replace({ path: '/home', force: true })
}

/**
 * Which home page the member sees: a sub-site's, or the one that the company's rule names. Where that takes long it is
 * the one of the last visit, or at the very first start the company's own, until the answer names another.
 */
export async function resolveHomeConfig(branchId?: string): Promise<HomeChoice> {
  if (branchId) return read(homeAPI.branch, { id: branchId })
  if (!rootVm.isLogin) return chooseHome()
  const { organization, currentUser } = rootVm.global
  const query = { key: defaultHomeRule, organizationId: organization?.id, useStorage: false }
  const asked = rootVm.$store.dispatch('getRuleConfig', query).then(chooseHome)
  const correct = (now: HomeChoice, shown: HomeChoice) => void (now.id === shown.id || correctHome())
  return lastKnown(`home/${currentUser?.rootOrganization.id}`, asked, chooseHome, correct)
}
