import { openByType, resourceItems } from '@/commons/items/businessTypes'
import { rootVm } from '@/commons/rootView'

/** An item that an administrator picked by hand. */
export interface Recommended {
  id: string
  name?: string
  image?: string
  /** Text key of its kind. */
  resourceTypeText?: string
  resourceType?: number
  subjectType?: number
  /** An address to open instead. */
  jumpUrl?: string
}

/** The page is not entered: it opens the address beside the client. */
export const openAddress = (address: string) => rootVm.$router.push(`/jumpOut/${encodeURIComponent(address)}`)

/** An item with an address opens that; any other the way its kind wants. */
export function openRecommended(item: Recommended, branchId: string) {
  if (item.jumpUrl) void openAddress(item.jumpUrl)
  return openByType(resourceItems, item.resourceType, { ...item, branchId })
}
