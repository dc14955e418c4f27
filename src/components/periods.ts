import type { LocationQueryValue } from 'vue-router'
import type { FigureRange } from '@/api/lecturer'

/** The periods that role centres count in, by their `range`. */
export const periodLabels: readonly string[] = [
  'lkh.common.property.110412',
  'lkh.common.property.110413',
  'lkh.common.property.110414',
]

/** The period of an address; all time where it names none. */
export const rangeOf = (text: LocationQueryValue | LocationQueryValue[] | undefined) =>
  (periodLabels[Number(text)] ? Number(text) : 0) as FigureRange
