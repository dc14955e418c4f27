import { homeAPI, type HomeChoice } from '@/api/home'
import { systemAPI } from '@/api/system'
import { askAhead } from '@/commons/http/ahead'
import { read, request } from '@/commons/http/client'
import { readRecords, writeRecord } from '@/commons/keeping/memberRecords'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { within } from '@/commons/utils/calls'
import { likelyMember } from '@/store/login/memberSettings'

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

async function chooseHome(): Promise<HomeChoice> {
  const { organization, currentUser } = rootVm.global
  const query = { key: defaultHomeRule, organizationId: organization?.id, useStorage: false }
  const asked = rootVm.$store.dispatch('getRuleConfig', query).catch(() => undefined)
  const rule = await within(asked)
  const found = rule?.value === '1' && rootVm.isLogin ? await lastOrganization() : undefined
  return read(homeAPI.homeConfig, { companyId: currentUser?.rootOrganization.id, orgId: found })
}

/** The home of a member's last visit, by their company. */
const recordName = 'home'

/** Shows the home that the member has by now, unless they have gone on. */
function correctHome() {
  const { name, query } = rootVm.$router.currentRoute.value
  if (query.toHome || (name === 'home-index' && !query.id))
    void rootVm.$router.replace({ path: '/home', force: true })
}

/**
 * Which home page the member sees: a sub-site's, or the one that the company's rule names. Where that takes long it is
 * the one of the last visit, until the answer names another.
 */
export async function resolveHomeConfig(branchId?: string): Promise<HomeChoice> {
  if (branchId) return read(homeAPI.branch, { id: branchId })
  const member = memberId()
  const company = rootVm.global.currentUser?.rootOrganization.id
  if (!member || !company) return chooseHome()
  const kept = readRecords<HomeChoice>(member, recordName)[company]
  const answer = chooseHome().then(home => {
    writeRecord(member, recordName, company, home)
    return home
  })
  if (!kept) return answer
  const settled = answer.catch(() => kept)
  const inTime = await within(settled)
  if (!inTime) void settled.then(({ id }) => id !== kept.id && correctHome())
  return inTime ?? kept
}
