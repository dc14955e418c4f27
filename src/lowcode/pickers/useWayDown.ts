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
    begin: (isSearch = false) => way.open([tops.value.length === 1 && !isSearch ? tops.value[0]! : all()]),
  }
}
