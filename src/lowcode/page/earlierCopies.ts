import type { Place } from './claims'
import type { Entry, Kept } from './enteredValues'
import { valuePlace } from './places'

/**
 * How clients before 30 December 2026 kept what was entered. As that is kept for a day, this can go with the next release
 * but one.
 */
interface Earlier extends Omit<Kept, 'entries'> {
  entries?: ((Entry & { owner?: string }) | [place: Place, value: unknown])[]
  /** By component, with all variables of the page. */
  values?: Record<string, unknown>
  variables?: [id: string, value: unknown][]
}

/** What was kept, whichever client has done so. */
export function withEntries(kept: Earlier | undefined): Kept | undefined {
  if (!kept) return undefined
  const { values = {}, variables = [] } = kept
  const entries = kept.entries ?? [
    ...Object.entries(values).map(([uid, value]): Entry => ({ place: valuePlace(uid), value })),
    ...variables.map(([id, value]): Entry => ({ place: ['variableConfig', id], value })),
  ]
  return {
    ...kept,
    entries: entries.map((one): Entry => {
      if (Array.isArray(one)) return { place: one[0], value: one[1] }
      const { place, owner, isSent, ...claim } = one as Entry & { owner?: string; isSent?: boolean }
      // A card was found by its number, with its record beside it.
      return {
        sentAt: Number(isSent),
        ...claim,
        place: place.map((step, at) => (at === 3 ? (owner ?? step) : step)),
      }
    }),
  }
}
