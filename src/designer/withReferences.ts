/** Keys whose value is the uid of a component. */
const uidKeys = new Set(['uid', 'target', 'bindCompUid', 'currentCompUid'])
const uidLists = new Set(['validComps'])

/** A reference: the kind of data, an id and the path to a field. */
export type Reference = unknown[]
type Change = (reference: Reference) => Reference

/** Texts contain references in tags or in braces. */
const changeText = (text: string, change: Change) =>
  text.replace(
    /(data-params="|\{)([25]),([^"}]+)/g,
    (_, start: string, kind: string, path: string) =>
      start + change([Number(kind), ...path.split(',')]).join(),
  )

/** A fixed value is not a reference, even if it is a list that looks like one. */
const isFixed = (owner: Record<string, unknown>) => owner.rightValueType === 0 || owner.assignType === 1

function changed(value: unknown, change: Change, uids: ReadonlyMap<string, string>): unknown {
  if (typeof value === 'string') return changeText(value, change)
  if (Array.isArray(value)) {
    const isReference = typeof value[0] === 'number' && typeof value[1] === 'string'
    return isReference ? change(value) : value.map(item => changed(item, change, uids))
  }
  if (!value || typeof value !== 'object') return value
  const owner = value as Record<string, unknown>
  return Object.fromEntries(
    Object.entries(owner).map(([key, item]) => {
      if (uidKeys.has(key) && typeof item === 'string') return [key, uids.get(item) ?? item]
      if (uidLists.has(key) && Array.isArray(item)) return [key, item.map(uid => uids.get(uid) ?? uid)]
      if (key === 'rightValue' && isFixed(owner) && Array.isArray(item)) return [key, item]
      return [key, changed(item, change, uids)]
    }),
  )
}

/** Copies a configuration and applies `change` to each reference. `uids` maps old uids to new ones. */
export const withReferences = <T>(value: T, change: Change, uids: ReadonlyMap<string, string> = new Map()) =>
  changed(value, change, uids) as T

export function referencesIn(value: unknown): Reference[] {
  const found: Reference[] = []
  withReferences(value, reference => {
    found.push(reference)
    return reference
  })
  return found
}
