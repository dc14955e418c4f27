import type { PageInterface } from '../page/pageInterface'
import type { NodeProps } from './nodeProps'

const told = new WeakMap<PageInterface, Map<string, unknown>>()

/**
 * Tells whether a value still has to raise "change". A component that is created again raises it only for a new value.
 * Values are passed in their comparable form.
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
