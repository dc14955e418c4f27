import type { HomeBlock } from '@/api/home'
import { fromJson } from '@/commons/device/fromJson'

const types: Record<string, number> = { '1-0': 1, '1-1': 2, '3-1': 3, '3-2': 4 }

/** How a community block and the list behind it are filtered and sorted. */
export function communityOrder({ companyType, regionCode }: HomeBlock): number | undefined {
  const { sortingRules } = fromJson<{ sortingRules?: number }>(regionCode, {})
  return types[`${companyType}-${sortingRules}`]
}
