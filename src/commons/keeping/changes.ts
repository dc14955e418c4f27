import { plainText } from '../texts/plainText'
import { isSame } from '../utils/copyOf'
import { isRecord } from '../utils/isRecord'

export type Fields = Record<string, unknown>

/** The id of a list entry, under whichever name its record has one. */
const identityOf = (entry: unknown) =>
  isRecord(entry) ? entry.businessId || entry.joinId || entry.attachmentId || entry.id : undefined
const hasIdentities = (list: unknown): list is Fields[] =>
  Array.isArray(list) && list.every(entry => identityOf(entry) !== undefined)

/** Merges two versions of a list: what the member added, removed or changed is applied to the current list. */
function mergedList(before: Fields[], mine: Fields[], now: Fields[]) {
  const find = (list: Fields[], entry: Fields) => list.find(one => identityOf(one) === identityOf(entry))
  const changed = (entry: Fields) => {
    const [known, own] = [find(before, entry), find(mine, entry)]
    const changes = Object.entries(own ?? {}).filter(([field, value]) => !isSame(value, known?.[field]))
    return known ? { ...entry, ...Object.fromEntries(changes) } : entry
  }
  return [
    ...now.filter(entry => !find(before, entry) || find(mine, entry)).map(changed),
    ...mine.filter(entry => !find(before, entry) && !find(now, entry)),
  ]
}

/** Form values as the platform returns them: trimmed, and numbers perhaps as text. */
const plain = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value).trim() : (value ?? '')
const isAlike = (one: unknown, other: unknown) => isSame(plain(one), plain(other))

const wordsOf = (text: string) => plainText(text).replace(/\s/g, '')
const picturesOf = (html: string) => html.match(/\bsrc="[^"]+"/g) ?? []
/** An amount, a day or a time: "5" is no part of "45". */
const isFigure = (text: string) => /^\d[\d\s.:/-]*$/.test(text)
/** Whether the current value already contains the member's own, so that nothing is lost by keeping the current one. */
const isIn = (mine: unknown, now: unknown) =>
  typeof mine === 'string' && typeof now === 'string' && !isFigure(mine)
    ? wordsOf(now).includes(wordsOf(mine)) && picturesOf(mine).every(picture => now.includes(picture))
    : isAlike(mine, now)

/**
 * Merges a member's changes into the current record, field by field. A change is applied if nobody else has changed that
 * field since `madeFrom`, the versions that the member started from. Lists are merged by entry. Conflicting changes are
 * returned as `overtaken`.
 */
export function changesOver(now: Fields, mine: Fields, madeFrom?: readonly Fields[]) {
  const changes: Fields = {}
  const overtaken: Fields = {}
  for (const [field, own] of Object.entries(mine)) {
    const newest = now[field]
    const before = madeFrom?.[0]?.[field]
    if (isSame(own, newest)) continue
    if (!madeFrom || madeFrom.some(origin => isAlike(origin[field], newest))) changes[field] = own
    else if (isSame(own, before)) continue
    else if ([before ?? [], own, newest].every(hasIdentities))
      changes[field] = mergedList((before ?? []) as Fields[], own as Fields[], newest as Fields[])
    else if (!isIn(own, newest)) overtaken[field] = own
  }
  return { changes, overtaken }
}
