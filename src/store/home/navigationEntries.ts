import type { HomeBlock, NavigationEntry } from '@/api/home'
import { recordFrom } from '@/commons/device/fromJson'

/** What a block of the quick navigation leads to. One that was never set up has its own code in place of a list. */
export const navigationEntries = (block?: Pick<HomeBlock, 'regionCode'>) =>
  recordFrom<NavigationEntry[]>(block?.regionCode, [])
