import { rootVm } from '@/commons/rootView'
import { ruleValue } from '@/store/rules'

/** Reads the company's agreements, and answers whether they changed since the member accepted them. */
export async function determineAgencyConfigUpdatePop(organizationId: string): Promise<boolean> {
  const { dispatch, commit } = rootVm.$store
  const rule = await dispatch('getWebConfByKeyAction', `AGREEMENT_RULE&organizationId=${organizationId}`)
  const agreements = ruleValue(rule.body, {})
  commit('SET_AGENCY_CONFIG', agreements)
  const current = JSON.stringify(agreements)
  const accepted = localStorage.getItem('agencyConfigLocal')
  // A newcomer accepts them with the sign-in itself.
  if (accepted === null) localStorage.setItem('agencyConfigLocal', current)
  return accepted !== null && accepted !== current
}
