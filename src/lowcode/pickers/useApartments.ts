import type { OrganizationRecord } from '../records/directory'
import { orgApi } from '../service/serviceCalls'
import { useChosen } from './useChosen'
import { openOnly, useOrganizations, type PickerProps } from './useOrganizations'

export interface ApartmentProps extends PickerProps {
  type?: 'single' | 'multiple'
  initCheckedKeys?: readonly string[]
  /** Those that stand for everything below them too. */
  includeNodeCheckedKeys?: readonly string[]
}

export type ChosenApartment = OrganizationRecord & { nodeChecked?: boolean }

/** Departments to pick: a ticked one says nothing of those below it, unless the member says so. */
export function useApartments(props: Readonly<ApartmentProps>) {
  const organizations = useOrganizations(props, openOnly(props))
  const chosen = useChosen<ChosenApartment>(
    () => props.type !== 'multiple',
    () => props.compAttr,
  )

  /** Who calls knows ids alone, and not all of them lie in the part of the tree that comes first. */
  async function lookUp(ids: string) {
    const found = ids && (await orgApi.findOrganizationsByIds({ query: { ids } }, props.outerPageId))
    for (const record of Array.isArray(found) ? found : [])
      chosen.update({ ...record, nodeChecked: chosen.get(record.id)?.nodeChecked })
  }

  return {
    organizations,
    chosen,
    async start() {
      const withBelow = new Set(props.includeNodeCheckedKeys)
      const before = props.initCheckedKeys ?? []
      chosen.start(before.map(id => ({ id, name: '', nodeChecked: withBelow.has(id) })))
      await Promise.all([
        organizations.load(),
        lookUp(before.join()).catch(error => console.log('departments:', error)),
      ])
    },
    toggleBelow(id: string) {
      const one = chosen.get(id)
      if (one) chosen.update({ ...one, nodeChecked: !one.nodeChecked })
    },
  }
}
