import { handedOver } from '@/commons/items/handOver'
import type { Doer, Place } from './claims'
import type { Entry, Kept } from './enteredValues'
import { valuePlace } from './places'

/**
 * How clients before 1 January 2027 kept what was entered. As that is kept for a day, this can go with the next release
 * but one.
 */
interface EarlierEntry extends Pick<Entry, 'place' | 'value' | 'answer'> {
  by?: Doer['by']
  isFollowing?: boolean
  isSent?: boolean
  owner?: string
}
interface Earlier extends Omit<Kept, 'entries'> {
  entries?: (Entry | EarlierEntry | [place: Place, value: unknown])[]
  /** By component, with all variables of the page. */
  values?: Record<string, unknown>
  variables?: [id: string, value: unknown][]
}

/** Where they marked the history entry that the values belong to. */
export const earlierMark = () => handedOver<{ opening: string }>().opening

/** What was kept, whichever client has done so. */
export function withEntries(kept: Earlier | undefined): Kept | undefined {
  if (!kept) return undefined
  const { values = {}, variables = [] } = kept
  const entries = kept.entries ?? [
    ...Object.entries(values).map(([uid, value]): EarlierEntry => ({ place: valuePlace(uid), value })),
    ...variables.map(([id, value]): EarlierEntry => ({ place: ['variableConfig', id], value })),
  ]
  const all = entries.map((one, number): Entry => {
    if ('doer' in one) return one
    const earlier: EarlierEntry = Array.isArray(one) ? { place: one[0], value: one[1] } : one
    const { place, owner, by = 'member', isFollowing, isSent, ...rest } = earlier
    return {
      ...rest,
      // A card was found by its number, with its record beside it.
      place: place.map((step, at) => (at === 3 ? (owner ?? step) : step)),
      doer: { by, number, isFollowing },
      isFixed: false,
      sentAt: isSent ? 1 : undefined,
    }
  })
  return { ...kept, entries: all, lists: withCards(all, kept.lists) }
}

/** What stood in a card was kept with its claim, and not with the list. */
function withCards(entries: readonly Entry[], lists: Kept['lists'] = {}): Kept['lists'] {
  const all = { ...lists }
  for (const { place, value } of entries) {
    const [, uid = '', part, id = '', field] = place.map(String)
    if (part !== 'data' || !field || value === undefined) continue
    const { current = 1, changed = [] } = all[uid] ?? {}
    const row = { ...changed.find(([key]) => key === id)?.[1].row, id, [field]: value }
    const others = changed.filter(([key]) => key !== id)
    all[uid] = { current, changed: [...others, [id, { at: 0, row, origin: { id } }]] }
  }
  return all
}
