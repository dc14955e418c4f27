import type { RouteLocation } from 'vue-router'
import type { RuleRecord } from '@/api/system'
import { convertFileURL } from '@/commons/addresses/addresses'
import { recordFrom } from '@/commons/device/fromJson'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { within } from '@/commons/utils/calls'
import { ruleValue } from '../rules'

/** The company's own look of the sign-in page; texts that it leaves out are empty. */
interface BrandingRule {
  logo?: string
  logoPath?: string
  backgroundPath?: string
  msgOne?: string
  msgTwo?: string
  /** A hotline may come as a number. */
  msgThree?: string | number
}

interface StoredBranding {
  companyId: string
  companyName: string
  info?: BrandingRule
}

const key = 'APP_CONFIG_INFO'
/** The page does not wait longer for its branding than this: what comes later shows the next time. */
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

/** Runs before a sign-in page opens, and never keeps it from opening. The address may name the company. */
export async function prepareBranding({ query }: RouteLocation) {
  const companyId = String(query.companyId ?? window.companyId ?? '')
  if (!companyId) return void keepCopy(key, 'null')
  await within(
    refreshBranding(companyId).catch(() => undefined),
    longestWait,
  )
}

export const storedBranding = () => recordFrom<Partial<StoredBranding>>(readCopy(key), {})

/** A line like "Hotline:400-820": its number stands out. */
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
