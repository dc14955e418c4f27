import { dropCopy, keepCopy, readCopy } from '@/commons/device/keepCopy'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { ruleValue } from '@/store/rules'

/** Remembers the agreements that the member accepted. */
export function acceptAgreements(agreements: object) {
  keepCopy('agencyConfigLocal', JSON.stringify(agreements))
  startPlugin('storageSaveNativeCache')
}

export const forgetAgreements = () => dropCopy('agencyConfigLocal')

/** Reads which agreements are the company's own. */
export async function readAgreements(organizationId: string): Promise<object> {
  const { dispatch, commit } = rootVm.$store
  const rule = await dispatch('getWebConfByKeyAction', `AGREEMENT_RULE&organizationId=${organizationId}`)
  const agreements = ruleValue(rule.body, {})
  commit('SET_AGENCY_CONFIG', agreements)
  return agreements
}

/** Reads them, and answers whether they changed since the member accepted them. */
export async function determineAgencyConfigUpdatePop(organizationId: string): Promise<boolean> {
  const agreements = await readAgreements(organizationId)
  const accepted = readCopy('agencyConfigLocal')
  // A newcomer accepts them with the sign-in itself.
  if (accepted === null) acceptAgreements(agreements)
  return accepted !== null && accepted !== JSON.stringify(agreements)
}
