import type { FigureRange } from '../../src/api/lecturer'

/** The period that a figure counts: 0 all time, 1 this year, 2 this month. */
export function periodOf(range: FigureRange, now: number): [from: number, to: number] {
  const date = new Date(now)
  const year = date.getFullYear()
  const month = date.getMonth()
  if (range === 1) return [new Date(year, 0).getTime(), new Date(year + 1, 0).getTime()]
  if (range === 2) return [new Date(year, month).getTime(), new Date(year, month + 1).getTime()]
  return [0, Infinity]
}
export const rangeOf = (text: unknown) => (Number(text) || 0) as FigureRange
