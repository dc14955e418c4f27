import { createHash } from 'node:crypto'

/** What the areas share to fill the demo company with items worth looking at. */

export const twoDigits = (number: number) => String(number).padStart(2, '0')

/** Steady numbers that look like a lived-in platform. */
export const spread = (seed: string, from: number, to: number) =>
  from + (createHash('md5').update(seed).digest().readUInt32BE() % (to - from))

/** A time of day on an earlier day, so that nothing that happened lies in the future. */
export function daysBefore(now: number, days: number, hour = 9): number {
  const today = new Date(now)
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() - days, 0, hour * 60).getTime()
}

const halfHour = 1_800_000
/** Periods begin on the full or half hour: the last one before a time. */
export const lastHalfHour = (time: number) => Math.floor(time / halfHour) * halfHour

/** An item as lists and home blocks show it. */
export interface DemoItem {
  id: string
  name: string
  coverPath: string
  visits: number
  description: string
}

/** Items of one kind from their names and descriptions; covers lie in `media/covers/`. */
export const demoItems = (kind: string, names: [name: string, description: string][]): DemoItem[] =>
  names.map(([name, description], index) => ({
    id: `${kind}-${twoDigits(index + 1)}`,
    name,
    description,
    coverPath: `/media/covers/${kind}-${twoDigits(index + 1)}.webp`,
    visits: spread(`${kind}-${index}`, 120, 4800),
  }))
