import type { OrganizationRecord } from '../records/directory'
import { orgApi } from '../service/serviceCalls'
import { useChosen } from './useChosen'
import { openOnly, useOrganizations, type PickerProps } from './useOrganizations'

export interface ApartmentProps extends PickerProps {
  type?: 'single' | 'multiple'
  initCheckedKeys?: readonly string[]
  /** Selected departments that include everything below them. */
  includeNodeCheckedKeys?: readonly string[]
}

export type ChosenApartment = OrganizationRecord & { nodeChecked?: boolean }

/** The state of a department picker. A selected department does not include its children, unless the member says so. */
export function useApartments(props: Readonly<ApartmentProps>) {
  const organizations = useOrganizations(props, openOnly(props))
  const chosen = useChosen<ChosenApartment>(
    () => props.type !== 'multiple',
    () => props.compAttr,
  )

  /** The caller only knows ids, and the loaded part of the tree may not contain them all. */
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
