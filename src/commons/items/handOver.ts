import type { RouteLocationRaw } from 'vue-router'
import { rootVm } from '../rootView'

/**
 * Opens a page and hands it records that are not part of its address. They lie in the history entry, so that a
 * reload and the way back still find them.
 */
export function openWith(to: RouteLocationRaw, records: Record<string, unknown>, replace = false) {
  const target = typeof to === 'string' ? { path: to } : to
  return rootVm.$router.push({ ...target, replace, state: { handedOver: JSON.stringify(records) } })
}

/** What the page before handed over; an empty record when it was opened by its address. */
export function handedOver<T extends object>(): Partial<T> {
  const text = (history.state as { handedOver?: string } | null)?.handedOver
  return text ? (JSON.parse(text) as T) : {}
}

/** Changes what a reload of this page will find. */
export function changeHandedOver<T extends object>(changes: Partial<T>) {
  const records = JSON.stringify({ ...handedOver<T>(), ...changes })
  history.replaceState({ ...history.state, handedOver: records }, '')
}
