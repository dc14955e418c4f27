import type { HomeBlock, NavigationEntry } from '@/api/home'
import { recordFrom } from '@/commons/device/fromJson'

/** The entries of a quick navigation block. One that was never configured has a code instead of a list. */
export const navigationEntries = (block?: Pick<HomeBlock, 'regionCode'>) =>
  recordFrom<NavigationEntry[]>(block?.regionCode, [])
