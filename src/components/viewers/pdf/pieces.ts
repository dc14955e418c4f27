import { promiseTimeout } from '@vueuse/core'
import type { PDFDataRangeTransport } from 'pdfjs-dist'
import { loadReader } from './engine'

/** Where a document is. */
export interface DocumentAddress {
  url: string
  httpHeaders: Record<string, string>
}

/** Documents up to this size in bytes are loaded as a whole. */
const short = 2 ** 17
const askAgainAfter = 2000

const comesInPieces = ({ headers }: Response) =>
  headers.get('Accept-Ranges') === 'bytes' &&
  !headers.has('Content-Encoding') &&
  Number(headers.get('Content-Length')) > short

interface Reading {
  signal: AbortSignal
  /** More of the document has arrived. */
  came(): void
  /** Whether to try again if a part could not be loaded. */
  isAwaited(): boolean
  /** The connection was interrupted while the whole document was loading. */
  lost(): void
}

/**
 * Loads a document in parts: from the start, and first those that an open page needs. The PDF library would request each
 * part only once, and treat a page as damaged if one is missing. So errors are hidden from it, and the part is requested
 * again.
 */
export async function fetchPieces(
  { url, httpHeaders }: DocumentAddress,
  { signal, came, isAwaited, lost }: Reading,
) {
  const { pdf } = await loadReader()
  async function ask(range?: string) {
    const headers = { ...httpHeaders, ...(range && { Range: range }) }
    const answer = await fetch(url, { headers, signal })
    if (!answer.ok || (range && answer.status !== 206)) throw answer
    return answer
  }
  async function readAll({ body }: Response, take: (bytes: Uint8Array) => void) {
    const reader = body!.getReader()
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      came()
      take(part.value)
    }
  }
  /** An interrupted request continues where it stopped. */
  async function fetchPiece(begin: number, end: number): Promise<Uint8Array | undefined> {
    const piece = new Uint8Array(end - begin)
    let filled = 0
    for (;;) {
      try {
        await readAll(await ask(`bytes=${begin + filled}-${end - 1}`), bytes => {
          piece.set(bytes, filled)
          filled += bytes.length
        })
      } catch (failure) {
        // A server without range requests sends the whole document, which is already loading.
        if (failure instanceof Response && failure.ok) return void failure.body?.cancel()
        // The network may be better in a moment.
      }
      if (filled === piece.length) return piece
      await promiseTimeout(askAgainAfter)
      if (signal.aborted || !isAwaited()) return undefined
    }
  }

  const missing = new Set<number>()
  class Pieces extends pdf.PDFDataRangeTransport {
    override async requestDataRange(begin: number, end: number) {
      missing.add(begin)
      const bytes = await fetchPiece(begin, end)
      if (!bytes || signal.aborted) return
      missing.delete(begin)
      this.onDataRange(begin, bytes)
    }
  }
  const whole = await ask()
  const disableRange = !comesInPieces(whole)
  const range: PDFDataRangeTransport = new Pieces(Number(whole.headers.get('Content-Length')), null)
  readAll(whole, bytes => range.onDataProgressiveRead(bytes)).then(
    () => {
      missing.clear()
      range.onDataProgressiveDone()
    },
    () => disableRange && !signal.aborted && lost(),
  )
  return { source: { range, disableRange }, areMissing: () => missing.size > 0 }
}
