/*
 * Connects the department field to its picker. `useDirectoryField` manages the records;
 * `pickerProps` turns them into checked ids, and `take` turns the picker's answer back into
 * records for the field.
 */
import type { ChosenApartment } from '../../../pickers/useApartments'
import { toApartmentRecord, toApartmentRecords, type OrganizationRecord } from '../../../records/directory'
import { orgApi } from '../../../service/serviceCalls'
import type { NodeProps } from '../../nodeProps'
import { useDirectoryField } from '../useDirectoryField'

type KeptApartment = OrganizationRecord & { includeNode?: boolean }

/** One department or several. */
export function useApartmentField(props: Readonly<NodeProps>) {
  const field = useDirectoryField<OrganizationRecord>(props, {
    showField: 'name',
    // The same department gets a different mark when it is chosen with `includeNode`: id 'a' gives
    // 'a+' instead of 'a'.
    markOf: record => {
      const { id, includeNode } = record as KeptApartment
      return includeNode ? `${id}+` : id
    },
    lookUp: orgApi.findOrganizationsByIds,
    keep: toApartmentRecord,
    callback: 'apartmentRequestCallback',
  })
  const held = () => field.records() as unknown as KeptApartment[]
  return {
    ...field,
    /** For the picker. */
    pickerProps: () => ({
      visible: field.isPicking.value,
      type: field.isSeveral() ? ('multiple' as const) : ('single' as const),
      initCheckedKeys: held().map(({ id }) => id),
      includeNodeCheckedKeys: held()
        .filter(({ includeNode }) => includeNode)
        .map(({ id }) => id),
      isAuth: field.isAuth(),
      compAttr: field.attributes(),
      outerPageId: field.pageId,
    }),
    // A department without a name is merged with the held record of the same id. The picker's keys
    // come last, so its `includeNode` replaces the stored one.
    take(departments: readonly ChosenApartment[]) {
      // If the picker could not load a department, the record stored in the field is used.
      const whole = departments.map(one =>
        one.name ? one : { ...held().find(({ id }) => id === one.id), ...one },
      )
      // Even a single choice is passed on as a list.
      field.take(field.isSeveral() ? toApartmentRecords(whole) : whole.map(toApartmentRecord))
    },
  }
}
