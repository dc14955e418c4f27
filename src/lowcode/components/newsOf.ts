import type { PageInterface } from '../page/pageInterface'
import type { NodeProps } from './nodeProps'

const told = new WeakMap<PageInterface, Map<string, unknown>>()

/**
 * Tells whether a component's value, as it can be compared, has yet to raise "change". One that is drawn anew tells only
 * of a new value.
 */
export function newsOf(page: PageInterface, { itemKey = '', compData }: Readonly<NodeProps>) {
  if (!told.has(page)) told.set(page, new Map())
  const known = told.get(page)!
  const key = itemKey + compData.compAttr.uid
  return (comparable: unknown) => {
    if (comparable === (known.get(key) ?? '')) return false
    known.set(key, comparable)
    return true
  }
}
