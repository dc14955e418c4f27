import { plainText } from '../texts/plainText'
import { isSame } from '../utils/copyOf'
import { isRecord } from '../utils/isRecord'

export type Fields = Record<string, unknown>

/** What an entry of a list is known by, whatever it is called by now. */
const identityOf = (entry: unknown) =>
  isRecord(entry) ? entry.businessId || entry.joinId || entry.attachmentId || entry.id : undefined
const hasIdentities = (list: unknown): list is Fields[] =>
  Array.isArray(list) && list.every(entry => identityOf(entry) !== undefined)

/** What somebody has put into a list, taken out or changed in it, in that list as it is now. */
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

/** The platform trims texts, and may give numbers back as texts. */
const plain = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value).trim() : (value ?? '')
const isAlike = (one: unknown, other: unknown) => isSame(plain(one), plain(other))

const wordsOf = (text: string) => plainText(text).replace(/\s/g, '')
const picturesOf = (html: string) => html.match(/\bsrc="[^"]+"/g) ?? []
/** An amount, a day or a time: part of another one says something else. */
const isFigure = (text: string) => /^\d[\d\s.:/-]*$/.test(text)
/** Nobody loses what the newer one says and shows, too. */
const isIn = (mine: unknown, now: unknown) =>
  typeof mine === 'string' && typeof now === 'string' && !isFigure(mine)
    ? wordsOf(now).includes(wordsOf(mine)) && picturesOf(mine).every(picture => now.includes(picture))
    : isAlike(mine, now)

/**
 * Lays what somebody has changed over a record as it is now. A change counts over what it was made from; lists are merged by
 * their entries. What else others have changed meanwhile stays theirs: the rest is `overtaken`.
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
