/*
 * Adapts the shared directory field to people by telling it how to identify, look up and convert
 * them. The result adds what the picker needs: its current properties, and `take` for the
 * confirmed choice.
 */
import { toPersonnelRecord, type PersonRecord } from '../../../records/directory'
import { orgApi } from '../../../service/serviceCalls'
import type { NodeProps } from '../../nodeProps'
import { useDirectoryField } from '../useDirectoryField'

/** One person or several. */
export function usePersonnelField(props: Readonly<NodeProps>) {
  const field = useDirectoryField<PersonRecord>(props, {
    showField: 'fullName',
    markOf: record => (record as PersonRecord).id,
    lookUp: orgApi.findMembersByIds,
    keep: toPersonnelRecord,
    callback: 'personnelRequestCallback',
  })
  return {
    ...field,
    /** For the picker. */
    pickerProps: () => ({
      visible: field.isPicking.value,
      type: field.isSeveral() ? ('checkbox' as const) : ('radio' as const),
      selectDataRows: field.records() as unknown as PersonRecord[],
      isAuth: field.isAuth(),
      compAttr: field.attributes(),
      outerPageId: field.pageId,
    }),
    // Converts the picker's people with the same function as `keep`, so that both paths yield
    // records of one shape.
    take: (people: readonly PersonRecord[]) => field.take(people.map(toPersonnelRecord)),
  }
}
