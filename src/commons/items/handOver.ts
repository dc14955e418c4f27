import type { RouteLocationRaw } from 'vue-router'
import { memberId } from '../member/signedIn'
import { rootVm } from '../rootView'

interface Entry {
  handedOver?: string
  /** The member who opened the page. */
  handedTo?: string
}
const entry = () => (history.state ?? {}) as Entry

/**
 * Opens a page and passes it records that are not in its address. They are stored in the history entry, so that they are
 * still there after a reload or on the way back.
 */
export function openWith(to: RouteLocationRaw, records: Record<string, unknown>, replace = false) {
  const target = typeof to === 'string' ? { path: to } : to
  return rootVm.$router.push({ ...target, replace, state: stateWith(records) })
}

const stateWith = (records: object) => ({ handedOver: JSON.stringify(records), handedTo: memberId() })

/** The records passed by `openWith`; empty if the page was opened by its address or by another member. */
export function handedOver<T extends object>(): Partial<T> {
  const { handedOver: text, handedTo } = entry()
  const isOthers = handedTo && memberId() && handedTo !== memberId()
  return text && !isOthers ? (JSON.parse(text) as T) : {}
}

/** The page's data in the history entry, to copy it to the sign-in page that replaces this one. */
export function keptHandOver() {
  const { back, current, forward, position, replaced, scroll, ...kept } = history.state ?? {}
  return kept
}

/** The page at an address, with the data that `keptHandOver` has copied. */
export function pageWithHandOver(address: string) {
  const { path, query, hash } = rootVm.$router.resolve(address)
  return { path, query, hash, state: keptHandOver() }
}

/** Changes the stored records, for the next reload. */
export function changeHandedOver<T extends object>(changes: Partial<T>) {
  history.replaceState({ ...history.state, ...stateWith({ ...handedOver<T>(), ...changes }) }, '')
}
