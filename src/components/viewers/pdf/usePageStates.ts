import { useIntervalFn } from '@vueuse/core'

type PageState = 'waiting' | 'drawing' | 'damaged' | 'there'

/** Seconds without any piece that a member looks at a page which waits for some. */
const patience = 8

interface OpenDocument {
  /** The pages that the member looks at. */
  seen(): number[]
  /** The reader has asked for pieces that have not come. */
  hasMissing(): boolean
  /** A page waits for pieces that do not come. */
  lost(): void
}

/**
 * A page of a document waits for pieces, is being drawn, is damaged or is there. Only the first can fail, and only while the
 * client is seen.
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
    /** Another document, or the same from the start. */
    forget: () => read.clear(),
  }
}
