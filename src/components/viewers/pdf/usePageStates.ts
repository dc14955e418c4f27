import { useIntervalFn } from '@vueuse/core'

type PageState = 'waiting' | 'drawing' | 'damaged' | 'there'

/** After this many seconds without new data, a page that is waiting for some counts as failed. */
const patience = 8

interface OpenDocument {
  /** The visible pages. */
  seen(): number[]
  /** Whether the library has requested parts that have not arrived. */
  hasMissing(): boolean
  /** Called when a page has waited too long. */
  lost(): void
}

/**
 * The states of a document's pages: waiting for data, rendering, damaged or shown. Only a waiting page can time out, and
 * only while the client is visible.
 */
export function usePageStates({ seen, hasMissing, lost }: OpenDocument) {
  const read = new Map<number, 'damaged' | 'there'>()
  const stateOf = (page: number): PageState => read.get(page) ?? (hasMissing() ? 'waiting' : 'drawing')

  let seconds = 0
  useIntervalFn(() => {
    const isWaiting = !document.hidden && seen().some(page => stateOf(page) === 'waiting')
    seconds = isWaiting ? seconds + 1 : 0
    if (seconds === patience) lost()
  }, 1000)

  return {
    stateOf,
    read: (page: number, error?: unknown) => void read.set(page, error ? 'damaged' : 'there'),
    pieceCame: () => void (seconds = 0),
    /** Resets the states for another document, or to load the same one again. */
    forget: () => read.clear(),
  }
}
