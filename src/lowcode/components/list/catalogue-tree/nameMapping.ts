import type { ReturnActions } from '../../../records/actions'
import type { ParamRow } from '../../../records/params'
import { dataKinds } from '../../../records/references'

/**
 * The fields that the actions after loading copy from the response to the entries, with their names in the response.
 */
export function mappedFields({ success = [] }: ReturnActions = {}): ParamRow[] {
  const rows = success.flatMap(action =>
    'type' in action && action.type === 'setVal' ? (action.setConfig as ParamRow[]) : [],
  )
  const isOfReply = ({ rightName, rightValue }: ParamRow & { rightName?: string }) =>
    String(rightName ?? '').includes('接口对象') ||
    (Array.isArray(rightValue) && Number(rightValue[0]) === dataKinds.reply)
  return rows
    .filter(isOfReply)
    .flatMap(({ children = [] }) => children.flatMap(child => child.children ?? []))
    .map(field => ({ ...field, name: String(field.code) }))
}
