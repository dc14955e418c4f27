import type { RouteLocation } from 'vue-router'
import type { RuleRecord } from '@/api/system'
import { convertFileURL } from '@/commons/addresses/addresses'
import { recordFrom } from '@/commons/device/fromJson'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { within } from '@/commons/utils/calls'
import { ruleValue } from '../rules'

/** The company's texts and pictures for the sign-in page; missing texts are empty. */
interface BrandingRule {
  logo?: string
  logoPath?: string
  backgroundPath?: string
  msgOne?: string
  msgTwo?: string
  /** A hotline may be a number. */
  msgThree?: string | number
}

interface StoredBranding {
  companyId: string
  companyName: string
  info?: BrandingRule
}

const key = 'APP_CONFIG_INFO'
/** The timeout in milliseconds. Branding that arrives later is used the next time. */
const longestWait = 2000

async function refreshBranding(companyId: string) {
  const { companyName } = window
  const record: RuleRecord = await rootVm.$store.dispatch('getRuleConfig', {
    key: 'APP_CONFIG_MSG',
    organizationId: companyId,
  })
  const info = ruleValue<BrandingRule>(record, {})
  const branding: StoredBranding = info.logo
    ? { companyId, companyName: record.companyName || companyName, info }
    : { companyId, companyName }
  keepCopy(key, JSON.stringify(branding))
  startPlugin('storageSaveNativeCache')
}

/** Loads the branding before a sign-in page opens. Never rejects. The address may contain the company. */
export async function prepareBranding({ query }: RouteLocation) {
  const companyId = String(query.companyId ?? window.companyId ?? '')
  if (!companyId) return void keepCopy(key, 'null')
  await within(
    refreshBranding(companyId).catch(() => undefined),
    longestWait,
  )
}

export const storedBranding = () => recordFrom<Partial<StoredBranding>>(readCopy(key), {})

/** Splits a line like "Hotline:400-820", so that the number can be highlighted. */
export function hotlineParts(line: string): { label: string; number?: string } {
  const colon = line.search(/[:：]/)
  return colon < 0 ? { label: line } : { label: `${line.slice(0, colon)}：`, number: line.slice(colon + 1) }
}

export function readBranding() {
  const { companyName, sponsor, undertake, hotline } = window
  const stored = storedBranding()
  const info = stored.info ?? { msgOne: sponsor, msgTwo: undertake, msgThree: hotline }
  return {
    companyName: (stored.info && stored.companyName) || companyName || '',
    logo: info.logoPath && convertFileURL(info.logoPath),
    background: info.backgroundPath && convertFileURL(info.backgroundPath),
    lines: [info.msgOne, info.msgTwo].filter(Boolean),
    hotline: hotlineParts(String(info.msgThree ?? '')),
  }
}
