import { useOrganizationTree } from '@/components/organization/useOrganizationTree'
import type { OrganizationItem } from './organizationTree'
import { pickerText } from './texts'
import type { Organizations } from './useOrganizations'

/** Navigates through the departments on a phone, level by level. Several top departments get a common root. */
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
    /**
     * If there is only one top department, it is opened at once. If it can be selected too, "back" leads to it, and
     * without children it is shown instead of opened.
     */
    async begin(picksTop = false, isSearch = false) {
      const [only, ...others] = tops.value
      if (!only || others.length || isSearch) return way.open([all()])
      if (!picksTop) return way.open([only])
      return way.open((await below(only).catch(() => [])).length ? [all(), only] : [all()])
    },
  }
}
