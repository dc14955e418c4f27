/** A block of a sub-site's layout, as far as its list needs it. */
interface LayoutEntry {
  compAttr?: {
    moduleUniqeId?: string
    resourceList?: { ids?: string[] }
    tagList?: { ids: string[] }[]
  }
}
export interface SiteLayout {
  renderList: Record<string, LayoutEntry>[]
}

interface Configured {
  /** The block's own id, and its style. */
  id: string
  style: string
}

/** The ids that an administrator chose for a block, in that order; a block in groups lists one after the other. */
function idsOf({ renderList }: SiteLayout, { id, style }: Configured): string[] | undefined {
  const attributes = renderList
    .flatMap(entry => Object.values(entry))
    .map(({ compAttr }) => compAttr)
    .find(compAttr => compAttr?.moduleUniqeId === id)
  if (!attributes) return undefined
  if (style.includes('5') && style.includes('tag')) return attributes.tagList?.flatMap(({ ids }) => ids)
  return attributes.resourceList?.ids
}

/** The items that were chosen for a block, in the chosen order. Without a layout they stay as they came. */
export function configuredItems<T extends { dataId?: string }>(
  items: T[],
  layout: SiteLayout | null,
  block: Configured,
): T[] {
  const ids = layout && idsOf(layout, block)
  return ids ? ids.flatMap(id => items.find(({ dataId }) => dataId === id) ?? []) : items
}
