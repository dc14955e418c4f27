import { promiseTimeout } from '@vueuse/core'
import type { PDFDataRangeTransport } from 'pdfjs-dist'
import { loadReader } from './engine'

/** Where a document is. */
export interface DocumentAddress {
  url: string
  httpHeaders: Record<string, string>
}

/** Bytes up to which a document comes as a whole. */
const short = 2 ** 17
const askAgainAfter = 2000

const comesInPieces = ({ headers }: Response) =>
  headers.get('Accept-Ranges') === 'bytes' &&
  !headers.has('Content-Encoding') &&
  Number(headers.get('Content-Length')) > short

interface Reading {
  signal: AbortSignal
  /** Something more of the document is here. */
  came(): void
  /** Pieces that got lost are worth another try. */
  isAwaited(): boolean
  /** The line broke while the document came as a whole. */
  lost(): void
}

/**
 * Fetches a document for the reader: from its start on, and out of turn what a page needs. The reader would ask for a piece
 * only once, and take a page for damaged that lacks one. So it never hears of a loss.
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
  /** A broken one goes on where it broke. */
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
        // A server that knows no pieces answers with the whole document: that is on its way already.
        if (failure instanceof Response && failure.ok) return void failure.body?.cancel()
        // The line may be better in a moment.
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
