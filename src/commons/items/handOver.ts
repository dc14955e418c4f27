import type { RouteLocationRaw } from 'vue-router'
import { memberId } from '../member/signedIn'
import { rootVm } from '../rootView'

interface Entry {
  handedOver?: string
  /** Who opened the page. */
  handedTo?: string
}
const entry = () => (history.state ?? {}) as Entry

/**
 * Opens a page and hands it records that are not part of its address. They lie in the history entry, so that a
 * reload and the way back still find them.
 */
export function openWith(to: RouteLocationRaw, records: Record<string, unknown>, replace = false) {
  const target = typeof to === 'string' ? { path: to } : to
  return rootVm.$router.push({ ...target, replace, state: stateWith(records) })
}

const stateWith = (records: object) => ({ handedOver: JSON.stringify(records), handedTo: memberId() })

/** What the page before handed over; an empty record when it was opened by its address, or for somebody else. */
export function handedOver<T extends object>(): Partial<T> {
  const { handedOver: text, handedTo } = entry()
  const isOthers = handedTo && memberId() && handedTo !== memberId()
  return text && !isOthers ? (JSON.parse(text) as T) : {}
}

/** All that pages keep in their history entry, for one that takes its place while the member signs in again. */
export function keptHandOver() {
  const { back, current, forward, position, replaced, scroll, ...kept } = history.state ?? {}
  return kept
}

/** The page of an address, with what was kept for it meanwhile. */
export function pageWithHandOver(address: string) {
  const { path, query, hash } = rootVm.$router.resolve(address)
  return { path, query, hash, state: keptHandOver() }
}

/** Changes what a reload of this page will find. */
export function changeHandedOver<T extends object>(changes: Partial<T>) {
  history.replaceState({ ...history.state, ...stateWith({ ...handedOver<T>(), ...changes }) }, '')
}
