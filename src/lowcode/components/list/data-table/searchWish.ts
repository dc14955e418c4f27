import type { SearchCondition } from '../../../records/tables'

/** The values of a search as parameters of the request: those of the fields that its conditions look at. */
export function searchWish(conditions: readonly SearchCondition[] = [], values: Record<string, unknown>) {
  const wishes = conditions.map(({ id, selectedParams = [] }) =>
    selectedParams.length === 1 ? { [selectedParams[0]!.code]: values[id] } : (values[id] as object),
  )
  return Object.assign({}, ...wishes) as Record<string, unknown>
}
