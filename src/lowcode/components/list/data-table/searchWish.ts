import type { SearchCondition } from '../../../records/tables'

/** Converts search values to request parameters, named by the fields of their conditions. */
export function searchWish(conditions: readonly SearchCondition[] = [], values: Record<string, unknown>) {
  const wishes = conditions.map(({ id, selectedParams = [] }) =>
    selectedParams.length === 1 ? { [selectedParams[0]!.code]: values[id] } : (values[id] as object),
  )
  return Object.assign({}, ...wishes) as Record<string, unknown>
}
