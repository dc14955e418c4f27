import { useOrganizationTree } from '@/components/organization/useOrganizationTree'
import type { OrganizationItem } from './organizationTree'
import { pickerText } from './texts'
import type { Organizations } from './useOrganizations'

/** Walks through the departments on a phone, level by level. Several tops lie below one that stands for all of them. */
export function useWayDown({ tops, childrenOf }: Organizations) {
  const all = (): OrganizationItem => ({
    id: '',
    key: '',
    name: pickerText('apartment'),
    title: '',
    titlePath: '',
    isLeaf: false,
    children: tops.value,
  })
  const below = async (item: OrganizationItem) =>
    (await childrenOf(item)).map(one => ({ ...one, isParent: !one.isLeaf }))
  const way = useOrganizationTree<OrganizationItem>(item => below(item).catch(() => []))
  return {
    ...way,
    /** Opens the only top. Where that can be picked too, a step back leads to it; one with nothing below it waits there. */
    async begin(picksTop = false, isSearch = false) {
      const [only, ...others] = tops.value
      if (!only || others.length || isSearch) return way.open([all()])
      if (!picksTop) return way.open([only])
      return way.open((await below(only).catch(() => [])).length ? [all(), only] : [all()])
    },
  }
}
