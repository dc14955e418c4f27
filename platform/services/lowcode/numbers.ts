import type { Platform } from '../../types'
import { lowcodeAPI } from '../../../src/api/lowcode'

/** What the numbers of a field begin with, by the middle part of its path. */
const prefixes: Record<string, string> = { circle: 'DSH', report: 'YH' }

/** Counts for the fields that the platform numbers. */
export function automaticNumbers({ get }: Platform) {
  const last = new Map<string, number>()
  get(lowcodeAPI.autoNumber, ({ member, query }) => {
    const prefix = prefixes[query.part2!] ?? 'NO'
    const number = (last.get(prefix) ?? 1) + 1
    last.set(prefix, number)
    return { code: 0, data: member && `${prefix}-${String(number).padStart(4, '0')}` }
  })
}
