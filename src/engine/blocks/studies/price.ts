import type { SiteStudy } from '@/api/siteLists'

/** Price labels of courses and subjects. */
export const priceLabels = { members: 0, paid: 1, free: 2 } as const

export type PriceCase = 'members' | 'reduced' | 'full' | 'free' | undefined

/** How a priced item says what it costs. Nothing for items without a price label, or whose amounts say nothing. */
export function priceCase({ label, coin = 0, discountCoin = 0 }: SiteStudy): PriceCase {
  if (label === undefined || label === null) return undefined
  if (label === priceLabels.members) return 'members'
  if (coin && discountCoin) return coin === discountCoin ? 'full' : 'reduced'
  if (coin || label === priceLabels.free) return 'free'
  return undefined
}
